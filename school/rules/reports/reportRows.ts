import { groupBy } from '../../plain/groupBy';
import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import { rowsOf } from '../questions/rows';
import type { Result } from './results';

export interface ReportRow {
  question: Question;
  /** In the order of the students. */
  answers: Answer[];
}

/** The rows of a work with these students' answers. Individual papers share a row for each topic, numbered anew. */
export function reportRowsOf(db: Database, workId: string, results: Result[]): ReportRow[] {
  const rows = rowsOf(db, workId);
  const answers = results.flatMap((result) => result.answers);
  if (rows.every(({ studentId }) => !studentId)) {
    const byQuestion = groupBy(answers, ({ questionId }) => questionId);
    return rows.map((question) => ({ question, answers: byQuestion.get(question.id) ?? [] }));
  }
  const byTopic = groupBy(answers, ({ questionId }) => db.questions.get(questionId).topicId);
  const asked = rows.filter(
    ({ isTitle, studentId }) => isTitle === 1 && results.some(({ student }) => student.id === studentId),
  );
  return [...groupBy(asked, ({ topicId }) => topicId)].map(([topicId, [first]], place) => ({
    question: { ...first!, questionNumber: `${place + 1}.` },
    answers: byTopic.get(topicId) ?? [],
  }));
}
