import { chinese, widthOf } from './fonts';
import { cut, plain, rowOf, widthOfAll, type Letter } from './letters';
import { shifted, type Blank, type PlacedText, type Sheet } from './sheet';

/** A piece of a column that no page break goes through; what it holds is placed from its upper left corner. */
export interface Strip extends Partial<Pick<Sheet, 'texts' | 'paths' | 'pictures'>> {
  height: number;
  blanks?: Blank[];
}

export const size = 50;
export const leading = 84;
/** From the top of a line of text to where its characters stand. */
export const ascent = 62;
/** Between the lines, where formulas are higher than one. */
const spacing = 8;

const opening = String.raw`[\p{Ps}\p{Pi}]`;
const closing = String.raw`[\p{Pe}\p{Pf}，。、；：？！…·,;:?!]`;
const latin = `(?!${chinese})\\S`;
const core = String.raw`(?:(?<=[（(])[\s_]+(?=[）)])|(?:${latin})*(?!${opening})${latin}|(?:—\p{M}*)+|.\p{M}*)`;
/** Only Chinese is torn between spaces; no opening sign ends a line, and neither a closing one nor a space begins one. */
const unbroken = new RegExp(String.raw`(?:${opening}\p{M}*)*${core}(?:${closing}\p{M}*)*(?: \p{M}*)*`, 'gsu');
/** What is wider than the column is torn, too: after a sign, where it has any. */
const shortened = /[^=+,;/_]{0,23}(?:_{1,24}|.\p{M}*)/gsu;
/** The right half of such a sign is empty, and may stand beyond the edge. */
const halfEmpty = /[，。、；：？！）]\p{M}*$/u;

const needed = (letters: Letter[], size: number) => {
  const text = plain(letters).trimEnd();
  return widthOfAll(letters.slice(0, [...text].length), size) - (halfEmpty.test(text) ? size / 2 : 0);
};

export function wrap(text: Letter[], width: number, ofSize = size): Letter[][] {
  const pieces = cut(text, unbroken).flatMap((piece) =>
    needed(piece, ofSize) > width ? cut(piece, shortened) : [piece],
  );
  const lines: Letter[][] = [[]];
  let used = 0;
  for (const piece of pieces) {
    if (used > 0 && used + needed(piece, ofSize) > width) {
      lines.push([]);
      used = 0;
    }
    lines.at(-1)!.push(...piece);
    used += widthOfAll(piece, ofSize);
  }
  return lines;
}

/** Where one can write in a text. */
const blanksIn = ({ text, x, y, size }: PlacedText): Blank[] =>
  [...text.matchAll(/_{3,}|(?<=[（(])\s+(?=[）)])/g)].map(({ 0: part, index }) => ({
    x: x + widthOf(text.slice(0, index), size),
    y,
    width: widthOf(part, size),
  }));

/** Texts beside each other. One that is wider than its room, and can't be parted, is printed smaller. */
const lineOf =
  (height: number, largest: number) =>
  (...pieces: (readonly [text: Letter[], x: number, room?: number])[]): Strip => {
    const rows = pieces.map(([text, x, room = Infinity]) => {
      const fitting = Math.min(largest, Math.round(room / needed(text, 1)));
      return { x, ...rowOf(text, fitting) };
    });
    const above = Math.max(ascent, ...rows.map((row) => row.above + spacing));
    const below = Math.max(height - ascent, ...rows.map((row) => row.below + spacing));
    return merged(
      rows.map(({ x, texts, paths }) =>
        moved({ height: below, texts, paths, blanks: texts.flatMap(blanksIn) }, x, above),
      ),
    );
  };
export const line = lineOf(leading, size);
export const headingLine = lineOf(100, 56);

/** The strip with all that it holds moved right and down. */
export function moved({ height, texts, paths, pictures, blanks }: Strip, right: number, down: number): Required<Strip> {
  const move = <T extends { x: number; y: number }>(all: T[] = []) =>
    shifted(all, right, down).map((each) => ({ ...each, x: Math.round(each.x), y: Math.round(each.y) }));
  return {
    height: height + down,
    texts: move(texts),
    paths: move(paths),
    pictures: move(pictures),
    blanks: move(blanks),
  };
}

export const heightOf = (strips: Strip[]) => strips.reduce((sum, { height }) => sum + height, 0);

/** All of them in one. */
export function merged(strips: Strip[]): Required<Strip> {
  const all = strips.map((strip) => moved(strip, 0, 0));
  return {
    height: Math.max(...all.map(({ height }) => height)),
    texts: all.flatMap(({ texts }) => texts),
    paths: all.flatMap(({ paths }) => paths),
    pictures: all.flatMap(({ pictures }) => pictures),
    blanks: all.flatMap(({ blanks }) => blanks),
  };
}
