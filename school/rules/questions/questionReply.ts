import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import type { Question, Topic } from '../../records/questions';
import type { Disclosure } from '../works/familyGets';
import { answersToTopic, figuresOf, paperCountOf } from './figures';
import { firstPageOf } from './rows';
import { similarTopics } from './similar';

type Keys = Pick<Disclosure, 'keys'>;
export const withoutKeys: Keys = { keys: false };

/** The label stands in the first of the paragraphs. */
export const labelled = (label: string, html: string) => html.replace(/^(\s*<(p|div|span)\b[^>]*>)*/i, `$&${label}`);

export const keyOf = ({ answer, subQuestions }: Topic) =>
  answer || subQuestions.map((part, place) => labelled(`（${place + 1}）`, part.answer)).join('<br>');

/** A topic on its own, such as a similar question; its `id` is its `topicId`. */
export function topicReply(topic: Topic, { keys }: Keys) {
  const { id, subjectId, gradeId, qbTypeId, optionCount, analysis, subQuestions } = topic;
  const content = topic.content + subQuestions.map((part) => `<div>${part.content}</div>`).join('');
  return {
    id,
    topicId: id,
    subjectId,
    gradeId,
    optionCount,
    isTitle: 1,
    qbTypeId: qbTypeId?.toString(),
    topicContent: content,
    showQbtContent: content,
    ...(keys && { answerContent: keyOf(topic), parse: analysis }),
  };
}

/** A `questionBankTopicDomain`: a question or heading in its work. `gets` comes from `callerGets`. */
export function questionReply(db: Database, question: Question, gets: Keys) {
  const { id, workId, isTitle, questionNumber, sequence, score, answerLine, headId } = question;
  const { bankId, organId } = db.works.get(workId);
  const page = firstPageOf(db, question);
  return {
    ...topicReply(db.topics.get(question.topicId), gets),
    id,
    isTitle,
    questionNumber,
    topicSequence: sequence,
    score,
    answerLine,
    headId: db.questions.find(headId)?.topicId,
    organId,
    questionBankId: bankId ?? workId,
    page: page?.pageNumber,
    pageId: page?.pageId.toString(),
  };
}

/** How a topic has fared in the answers that count, by default everybody's in all works. */
export function topicRecord(db: Database, topic: Topic, counts: (answer: Answer) => boolean = () => true) {
  const { correctRate, qbtErrorCount } = figuresOf(answersToTopic(db, topic.id).filter(counts));
  return {
    correctRate,
    qbtErrorCount,
    useCount: paperCountOf(db, topic.id),
    allVariantCount: similarTopics(db, topic).length,
  };
}
