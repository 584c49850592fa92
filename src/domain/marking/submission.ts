import { UserType } from '@/domain/account/user';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { allBoxes, answerIn, machineAnswerIn, savedIn, type BoxesByPage } from './boxes';
import { canvasDataOf, isAmong } from './canvasData';
import { pageFrame } from './frames';
import { calLocation, inView } from './geometry';
import { newMark, noScore, type Chance, type MarkItem, type QuestionBox } from './mark';
import { lookOf } from './savedMark';
import { fullScoreOf } from './scoring';
import { kindOf, stamps, Tool, verdictType } from './tools';
import { undecided, type ModelInfo, type UserMarkCanvasData, type UserMarkDomain } from './userMark';

/** What a student's marks are saved against. */
export interface Marked {
  studentId: string;
  periodId?: string;
  /** His boxes with what is saved in them. */
  boxes: BoxesByPage;
  questions: QuestionBankTopicDomain[];
}

export interface Submission {
  totalData: UserMarkDomain[];
  /** Flags to post before the marks, and those that wait for the `sfsId` of the reply. */
  earlyData: ModelInfo[];
  sfsData: ModelInfo[];
}

type Result = Pick<UserMarkDomain, 'isCorrect' | 'userScore'>;
type Verdict = Pick<MarkItem, 'type' | 'score' | 'isCorrect'>;

const excellent = stamps[Tool.excellent].type;
const typical = stamps[Tool.typical].type;
const isJudging = ({ className }: { className: string }) => className === 'Mark' || className === 'Mark4Rect';

/** A later mark overrides an earlier one. */
function after(result: Result, { type, score = noScore, isCorrect = 0 }: Verdict, full: number): Result {
  const given = score === noScore ? undefined : score;
  switch (kindOf(type)) {
    case 'right':
      return given === undefined ? { ...result, isCorrect: 0 } : { isCorrect, userScore: given };
    case 'error':
      return { isCorrect: 1, userScore: given ?? 0 };
    case 'fault':
      return { isCorrect: 1, userScore: given ?? full / 2 };
    case excellent:
      return { isCorrect: 0, userScore: full };
    case typical:
      return { isCorrect: 1, userScore: 0 };
  }
  return result;
}

const meaning: Record<string, string> = { [excellent]: 'right', [typical]: 'error' };

/** A new verdict takes the place of a saved one of another kind, and of its score. */
function outlives(saved: UserMarkCanvasData, added: UserMarkCanvasData[]) {
  const kinds = added.filter(isJudging).map(({ type }) => meaning[kindOf(type)] ?? kindOf(type));
  if (kinds.length === 0) return true;
  return saved.className === 'Mark'
    ? kinds.includes(kindOf(saved.type ?? lookOf(saved).type))
    : saved.className !== 'Score';
}

/** A tick and a cross that share a score both say that the answer is not right. */
function agreesWith({ isCorrect }: Result, mark: UserMarkCanvasData) {
  if (mark.isCorrect === isCorrect) return true;
  const contrary = isCorrect === 0 ? ['error', typical] : ['right', excellent];
  return !contrary.includes(kindOf(mark.type ?? lookOf(mark).type));
}

/** What a box says so far. The record is of the whole question, so one of its several boxes goes by its own marks. */
function resultIn(info: QuestionBox, { boxes, questions }: Marked, full: number): Result {
  const ofQuestion = allBoxes(boxes).filter(({ yqId }) => yqId === info.yqId);
  const box = ofQuestion.find(({ id }) => id === info.id);
  const verdicts = savedIn(box).filter(isJudging);
  if (ofQuestion.length > 1 && verdicts.length > 0)
    return verdicts.reduce<Result>((result, saved) => after(result, saved.fullJson ? lookOf(saved) : saved, full), {
      isCorrect: undecided,
      userScore: full,
    });
  const { isCorrect, userScore = full } = answerIn(box) ?? {};
  return { isCorrect: isCorrect ?? questions.find(({ id }) => id === info.yqId)?.isCorrect ?? undecided, userScore };
}

const recordOf = ({ studentId, periodId }: Marked, { id, pageId, paperType }: QuestionBox) => ({
  userOrStudentId: studentId,
  userType: UserType.student,
  periodId,
  markId: id,
  pageId,
  paperType,
});

/** One record for each box that has new marks, and the model flags that follow from them. */
export function submitData(marks: MarkItem[], marked: Marked): Submission {
  const submission: Submission = { totalData: [], earlyData: [], sfsData: [] };
  for (const [id, info] of new Map(marks.map((mark) => [mark.info.id, mark.info]))) {
    const own = marks.filter((mark) => mark.info.id === id);
    const box = allBoxes(marked.boxes).find((each) => each.id === id);
    const answer = answerIn(box);
    const full = fullScoreOf(marked.questions, info.yqId) ?? 1;
    const before = resultIn(info, marked, full);
    const start = own.some(isJudging) ? { ...before, userScore: full } : before;
    const result = own.reduce((until, mark) => after(until, mark, full), start);
    const added = own.map(canvasDataOf);
    // A save whose reply was lost has arrived all the same.
    const sent = [...added, ...own.flatMap(({ maybeSaved }) => maybeSaved ?? [])];
    const all = [...savedIn(box).filter((saved) => !isAmong(sent, saved) && outlives(saved, added)), ...added];
    const canvasDatas = answer ? all.filter((mark) => agreesWith(result, mark)) : all;
    submission.totalData.push({ ...recordOf(marked, info), ...result, canvasDatas });

    const flag = own.findLast(({ modelInfo }) => modelInfo)?.modelInfo;
    // An earlier flag must not outlive the verdict that it was given for.
    const withdrawal = { isModel: 0, isModelType: 2, questionBankTopicId: info.yqId, modelUrl: '' };
    if (!answer) submission.sfsData.push(...(flag ? [flag] : []));
    else if (flag || result.isCorrect !== before.isCorrect)
      submission.earlyData.push({ ...(flag ?? withdrawal), sfsId: answer.id });
  }
  return submission;
}

/** Which result a box without new marks is given, if any. */
export type Filling = (box: QuestionBox, marked: Marked) => Result | undefined;

const machineResult = (box: QuestionBox): Result | undefined => {
  const answer = machineAnswerIn(box);
  return answer && { isCorrect: answer.isCorrect, userScore: answer.userScore };
};

/** What the machine has judged gets its tick or cross. */
export const addAutoCorrect: Filling = (box) =>
  savedIn(box).some(({ className }) => className === 'Mark') ? undefined : machineResult(box);

/** The same, and all that nobody has judged is right. */
export const otherCorrectData: Filling = (box, { questions }) =>
  savedIn(box).some(isJudging)
    ? undefined
    : (machineResult(box) ?? { isCorrect: 0, userScore: fullScoreOf(questions, box.yqId) ?? 1 });

/** The ticks and crosses that fill these boxes of a page, each with its record. */
export const generatedMarks = (boxes: QuestionBox[], fill: Filling, marked: Marked, scale: number, chance: Chance) =>
  boxes.flatMap((box) => {
    const result = fill(box, marked);
    if (!result) return [];
    const square = calLocation(inView(box, scale), 0.5 + chance() * 0.3, pageFrame.otherWidth);
    const type = verdictType(result.isCorrect === 1 ? Tool.cross : Tool.tick, chance);
    const mark: MarkItem = { ...newMark('Mark', box, scale, square), type };
    return {
      mark,
      record: { ...recordOf(marked, box), ...result, canvasDatas: [canvasDataOf(mark), ...savedIn(box)] },
    };
  });
