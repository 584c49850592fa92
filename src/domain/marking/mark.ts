import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { Point } from '@/domain/point';
import type { BoxResult, ModelInfo, UserMarkCanvasData } from './userMark';

/** The rectangle of one question on a printed page, in page pixels. */
export interface QuestionBox {
  id: string;
  /** The question. */
  yqId: string;
  topx: number;
  topy: number;
  bottomx: number;
  bottomy: number;
  /** Orders the boxes of one question. */
  childQuestionId?: number | string;
  pageId?: number;
  paperType?: string;
  pageData?: MaskPageDomain;
  userMarkDomain?: BoxResult;
}

export type BoxCorners = Pick<QuestionBox, 'topx' | 'topy' | 'bottomx' | 'bottomy'>;

export type MarkKind = 'Mark' | 'Text' | 'MarkLine' | 'MarkEllipse' | 'Brush' | 'Rect' | 'Mark4Rect' | 'Score';

export interface Area {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** From 0 up to 1, as `Math.random`. */
export type Chance = () => number;

/** A mark that is not saved yet. Lengths are page pixels, so it keeps its place when a window or region changes size. */
export interface MarkItem extends Area {
  /** Stays the same while the mark is edited. */
  key: number;
  className: MarkKind;
  /** The box it belongs to. */
  info: QuestionBox;
  /** Page pixels to a unit of the view in which it was drawn. */
  scale: number;
  /** The variant; its beginning tells the verdict: "right", "error" or "fault". */
  type?: string;
  color?: string;
  /** `noScore` until one is given. */
  score?: number;
  minScore?: number;
  maxScore?: number;
  /** Of its question, when the verdict was given. */
  fullScore?: number;
  isCorrect?: number;
  /** Stands beside a verdict of another kind: the score lies strictly between none and full. */
  isDouble?: boolean;
  text?: string;
  /** Of a comment's letters. */
  fontSize?: number;
  modelInfo?: ModelInfo;
  point?: Point[];
  /** Forms in which the school may have it, though no save of it was answered. */
  maybeSaved?: UserMarkCanvasData[];
}

export const noScore = -1;

let lastKey = 0;

/** `area` in units of the view, from the page's corner. */
export const newMark = (className: MarkKind, info: QuestionBox, scale: number, area: Area): MarkItem => ({
  key: ++lastKey,
  className,
  info,
  scale,
  left: area.left * scale,
  top: area.top * scale,
  width: area.width * scale,
  height: area.height * scale,
});

export const isEmptyComment = ({ className, text }: MarkItem) => className === 'Text' && !text;
