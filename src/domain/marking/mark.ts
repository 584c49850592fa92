/** The rectangle of one question on a printed page, in page pixels. */
export interface QuestionBox {
  id: string;
  /** The question. */
  yqId: string;
  topx: number;
  topy: number;
  bottomx: number;
  bottomy: number;
}

export type BoxCorners = Pick<QuestionBox, 'topx' | 'topy' | 'bottomx' | 'bottomy'>;

export type MarkKind = 'Mark' | 'Text' | 'MarkLine' | 'MarkEllipse' | 'Brush' | 'Rect' | 'Mark4Rect' | 'Score';

/** A mark on a student's answer that is not saved yet, in the units of the canvas that made it. */
export interface MarkItem {
  className: MarkKind;
  /** The tool. */
  drawType: number;
  /** The box it belongs to, whole; `id` is the box's. */
  info: QuestionBox;
  id: string;
  biaoInfo?: Pick<QuestionBox, 'topx' | 'topy' | 'bottomx' | 'bottomy'>;
  /** The variant; its beginning tells the verdict: "right", "error" or "fault". */
  type?: string;
  uri?: string | number;
  viewBox?: string;
  inputStyle?: { left: number; top: number };
  width?: number;
  height?: number;
  color?: string;
  /** -1 until one is given. */
  score?: number;
  minScore?: number;
  maxScore?: number;
  isCorrect?: number;
  /** Stands beside a verdict of another kind: the score lies strictly between none and full. */
  isDouble?: boolean;
  text?: string;
  modelInfo?: { isModelType: number; isModel: number; questionBankTopicId: string; id: string; modelUrl?: string };
  point?: { x: number; y: number }[];
  path?: string;
  lineWidth?: number;
  size_id?: number;
  color_id?: number;
  x?: number;
  y?: number;
  pageX?: number;
  pageY?: number;
  rectWidth?: number;
  rectHeight?: number;
  qbtIdItem?: unknown;
}
