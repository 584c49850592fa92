import type { PostedMark } from '../../records/answers';
import type { Box } from '../../records/printedPages';

export type MarkInBox = Omit<PostedMark, 'id'> & { x: number; y: number };

export const red = '#FF0400';

/** Marks count their place from the box's corner and from the page's. */
export const placed = (box: Box, marks: MarkInBox[]): PostedMark[] =>
  marks.map((mark) => ({ id: box.id, px: box.left + mark.x, py: box.top + mark.y, ...mark }));

/** A tick, a cross, or a crossed tick where there are some points; beside a worked answer also the score. */
export function verdictMarks(box: Box, isRight: boolean, score: number): MarkInBox[] {
  const width = box.right - box.left;
  const height = box.bottom - box.top;
  const size = Math.min(200, height);
  const x = width - (size < 200 ? size : 410);
  const y = Math.min(height - size, Math.round(height / 2));
  const type = isRight ? 'right4' : score > 0 ? 'fault2' : 'error1';
  const verdict = { className: 'Mark', type, x, y, width: size, height: size, score, color: 'red' };
  const label = { className: 'Score', x: x + 200, y: y + 50, width: 200, height: 110, score, color: red };
  return size === 200 && score > 0 ? [verdict, label] : [verdict];
}
