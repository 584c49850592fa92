/*
 * Paints ruled lines and pen points into an array with one palette index a pixel, and has that
 * packed as a PNG. What is painted later covers what was there: red marks lie over the writing,
 * and both over the rules.
 */
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import type { PaperPoint } from './paperPoint';
import { png } from './png';
import type { Area, Blank } from './sheet';

const scale = 0.5;
const palette = ['#fdfcf8', '#c9cfd6', '#1d2433', '#ff0400'];

interface Ink {
  ruled: Blank[];
  written: PaperPoint[][];
  /** With the teacher's red pen. */
  marked?: PaperPoint[][];
}

/** A photo of what is written in an area of a page. */
export function drawInk(area: Area, { ruled, written, marked = [] }: Ink): Buffer {
  const width = Math.round(area.width * scale);
  const height = Math.round(area.height * scale);
  const pixels = new Uint8Array(width * height);
  function dot(x: number, y: number, colour: number, size: number) {
    const left = Math.round((x - area.x) * scale);
    const top = Math.round((y - area.y) * scale);
    // A dot across the left or right edge is dropped whole, as `fill` would run on into the
    // neighbouring row. Above, its rows are cut at 0, since a negative start counts from the
    // array's end.
    if (left < 0 || left + size > width) return;
    for (let row = Math.max(0, top); row < top + size; row++)
      pixels.fill(colour, row * width + left, row * width + left + size);
  }
  const trace = (strokes: PaperPoint[][], colour: number) =>
    strokes.flat().forEach(([x, y]) => dot(x * pagePixelsPerMillimetre, y * pagePixelsPerMillimetre, colour, 3));

  for (const line of ruled) for (let x = 0; x < line.width; x++) dot(line.x + x, line.y + 4, 1, 1);
  trace(written, 2);
  trace(marked, 3);
  return png(width, height, palette, (x, y) => pixels[y * width + x]!);
}
