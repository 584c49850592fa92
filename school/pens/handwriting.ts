import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { glyphOf } from '../drawings/glyphs';
import type { PaperPoint } from '../drawings/paperPoint';
import type { Blank } from '../drawings/sheet';
import { chanceOf } from '../plain/chance';

/** A pen reports a point about this often, in page pixels. */
const step = 5;

/** Points at even distances along the corners, as a moving pen reports them. */
function traced(corners: [number, number][]): PaperPoint[] {
  const points = corners.slice(0, 1);
  for (const [x, y] of corners.slice(1)) {
    const [fromX, fromY] = points.at(-1)!;
    const count = Math.ceil(Math.hypot(x - fromX, y - fromY) / step);
    for (let point = 1; point <= count; point++)
      points.push([fromX + ((x - fromX) * point) / count, fromY + ((y - fromY) * point) / count]);
  }
  return points.map(([x, y]) => [x / pagePixelsPerMillimetre, y / pagePixelsPerMillimetre]);
}

const widthOf = (text: string) => [...text].reduce((sum, character) => sum + glyphOf(character).width, 0);

/** Breaks a text into as many lines as it needs at `perLine` characters' room. */
function linesOf(text: string, perLine: number): string[] {
  const lines = [''];
  for (const [piece] of text.matchAll(/(?:[\w']+|.)[，。；,.]?/gu)) {
    if (lines.at(-1) && widthOf(lines.at(-1) + piece) > perLine) lines.push('');
    lines[lines.length - 1] += piece;
  }
  return lines;
}

/**
 * The strokes of `text` in the size and slant of `writer`, the same at every call. Each line of the text begins a
 * blank; a long one goes on in the next where blanks are to spare, and is written smaller where none is.
 */
export function handwrite(writer: string, text: string, blanks: Blank[]): PaperPoint[][] {
  const ofWriter = chanceOf(`hand ${writer}`);
  const ownSize = 62 + ofWriter() * 18;
  const slant = ofWriter() * 0.26 - 0.04;
  const chance = chanceOf(writer + text);
  const waver = (by: number) => (chance() - 0.5) * 2 * by;

  const given = text.split('\n');
  const wrapped = given.flatMap((line, place) => linesOf(line, ((blanks[place]?.width ?? 0) - 80) / ownSize));
  const isRuled = blanks.every(({ width }) => width > 600);
  const lines = isRuled && wrapped.length <= blanks.length ? wrapped : given;

  return blanks.flatMap(({ x: left, y: line, width }, place) => {
    // What finds no blank of its own goes on in the last.
    const words = place === blanks.length - 1 ? lines.slice(place).join('  ') : (lines[place] ?? '');
    const size = Math.min(ownSize * (isRuled ? 1 : 0.85), width / widthOf(words));
    let x = left + Math.min((width - size * widthOf(words)) / 2, 30 + waver(12));
    return [...words].flatMap((character) => {
      const glyph = glyphOf(character);
      const start = x;
      const y = line - 6 + waver(3);
      const scale = size * (1 + waver(0.06));
      const tilt = waver(0.05);
      x += glyph.width * size;
      return glyph.strokes.map((stroke) => {
        const right = waver(1);
        const down = waver(1);
        return traced(
          stroke.map(([u, v]) => [start + right + (u - v * slant) * scale, y + down + (v + u * tilt) * scale]),
        );
      });
    });
  });
}
