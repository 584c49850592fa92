import { pagePixelsPerMillimetre, type MaskPageDomain } from '@/domain/pens/maskPage';
import type { Size } from '@/domain/size';

type PageSize = Pick<MaskPageDomain, 'width' | 'height'>;

/**
 * How large a page is shown in a room: as wide as the room, or, with `isFitted`, no higher than it. `scale` is the
 * room's units to one page pixel.
 */
export function layOutPage({ width = 0, height = 0 }: PageSize, room: Size, isFitted: boolean) {
  const hasSize = width > 0 && height > 0;
  const fullHeight = hasSize ? (height / width) * room.width : 0;
  const isTooTall = fullHeight > room.height;
  const shown =
    isFitted && isTooTall
      ? { width: (width / height) * room.height, height: room.height }
      : { width: room.width, height: fullHeight };
  return { ...shown, isTooTall, scale: width > 0 ? shown.width / width : 1 };
}

/** How far to scroll a page for the line at `y` millimetres: a whole number of screens. */
export function scrollToLine(y: number, pageHeight: number, shownHeight: number, screenHeight: number): number {
  const line = (shownHeight * y) / (pageHeight / pagePixelsPerMillimetre);
  return Math.trunc(line / screenHeight) * screenHeight;
}

export const isWide = ({ width = 0, height = 0 }: PageSize) => width > height;
