import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';

export interface WrongQuestion {
  studentId: string;
  question: Question;
  /** When it was judged or entered. */
  time: number;
}

/** What these students got wrong or entered as wrong themselves, one for a student and question, newest first. */
export function wrongQuestionsOf(db: Database, studentIds: string[]): WrongQuestion[] {
  const students = new Set(studentIds);
  const judged = db.answers.where(({ studentId, isCorrect }) => isCorrect === 1 && students.has(studentId));
  const all = [
    ...db.enteredWrongs.where(({ studentId }) => students.has(studentId)),
    ...judged.map(({ studentId, questionId, judgeTime = 0 }) => ({ studentId, questionId, time: judgeTime })),
  ];
  return [...new Map(all.map((wrong) => [`${wrong.studentId} ${wrong.questionId}`, wrong])).values()]
    .map(({ studentId, questionId, time }) => ({ studentId, question: db.questions.get(questionId), time }))
    .sort((a, b) => b.time - a.time);
}

/** The first of those that ask the same. */
export function oncePerTopic<Row extends { topicId: string }>(rows: Row[]) {
  const seen = new Set<string>();
  return rows.filter(({ topicId }) => !seen.has(topicId) && seen.add(topicId));
}
