import { calLocation, inView, sideIn } from './geometry';
import type { Area, Chance, MarkItem, QuestionBox } from './mark';

/** All that differs between marking a page and marking a question. Lengths in units of the view. */
export interface Frame {
  /** The largest side of a verdict or stamp. */
  otherWidth: number;
  /** Whether verdicts in these two boxes can contradict each other. */
  areOneAnswer(one: QuestionBox, other: QuestionBox): boolean;
  ellipseKeepsRoom: boolean;
  /** The label of a verdict's score; its height is the size of its letters. */
  labelOf(verdict: MarkItem, chance: Chance): Area;
  /** Whether a finger that has gone so far is dragging. */
  isDrag(dx: number, dy: number): boolean;
}

export const pageFrame: Frame = {
  otherWidth: 31,
  areOneAnswer: (one, other) => one.yqId === other.yqId,
  ellipseKeepsRoom: false,
  labelOf({ info, scale }, chance) {
    const square = calLocation(inView(info, scale), 0.4 + chance() * 0.2, pageFrame.otherWidth);
    return { ...square, height: square.height < 20 ? 12 : 20 };
  },
  isDrag: (dx, dy) => dx !== 0 || dy !== 0,
};

export const questionFrame: Frame = {
  otherWidth: 60,
  areOneAnswer: (one, other) => one.id === other.id,
  ellipseKeepsRoom: true,
  labelOf({ info, scale, left, top }) {
    const box = inView(info, scale);
    const side = sideIn(box, 50);
    const beside = Math.min(left / scale + 0.1 * (box.bottomx - box.topx), box.bottomx - side);
    return { left: beside, top: top / scale, width: side, height: side < 47 ? 20 : 40 };
  },
  isDrag: (dx) => Math.abs(dx) > 10,
};
