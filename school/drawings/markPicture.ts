/*
 * Wraps the path listed for a mark in an SVG of 100 by 100, stroked with the verdict pen; without
 * a path there is no picture.
 */
import { imageList, verdictPen } from '@/domain/marking/markShapes';

/** `type` is that of the mark, such as "right3". */
export function drawVerdict(type: string): string | undefined {
  const path = imageList.get(type);
  const { viewBox, color, width } = verdictPen;
  return (
    path &&
    `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="${viewBox}"><path d="${path}" fill="none" ` +
      `stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/></svg>`
  );
}
