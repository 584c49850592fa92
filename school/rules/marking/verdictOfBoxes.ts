import type { Database } from '../../records/database';
import { isJudged } from '../works/studentState';

/** An answer is as good as the worst of its boxes that have a verdict; none without one. */
export function verdictOfBoxes(db: Database, workId: string, questionId: string, studentId: string) {
  const judged = db.boxMarks
    .of(workId)
    .filter((each) => each.studentId === studentId && db.boxes.get(each.boxId).questionId === questionId)
    .filter(isJudged);
  if (judged.length === 0) return undefined;
  const isCorrect = judged.some((each) => each.isCorrect === 1) ? (1 as const) : (0 as const);
  return { judged, isCorrect, userScore: Math.min(...judged.map(({ score = 0 }) => score)) };
}
