/*
 * Works out how far a student is with a work from its questions, answers and hand-ins. The tables
 * are read and grouped once, and the returned function then looks up each student in that
 * snapshot, so a hand-in added later needs a fresh call.
 */
import { Check, Commit } from '@/domain/marking/students';
import { undecided } from '@/domain/marking/userMark';
import { rounded, sum } from '@/domain/numbers';
import { groupBy } from '../../plain/groupBy';
import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import { isQuestionOf, questionsOf } from '../questions/rows';

export const isJudged = ({ isCorrect }: Pick<Answer, 'isCorrect'>) => isCorrect !== undecided;

export interface StudentState {
  commitStatus: number;
  checkStatus: number;
  /** Of what is judged. */
  totalScore: number;
  answers: Answer[];
}

/** Gives the state of any student on the work, or on some of its questions; made once for a whole class. */
export function statesOn(db: Database, workId: string, questionIds?: string[] | null) {
  // An empty list, like null, means all questions of the work.
  const questions = questionsOf(db, workId).filter(({ id }) => !questionIds?.length || questionIds.includes(id));
  const asked = new Set(questions.map(({ id }) => id));
  const handedIn = new Set(db.handIns.of(workId).map(({ studentId }) => studentId));
  const byStudent = groupBy(
    db.answers.of(workId).filter(({ questionId }) => asked.has(questionId)),
    ({ studentId }) => studentId,
  );
  return (studentId: string): StudentState => {
    const answers = byStudent.get(studentId) ?? [];
    const judged = answers.filter(isJudged);
    // Counts just the questions meant for this student: with 3 of them, 2 judged answers give
    // `partly` and 3 give `marked`.
    const isWhole = judged.length >= questions.filter((question) => isQuestionOf(question, studentId)).length;
    return {
      commitStatus: handedIn.has(studentId) ? Commit.handedIn : Commit.missing,
      checkStatus: judged.length === 0 ? Check.unmarked : isWhole ? Check.marked : Check.partly,
      totalScore: rounded(sum(judged.map(({ userScore = 0 }) => userScore)), 2),
      answers,
    };
  };
}

export const studentState = (db: Database, workId: string, studentId: string) => statesOn(db, workId)(studentId);

export const handInOf = (db: Database, workId: string, studentId: string) =>
  db.handIns.of(workId).find((handIn) => handIn.studentId === studentId);
