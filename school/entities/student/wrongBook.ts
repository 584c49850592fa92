/*
 * Gathers the questions a child got wrong, for the family to work through again. Questions are
 * narrowed by time and screening first, then turned into rows with figures on how others answered,
 * then narrowed by those figures, and last reduced through oncePerTopic. Nothing is stored.
 */
import type { SignedInCall } from '../../calls/call';
import type { Question } from '../../records/questions';
import { childOf } from '../../rules/caller';
import { passes, type Screening } from '../../rules/questions/classWrongQuestions';
import { figuresOf } from '../../rules/questions/figures';
import { questionReply, withoutKeys } from '../../rules/questions/questionReply';
import { answersTo } from '../../rules/questions/rows';
import { similarTopics } from '../../rules/questions/similar';
import { oncePerTopic, wrongQuestionsOf } from '../../rules/questions/wrongQuestions';
import { ownPublications } from '../../rules/works/access';
import { studentIdsOf } from '../../rules/works/audience';
import { parent, type Endpoints } from '../endpoint';

/** Of chapters, sections and knowledge points the finest list that is not empty decides. */
function finestOf({ chapterIds, sectionIds, knowledgeIds, ...others }: Screening): Screening {
  // Each return passes on just one of the three lists. With sections s1 and no knowledge points,
  // the chapters sent along are dropped; chapterIds remains when both finer lists are empty or
  // missing.
  if (knowledgeIds?.length) return { ...others, knowledgeIds };
  return sectionIds?.length ? { ...others, sectionIds } : { ...others, chapterIds };
}

/**
 * The figures cover everyone who counts as having had the work, not only this child. The question
 * itself is sent through questionReply with withoutKeys.
 */
function rowOf(call: SignedInCall, question: Question) {
  const { db } = call;
  const given = ownPublications(call, db.works.get(question.workId));
  const classmates = studentIdsOf(db, given);
  // The class that had the work may be one that the child has left: then all who answered count.
  const answers = answersTo(db, question).filter(
    ({ studentId }) => given.length === 0 || classmates.includes(studentId),
  );
  const { correctRate, qbtErrorCount } = figuresOf(answers);
  const allVariantCount = similarTopics(db, db.topics.get(question.topicId)).length;
  return { ...questionReply(db, question, withoutKeys), correctRate, qbtErrorCount, allVariantCount };
}

function wrongQuestions(filter: Screening & { studentId?: string }, call: SignedInCall) {
  const { db } = call;
  const screening = finestOf(filter);
  // The end is exclusive but moved on by 1000, so an endTime of 5000 still takes in 5999. Missing
  // bounds leave that side open.
  const questions = wrongQuestionsOf(db, [childOf(call, filter)])
    .filter(({ time }) => time >= (filter.beginTime ?? 0) && time < (filter.endTime ?? Infinity) + 1000)
    .map(({ question }) => question)
    .filter((question) => passes(db, screening, question));
  // The rate is known only once a row is made, so this filter can't move up to the cheaper ones.
  // Both bounds are inclusive and default to 0 and 100.
  const rows = questions
    .map((question) => rowOf(call, question))
    .filter(
      ({ correctRate: rate }) => rate >= (filter.beginCorrectRate ?? 0) && rate <= (filter.endCorrectRate ?? 100),
    );
  // Runs last, so that a question already filtered out can't stand for its topic.
  return { detailList: oncePerTopic(rows) };
}

export const wrongBook: Endpoints = { '/qbms/qbRest/queryOwnSfsToNeaten': parent(wrongQuestions) };
