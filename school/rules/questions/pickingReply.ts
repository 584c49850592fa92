import type { Caller } from '../../calls/call';
import type { Question } from '../../records/questions';
import { isFamily, ownerIdOf } from '../caller';
import { questionReply, topicRecord, topicReply } from './questionReply';
import { similarTopics } from './similar';
import { wrongQuestionsOf } from './wrongQuestions';

/**
 * Gives questions as they are picked and edited, with their similar ones. A family gets no keys here, and learns which
 * of them are among its child's wrong questions.
 */
export function pickingReplies(call: Caller) {
  const { db } = call;
  const gets = { keys: !isFamily(call) };
  const wrong = isFamily(call) ? wrongQuestionsOf(db, [ownerIdOf(call)]).map(({ question }) => question) : [];
  const verdictOf = (topicId: string) => (wrong.some((question) => question.topicId === topicId) ? 1 : undefined);
  return (question: Question) => {
    const topic = db.topics.get(question.topicId);
    return {
      ...questionReply(db, question, gets),
      ...topicRecord(db, topic),
      isCorrect: verdictOf(topic.id),
      topicMatchDomains: similarTopics(db, topic).map((match) => ({
        matchId: match.id,
        topicId: topic.id,
        matchTopicDomain: { ...topicReply(match, gets), isCorrect: verdictOf(match.id) },
      })),
    };
  };
}
