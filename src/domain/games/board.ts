import type { Size } from '@/domain/size';

/** Gap and cell width for a board of this width: the widest gap whose sum in a row stays below one cell. */
export function widthCal(width: number, columns: number) {
  const cellWith = (gap: number) => (width - (columns - 1) * gap) / columns;
  let gap = 12;
  while (cellWith(gap + 3) > (columns - 1) * (gap + 3)) gap += 3;
  return { gap, cell: cellWith(gap) };
}

const smallestWidth = 160;
const cellInset = 5;

/** The largest board that the room holds whole. */
export function boardIn(room: Size, columns: number, cellCount: number) {
  const rows = Math.ceil(cellCount / columns);
  for (let width = room.width - (columns === 3 ? 96 : 64); ; width -= 4) {
    const { gap, cell } = widthCal(Math.max(width, smallestWidth), columns);
    const side = Math.floor(cell - cellInset);
    if (rows * (side + gap) <= room.height || width <= smallestWidth)
      return { gap, side, width: columns * (side + gap) - gap };
  }
}
