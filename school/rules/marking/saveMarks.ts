import { isDeepStrictEqual } from 'node:util';
import { undecided, type SavedBox, type UserMarkDomain } from '@/domain/marking/userMark';
import type { SignedInCall } from '../../calls/call';
import { malformed } from '../../calls/fields';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Answer, BoxMarks, PostedMark, Verdict } from '../../records/answers';
import type { Box } from '../../records/printedPages';
import { answersTo, isQuestionOf } from '../questions/rows';
import { readAgain } from '../readAgain';
import { hasPublishedTo } from '../works/access';
import { publisherIdsOf } from '../works/audience';
import { verdictOfBoxes } from './verdictOfBoxes';

/** What the school makes of a mark itself, and the box that the app may send along. */
const notKept = new Set(['qbtId', 'fullJson', 'pointArrayJson', 'url', 'info']);

const kept = (mark: object) =>
  Object.fromEntries(Object.entries(mark).filter(([field]) => !notKept.has(field))) as PostedMark;

const isJudging = ({ className }: { className: string }) => className === 'Mark' || className === 'Mark4Rect';

/** Marks that only join a verdict leave its score as it was given. */
const isSameVerdict = (before: Omit<BoxMarks, 'id'>, marks: Omit<BoxMarks, 'id'>) =>
  before.score === marks.score && isDeepStrictEqual(before.marks.filter(isJudging), marks.marks.filter(isJudging));

const isVerdict = (value: unknown): value is Verdict => value === 0 || value === 1 || value === undecided;

function checked(call: SignedInCall, record: UserMarkDomain): Omit<BoxMarks, 'id'> {
  const { db } = call;
  const { userOrStudentId: studentId, isCorrect, userScore, canvasDatas } = record;
  const box = db.boxes.get(record.markId);
  const question = db.questions.get(box.questionId);
  if (!hasPublishedTo(call, box.workId, studentId) || !isQuestionOf(question, studentId)) throw forbidden();
  const { pageId, paperType } = db.pages.get(box.printedPageId);
  if (pageId !== Number(record.pageId) || paperType !== record.paperType) throw new Refusal('题目不在该页上');
  if (typeof userScore !== 'number' || !(userScore >= 0 && userScore <= question.score))
    throw new Refusal(`分数应在0到${question.score}之间`);
  if (!isVerdict(isCorrect) || !canvasDatas) throw malformed();
  const judges = canvasDatas.some(isJudging);
  return {
    workId: box.workId,
    boxId: box.id,
    studentId,
    marks: canvasDatas.map(kept),
    ...(judges ? { isCorrect, score: userScore } : { isCorrect: undecided }),
  };
}

function judge({ db, account }: SignedInCall, box: Box, studentId: string, judgeTime: number): Answer {
  const { workId, questionId } = box;
  const answer =
    answersTo(db, db.questions.get(questionId)).find((each) => each.studentId === studentId) ??
    db.answers.add({ id: db.newId(), workId, questionId, studentId, isCorrect: undecided });
  const verdict = verdictOfBoxes(db, workId, questionId, studentId);
  if (!verdict) return answer;

  const { judged, isCorrect, userScore } = verdict;
  answer.given = undefined;
  // A tick that only shows the machine's verdict leaves it the machine's.
  if (isCorrect !== answer.isCorrect || userScore !== answer.userScore)
    Object.assign(answer, { isCorrect, userScore, judgeId: account.id, judgeTime });
  for (const marks of judged) {
    const { subQuestionId } = db.boxes.get(marks.boxId);
    if (subQuestionId) answer.subVerdicts = { ...answer.subVerdicts, [subQuestionId]: marks.isCorrect };
  }
  return answer;
}

/** All or nothing; each record takes the place of its student's marks in its box. */
export function saveMarks(records: UserMarkDomain[], call: SignedInCall): SavedBox[] {
  const { db } = call;
  const all = records.map((record) => checked(call, record));
  // One for all: lists by time keep the questions of a save in their order.
  const now = Date.now();
  const saved = all.map((marks) => {
    const { workId, boxId, studentId } = marks;
    const before = db.boxMarks.of(workId).find((each) => each.boxId === boxId && each.studentId === studentId);
    db.boxMarks.remove(before);
    db.boxMarks.add({
      id: db.newId(),
      ...marks,
      ...(before && isSameVerdict(before, marks) && { given: before.given }),
    });
    return { markId: boxId, sfsId: judge(call, db.boxes.get(boxId), studentId, now).id };
  });
  // Another device that marks the same student goes on from these marks, and doesn't put its older ones in their place.
  const told = all.flatMap(({ workId, studentId }) => [studentId, ...publisherIdsOf(db, workId, studentId)]);
  readAgain(call.school, told, 'marking', call.session);
  const studentIds = all.map(({ studentId }) => studentId);
  readAgain(call.school, studentIds, 'results', call.session);
  return saved;
}
