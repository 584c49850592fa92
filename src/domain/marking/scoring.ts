import { rounded } from '@/domain/numbers';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import type { Frame } from './frames';
import { newMark, noScore, type Chance, type MarkItem } from './mark';
import { kindOf, verdicts } from './tools';

/** None for a question that the work lacks, or that has no score, which may be 0, too. */
export const fullScoreOf = (questions: QuestionBankTopicDomain[], questionId: string): number | undefined =>
  Number(questions.find(({ id }) => id === questionId)?.score) || undefined;

const contradicts = (one: MarkItem, other: MarkItem) =>
  one.className === 'Mark' && kindOf(one.type) !== kindOf(other.type);

const smallestStep = 0.01;

/** A new verdict with the scores that it can take, and whether the teacher is asked for one. */
export function withRange(frame: Frame, verdict: MarkItem, drawn: MarkItem[], scoreShow: number[], full = 10) {
  const isDouble =
    scoreShow.length === 0 &&
    drawn.some((mark) => contradicts(mark, verdict) && frame.areOneAnswer(mark.info, verdict.info));
  const { setting } = Object.values(verdicts).find(({ kind }) => kind === kindOf(verdict.type))!;
  const [minScore, maxScore] = isDouble ? [smallestStep, rounded(full - smallestStep, 2)] : [0, full];
  return {
    mark: { ...verdict, isDouble, minScore, maxScore, fullScore: full },
    asks: isDouble || scoreShow.includes(setting),
  };
}

/** Why a verdict can't take this score, if it is so. */
export function scoreFault({ minScore = 1, maxScore = 1, isDouble }: MarkItem, score: number): string | undefined {
  if (Number.isNaN(score)) return '请输入正确的分数';
  if (score < minScore) return '该题不能为0分';
  if (score > maxScore) return isDouble ? '该题不能为满分' : `该题最大分为${maxScore}`;
  return undefined;
}

/** Gives the last mark its score and label. Verdicts of two kinds in its box share the score, and count as wrong. */
export function withScore(frame: Frame, drawn: MarkItem[], score: number, color: string, chance: Chance): MarkItem[] {
  const last = drawn.at(-1)!;
  const others = drawn.filter((mark) => mark.info.id === last.info.id && contradicts(mark, last));
  const given = { score, ...(others.length > 0 && { isCorrect: 1 }) };
  return [
    ...drawn.map((mark) => (mark === last || others.includes(mark) ? { ...mark, ...given } : mark)),
    { ...newMark('Score', last.info, last.scale, frame.labelOf(last, chance)), score, color },
  ];
}

/** A score after a change of the full score: full marks stay full marks; any other stands, within the new full score. */
export const rescaled = (
  { isCorrect }: { isCorrect?: number },
  { score, fullScore }: { score: number; fullScore: number },
  to: number,
) => (isCorrect === 0 && score === fullScore ? to : Math.min(score, to));

/** Verdicts, and the labels beside them, with the scores that they count for by now. */
export const rescaledMarks = (marks: MarkItem[], questions: QuestionBankTopicDomain[]): MarkItem[] =>
  marks.map((mark) => {
    const { info, score = noScore } = mark;
    const verdict = marks.find((one) => one.className === 'Mark' && one.info.id === info.id && one.score === score);
    const to = fullScoreOf(questions, info.yqId);
    if (score === noScore || verdict?.fullScore === undefined || to === undefined) return mark;
    return { ...mark, score: rescaled(verdict, { score, fullScore: verdict.fullScore }, to) };
  });
