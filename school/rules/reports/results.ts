/*
 * Turns a scope into one result per student, the common ground of the reports. resultsOf joins
 * each seat that the publications reach with the student's state on the work, markedOf narrows
 * that list to finished marking, and fullMarksOf gives the total that scores are measured against.
 */
import { Check } from '@/domain/marking/students';
import { sum } from '@/domain/numbers';
import { highestOf } from '../../plain/numbers';
import type { Database } from '../../records/database';
import { seatReply } from '../classes/studentReply';
import { isQuestionOf, questionsOf, totalScoreOf } from '../questions/rows';
import { seatsReached } from '../works/audience';
import { statesOn } from '../works/studentState';
import type { Scope } from './scope';

/** What each student who has the work made of it: class by class, by student number. */
export function resultsOf(db: Database, { work, publications }: Scope) {
  const stateOf = statesOn(db, work.id);
  return seatsReached(db, publications).map((seat) => {
    const state = stateOf(seat.studentId);
    // Answers without a time are skipped; if none has one, seconds stays undefined, which keeps
    // "not timed" apart from 0 seconds.
    const times = state.answers.flatMap(({ seconds }) => seconds ?? []);
    return {
      ...state,
      student: seatReply(db, seat),
      isMarked: state.checkStatus === Check.marked,
      seconds: times.length === 0 ? undefined : sum(times),
    };
  });
}
export type Result = ReturnType<typeof resultsOf>[number];

export const markedOf = (results: Result[]) => results.filter(({ isMarked }) => isMarked);

/** Of individual papers, those of the longest. */
export function fullMarksOf(db: Database, workId: string) {
  const questions = questionsOf(db, workId);
  // One entry for each distinct studentId among the questions, undefined included where a question
  // belongs to no student. Papers of 80 and 100 marks give 100.
  const papers = [...new Set(questions.map(({ studentId }) => studentId))];
  return highestOf(papers.map((id) => totalScoreOf(questions.filter((each) => isQuestionOf(each, id)))));
}
