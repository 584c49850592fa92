import { percentOf } from '@/domain/numbers';
import { averageOf } from '../../plain/numbers';
import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import { isJudged } from '../works/studentState';
import { answersTo } from './rows';

/** Of a group's answers to one question or topic. Only judged answers count, and half right is wrong. */
export function figuresOf(answers: Answer[]) {
  const judged = answers.filter(isJudged);
  const wrong = judged.filter(({ isCorrect }) => isCorrect === 1).length;
  return {
    correctRate: judged.length === 0 ? 0 : percentOf((judged.length - wrong) / judged.length),
    qbtErrorCount: wrong,
    avgUserSocre: averageOf(judged.map(({ userScore = 0 }) => userScore)),
    avgTimeConsuming: averageOf(answers.flatMap(({ seconds }) => seconds ?? [])),
  };
}

const placesOf = (db: Database, topicId: string) => db.questions.where((question) => question.topicId === topicId);

/** In whichever work it was asked. */
export const answersToTopic = (db: Database, topicId: string) =>
  placesOf(db, topicId).flatMap((question) => answersTo(db, question));

/** In how many made papers a topic stands. */
export const paperCountOf = (db: Database, topicId: string) =>
  new Set(placesOf(db, topicId).flatMap(({ workId }) => (db.works.get(workId).outFuseSet ? workId : []))).size;
