import { clamp } from '@/domain/numbers';
import type { Size } from '@/domain/size';

/** The part of a picture that the user keeps: where its edges lie, as parts of the picture's width and height. */
export interface Frame {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export const wholePicture: Frame = { left: 0, top: 0, right: 1, bottom: 1 };
const smallest = 0.1;

/** Moves these edges, or without any the whole frame; it stays within the picture. */
export function movedFrame(frame: Frame, edges: readonly (keyof Frame)[], x: number, y: number): Frame {
  const { left, top, right, bottom } = frame;
  if (!edges.length) {
    const across = clamp(x, -left, 1 - right);
    const down = clamp(y, -top, 1 - bottom);
    return { left: left + across, right: right + across, top: top + down, bottom: bottom + down };
  }
  return {
    left: edges.includes('left') ? clamp(left + x, 0, right - smallest) : left,
    top: edges.includes('top') ? clamp(top + y, 0, bottom - smallest) : top,
    right: edges.includes('right') ? clamp(right + x, left + smallest, 1) : right,
    bottom: edges.includes('bottom') ? clamp(bottom + y, top + smallest, 1) : bottom,
  };
}

export const areaOfFrame = ({ left, top, right, bottom }: Frame, { width, height }: Size) => ({
  x: left * width,
  y: top * height,
  width: (right - left) * width,
  height: (bottom - top) * height,
});
