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

const closing = /[，。、；：？！）》」”’…,.;:?!)]/;

/** Latin letters are narrower, but whole words go on to the next line. */
const widthOf = (letter: string) => (/[ -ÿ]/.test(letter) ? 0.6 : 1);

/** A closing mark takes the letter before it along to the next line; a full last line leaves room for one more. */
function countLines(letters: string[], longest: number) {
  if (letters.length <= longest) return 1;
  let count = 1;
  let used = 0;
  letters.forEach((letter, place) => {
    used += widthOf(letter);
    if (used <= longest) return;
    count++;
    used = widthOf(letter) + (closing.test(letter) ? widthOf(letters[place - 1]!) : 0);
  });
  return used === longest ? count + 1 : count;
}

/** Where a comment stands that begins at `place`; nowhere when it is higher than its box. All in page pixels. */
export function textWidthCal(box: BoxCorners, { x, y }: Point, text: string, fontSize: number): Area | undefined {
  const longest = clamp(Math.floor((box.bottomx - box.topx) / fontSize), 1, lettersALine);
  const lines = text.split('\n').map((line) => [...line]);
  const count = sum(lines.map((line) => countLines(line, longest)));
  const width =
    fontSize * clamp(Math.max(...lines.map(({ length }) => length)), Math.min(lettersOfHint, longest), longest);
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
