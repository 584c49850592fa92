import { clamp, sum } from '@/domain/numbers';
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import type { Point } from '@/domain/point';
import type { Area, BoxCorners } from './mark';
import type { MarkLook, SavedMark } from './savedMark';

/** How a teacher's comment is set on a page: the same while it is typed, once it is saved, and on every screen. */

/** The usual letters, in units of the view. */
const textSize = 13;

/** In page pixels. Smaller ones can't be read on a phone that shows the whole page. */
const smallestLetters = 5 * pagePixelsPerMillimetre;

const lettersALine = 10;
const lettersOfHint = 3;

/** What isn't parted at the end of a line: a word, a formula or a Chinese letter, with the marks that cling to it. */
const words = /[“‘（《「]*(?:[!-ÿ←-◿]+|[^])[”’）》」，。、；：？！…,.;:?!)]*\s*/gu;

/** Latin letters are narrower, capitals less so. */
const widthOf = (text: string) =>
  sum([...text].map((letter) => (/[A-Z&%@mw=+~<>]/.test(letter) ? 0.8 : /[ -ÿ]/.test(letter) ? 0.6 : 1)));

/** A full last line leaves room for one more letter. */
function countLines(line: string, longest: number) {
  let count = 1;
  let used = 0;
  for (const word of line.match(words) ?? []) {
    const width = widthOf(word.trimEnd());
    if (used > 0 && used + width > longest) {
      count++;
      used = 0;
    }
    // A word that is longer than a line is broken anywhere.
    for (used += width; used > longest; used -= longest) count++;
    used += widthOf(word) - width;
  }
  return count > 1 && used === longest ? count + 1 : count;
}

/** Where a comment stands that begins at `place`; nowhere when it is higher than its box. All in page pixels. */
export function textWidthCal(box: BoxCorners, { x, y }: Point, text: string, fontSize: number): Area | undefined {
  const longest = clamp(Math.floor((box.bottomx - box.topx) / fontSize), 1, lettersALine);
  const lines = text.split('\n');
  const count = sum(lines.map((line) => countLines(line, longest)));
  const width =
    fontSize * clamp(Math.max(...lines.map((line) => [...line].length)), Math.min(lettersOfHint, longest), longest);
  const height = fontSize * count;
  if (count > 1 && height > box.bottomy - box.topy) return undefined;
  const left = clamp(x, box.topx, box.bottomx - width);
  return { left, top: clamp(y, box.topy, box.bottomy - height), width, height };
}

/** An empty one around the touch, drawn at this scale and growth. */
export function newComment(box: BoxCorners, { x, y }: Point, scale: number, growth: number) {
  const fontSize = Math.max(textSize * growth * scale, smallestLetters);
  const begin = { x: x - (fontSize * lettersOfHint) / 2, y: y - fontSize / 2 };
  return { ...textWidthCal(box, begin, '', fontSize), text: '', fontSize };
}

/** How wide its lines are, and the letters in them, at `scale` units of the view to a page pixel. */
export const setLetters = (fontSize: number, width: number, scale: number) => ({
  fontSize: fontSize * scale,
  lineHeight: fontSize * scale,
  // A full line must not break for the caret, or for a hair.
  width: (width + fontSize / 4) * scale,
});

/** Comments of this size keep it on every page. */
const fixedSize = 13;

/** A saved comment, moved to end at `right` where it would reach beyond that. In units of the view. */
export function layOutComment(
  { px = 0, width }: SavedMark,
  { fontSize = fixedSize }: MarkLook,
  scale: number,
  right: number,
) {
  const ownScale = fontSize === fixedSize ? 1 : scale;
  const lineWidth = width || fontSize * lettersALine;
  return { left: clamp(px * scale, 0, right - lineWidth * ownScale), ...setLetters(fontSize, lineWidth, ownScale) };
}
