import type { Database } from '../../records/database';
import { isQuestionOf, questionsOf, totalScoreOf } from '../questions/rows';
import { seatsOf } from '../works/audience';
import { CheckStatus, statesOn } from '../works/studentState';
import type { Scope } from './scope';

export const twoDecimals = (value: number) => Number(value.toFixed(2));
export const lowestOf = (values: number[]) => (values.length === 0 ? 0 : Math.min(...values));
export const highestOf = (values: number[]) => Math.max(0, ...values);

/** What each student who has the work made of it: class by class, by student number. */
export function resultsOf(db: Database, { work, publications }: Scope) {
  const stateOf = statesOn(db, work.id);
  return seatsOf(db, publications).map(({ studentId: id, studentNum }) => {
    const state = stateOf(id);
    const times = state.answers.flatMap(({ seconds }) => seconds ?? []);
    return {
      ...state,
      student: { id, studentNum, name: db.students.get(id).name },
      totalScore: twoDecimals(state.totalScore),
      isMarked: state.checkStatus === CheckStatus.marked,
      seconds: times.length === 0 ? undefined : times.reduce((sum, time) => sum + time),
    };
  });
}
export type Result = ReturnType<typeof resultsOf>[number];

export const markedOf = (results: Result[]) => results.filter(({ isMarked }) => isMarked);

/** Of individual papers, those of the longest. */
export function fullMarksOf(db: Database, workId: string) {
  const questions = questionsOf(db, workId);
  const papers = [...new Set(questions.map(({ studentId }) => studentId))];
  return twoDecimals(highestOf(papers.map((id) => totalScoreOf(questions.filter((each) => isQuestionOf(each, id))))));
}
