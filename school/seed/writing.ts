import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { packPoints, unitsPerMillimetre } from '@/domain/pens/stroke';
import type { PaperPoint } from '../drawings/paperPoint';
import { pageHeight, pageWidth } from '../drawings/sheet';
import type { PrintedPage } from '../records/printedPages';
import type { Strokes } from '../stores/strokes';

/** Of a pen that lies unused in its box. */
const mac = 'AA:BB:CC:00:12:2D';
const size = {
  pw: Math.round(pageWidth / pagePixelsPerMillimetre),
  ph: Math.round(pageHeight / pagePixelsPerMillimetre),
};
const timeOfStroke = 400;

/** Somebody has written on a page until `time`. `write` is called only when the page is asked for. */
export function seedWriting(
  strokes: Strokes,
  writerId: string,
  { pageId: pi, paperTypeInt: pt }: PrintedPage,
  time: number,
  write: () => PaperPoint[][],
) {
  strokes.addLater(writerId, pi, pt, time, (firstNumber) => {
    let next = firstNumber;
    return write().map((points, place, all) => {
      const num = next;
      next += points.length;
      return {
        mac,
        num,
        stroke: num,
        time: time - (all.length - place) * timeOfStroke,
        pi,
        pt,
        ...size,
        tk: 1,
        fc: 1,
        ig: 0,
        points: packPoints(points.flat().map((length) => Math.round(length * unitsPerMillimetre))),
      };
    });
  });
}
