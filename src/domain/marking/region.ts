import type { BoxCorners } from './mark';

/** The far edges of what is shown of a question, in page pixels. */
export interface RegionEdges {
  right: number;
  bottom: number;
}

export interface Paper {
  /** Page pixels. */
  width: number;
  height: number;
  millWidth: number;
  millHeight: number;
}

/** Where writing that joins a question goes: where it was written, or below the question. */
export const Placement = { overlay: 0, splice: 1 } as const;

/** Millimetres left free beside and below the writing, and before it where it is spliced on. */
const room = { right: 6, below: 16, left: 3 };
/** Page pixels by which writing may pass the limit. */
const grace = 60;

/** The region that takes in writing up to (x, y) millimetres; none beyond `factor` times the paper. */
export function grownRegion(edges: RegionEdges, x: number, y: number, paper: Paper, factor: number) {
  const mx = paper.millWidth / paper.width;
  const my = paper.millHeight / paper.height;
  if (y / my - grace > paper.height * factor || x / mx - grace > paper.width * factor) return undefined;
  return { right: Math.max(edges.right, (x + room.right) / mx), bottom: Math.max(edges.bottom, (y + room.below) / my) };
}

/** Where spliced writing begins, in millimetres. */
export const splicePoint = ({ topx }: BoxCorners, { bottom }: RegionEdges, paper: Paper) => ({
  x: (topx * paper.millWidth) / paper.width + room.left,
  y: (bottom * paper.millHeight) / paper.height,
});
