import type { Database } from '../../records/database';
import { highestOf, rounded, sum } from '../plain/numbers';
import { isQuestionOf, questionsOf, totalScoreOf } from '../questions/rows';
import { seatsOf } from '../works/audience';
import { CheckStatus, statesOn } from '../works/studentState';
import type { Scope } from './scope';

/** What each student who has the work made of it: class by class, by student number. */
export function resultsOf(db: Database, { work, publications }: Scope) {
  const stateOf = statesOn(db, work.id);
  return seatsOf(db, publications).map(({ studentId: id, studentNum }) => {
    const state = stateOf(id);
    const times = state.answers.flatMap(({ seconds }) => seconds ?? []);
    return {
      ...state,
      student: { id, studentNum, name: db.students.get(id).name },
      totalScore: rounded(state.totalScore),
      isMarked: state.checkStatus === CheckStatus.marked,
      seconds: times.length === 0 ? undefined : sum(times),
    };
  });
}
export type Result = ReturnType<typeof resultsOf>[number];

export const markedOf = (results: Result[]) => results.filter(({ isMarked }) => isMarked);

/** Of individual papers, those of the longest. */
export function fullMarksOf(db: Database, workId: string) {
  const questions = questionsOf(db, workId);
  const papers = [...new Set(questions.map(({ studentId }) => studentId))];
  return rounded(highestOf(papers.map((id) => totalScoreOf(questions.filter((each) => isQuestionOf(each, id))))));
}
