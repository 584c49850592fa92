import { widthOf } from './fonts';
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

const ofWord = String.raw`[\w.'’/\p{Script=Latin}\p{Script=Greek}ʰ-˿²³¹⁄⁰-₎]\p{M}*`;
const closing = '[，。、；：？！…）”’),;:?!]';
/** Words, numbers and blanks are not torn, and neither a closing sign nor a space begins a line. */
const unbroken = new RegExp(
  String.raw`(?:（[\s_]+）|(?:[（“‘(]\p{M}*)?(?:(?:${ofWord}){1,24}|.\p{M}*))(?:${closing}\p{M}*){0,3}(?: \p{M}*)*`,
  'gsu',
);
/** The right half of such a sign is empty, and may stand beyond the edge. */
const halfEmpty = /[，。、；：？！）]\p{M}*$/u;

export function wrap(text: string, width: number, ofSize = size): string[] {
  const lines = [''];
  let used = 0;
  for (const [piece] of text.matchAll(unbroken)) {
    const room = width + (halfEmpty.test(piece) ? ofSize / 2 : 0);
    if (used > 0 && used + widthOf(piece.trimEnd(), ofSize) > room) {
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
  (...pieces: [text: string, x: number][]): Strip => {
    const marked = pieces.map(([text, x]) => ({ text, x, y: ascent, ...look }));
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
