import type { Call } from '../../calls/call';
import type { Box } from '../../records/printedPages';
import { answersTo, boxesOf } from '../questions/rows';
import { isJudged } from '../works/studentState';
import { answerToMark } from './answerToMark';
import { savedMarks } from './savedMarks';

function resultIn(call: Call, box: Box, studentId: string) {
  const { db } = call;
  const question = db.questions.get(box.questionId);
  const answer = answersTo(db, question).find((entry) => entry.studentId === studentId);
  const marks = db.boxMarks.of(box.workId).find((entry) => entry.boxId === box.id && entry.studentId === studentId);
  if (!answer && !marks) return undefined;
  // The app drops the marks that contradict the record, so each of several boxes must show its own verdict.
  const hasOwnVerdict = marks && isJudged(marks) && boxesOf(db, question).length > 1;
  const own = hasOwnVerdict && { isCorrect: marks.isCorrect, userScore: marks.score };
  return {
    userMarkCanvasDatas: marks ? savedMarks(call, marks, { scores: true }) : [],
    studentFlawSweeperDomain: answer && answerToMark({ ...answer, ...own }),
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
