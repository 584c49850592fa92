import { chinese, widthOf } from './fonts';
import { underline, type Blank, type PlacedText, type Sheet } from './sheet';

/** A piece of a column that no page break goes through; what it holds is placed from its upper left corner. */
export interface Strip extends Partial<Pick<Sheet, 'texts' | 'paths' | 'pictures'>> {
  height: number;
  blanks?: Blank[];
}

export const size = 50;
export const leading = 84;
/** From the top of a line of text to where its characters stand. */
export const ascent = 62;

const opening = String.raw`[\p{Ps}\p{Pi}]`;
const closing = String.raw`[\p{Pe}\p{Pf}，。、；：？！…·,;:?!]`;
const latin = `(?!${chinese})\\S`;
const core = String.raw`(?:(?<=（)[\s_]+(?=）)|(?:${latin})*(?!${opening})${latin}|(?:—\p{M}*)+|.\p{M}*)`;
/** Only Chinese is torn between spaces; no opening sign ends a line, and neither a closing one nor a space begins one. */
const unbroken = new RegExp(String.raw`(?:${opening}\p{M}*)*${core}(?:${closing}\p{M}*)*(?: \p{M}*)*`, 'gsu');
/** What is wider than the column is torn, too: after a sign, where it has any. */
const shortened = /[^=+,;/_]{0,23}(?:_{1,24}|.\p{M}*)/gsu;
/** The right half of such a sign is empty, and may stand beyond the edge. */
const halfEmpty = /[，。、；：？！）]\p{M}*$/u;
const needed = (text: string, ofSize: number) =>
  widthOf(text.trimEnd(), ofSize) - (halfEmpty.test(text) ? ofSize / 2 : 0);

export function wrap(text: string, width: number, ofSize = size): string[] {
  const pieces = (text.match(unbroken) ?? []).flatMap((piece) =>
    needed(piece, ofSize) > width ? piece.match(shortened)! : piece,
  );
  const lines = [''];
  let used = 0;
  for (const piece of pieces) {
    if (used > 0 && used + needed(piece, ofSize) > width) {
      lines.push('');
      used = 0;
    }
    lines[lines.length - 1] += piece;
    used += widthOf(piece, ofSize);
  }
  return lines;
}

/** Where in a text the parts stand that a pattern finds. */
const placesOf = (pattern: RegExp, { text, x, y, size }: PlacedText): Blank[] =>
  [...text.matchAll(pattern)].map(({ 0: part, index }) => ({
    x: x + widthOf(text.slice(0, index), size),
    y,
    width: widthOf(part, size),
  }));

const lineOf =
  (height: number, look: Pick<PlacedText, 'size' | 'isBold'>) =>
  (...pieces: (readonly [text: string, x: number, room?: number])[]): Strip => {
    const marked = pieces.map(([text, x, room = Infinity]) => {
      const fitting = Math.min(look.size, Math.round(room / needed(text, 1)));
      return { text, x, y: ascent, ...look, size: fitting };
    });
    const texts = marked.map((each) => ({ ...each, text: each.text.replaceAll(underline, '') }));
    return {
      height,
      texts,
      paths: marked
        .flatMap((each) => placesOf(/(?:.\u0332)+/gu, each))
        .map(({ x, y, width }) => ({ path: `M0 0H${Math.round(width)}`, x, y: y + 12 })),
      blanks: texts.flatMap((each) => placesOf(/_{3,}|(?<=（)\s+(?=）)/g, each)),
    };
  };
export const line = lineOf(leading, { size });
export const headingLine = lineOf(100, { size: 56, isBold: true });

/** The strip with all that it holds moved right and down. */
export function moved({ height, texts, paths, pictures, blanks }: Strip, right: number, down: number): Required<Strip> {
  const move = <T extends { x: number; y: number }>(all: T[] = []) =>
    all.map((each) => ({ ...each, x: Math.round(each.x + right), y: Math.round(each.y + down) }));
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
