/*
 * Answers two questions about a topic: which topics are similar to it, and which knowledge points
 * it is linked to. Both look the topic up in the database and turn the results into replies;
 * nothing is stored.
 */
import type { SignedInCall } from '../../calls/call';
import { isFamily } from '../../rules/caller';
import { topicRecord, topicReply } from '../../rules/questions/questionReply';
import { similarTopics } from '../../rules/questions/similar';
import { chapterReply } from '../../rules/textbooks/chapters';
import { signedIn, type Endpoints } from '../endpoint';

function similar({ topicId }: { topicId: string }, call: SignedInCall) {
  const { db } = call;
  // Each similar topic carries the id of the topic asked about as masterTopicId. Keys are left out
  // for a family, so its reply must not be built with the teacher's options.
  const detailList = similarTopics(db, db.topics.get(topicId)).map((topic) => ({
    ...topicReply(topic, { keys: !isFamily(call) }),
    ...topicRecord(db, topic),
    masterTopicId: topicId,
  }));
  return { detailList };
}

/** Lessons are also recorded on what is no topic, such as the board. */
const knowledgeLinks = ({ topicId }: { topicId?: string }, { db }: SignedInCall) =>
  (db.topics.find(topicId)?.knowledgeIds ?? [])
    .map((id) => db.chapters.get(id))
    .map((point) => ({ chapterKnowledgeDomain: chapterReply(point), chapterKnowledgeName: point.name }));

export const topics: Endpoints = {
  '/qbms/qbRest/queryOwnOneStudentMatchQbts': signedIn(similar),
  '/qbms/knowledgeTopicRest/queryKnowledgeTopicDetails': signedIn(knowledgeLinks),
};
