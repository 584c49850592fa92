/*
 * Describes a printed box for a teacher's screen: its place on the page and one student's result,
 * which resultIn joins from two stores.
 */
import type { Call } from '../../calls/call';
import type { Box } from '../../records/printedPages';
import { answersTo } from '../questions/rows';
import { answerToMark } from './answerToMark';
import { savedMarks } from './savedMarks';

/**
 * Answers are kept by question, marks by box: two boxes of one question show the same answer, but
 * each its own marks.
 */
function resultIn(call: Call, box: Box, studentId: string) {
  const { db } = call;
  const question = db.questions.get(box.questionId);
  const answer = answersTo(db, question).find((entry) => entry.studentId === studentId);
  const marks = db.boxMarks.of(box.workId).find((entry) => entry.boxId === box.id && entry.studentId === studentId);
  // Either can exist alone: marks without an answer leave the domain undefined, an answer without
  // marks gives an empty list.
  if (!answer && !marks) return undefined;
  return {
    userMarkCanvasDatas: marks ? savedMarks(call, marks, { scores: true }) : [],
    studentFlawSweeperDomain: answer && answerToMark(answer),
  };
}

/** A `QuestionBox` with one student's result in it, for teachers only. */
export function boxReply(call: Call, box: Box, studentId: string) {
  const { pageId, paperType } = call.db.pages.get(box.printedPageId);
  return {
    id: box.id,
    yqId: box.questionId,
    childQuestionId: box.childQuestionId,
    pageId,
    paperType,
    topx: box.left,
    topy: box.top,
    bottomx: box.right,
    bottomy: box.bottom,
    userMarkDomain: resultIn(call, box, studentId),
  };
}
