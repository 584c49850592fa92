import { widthOf } from './fonts';
import { shifted, type Sheet } from './sheet';

/** What stands beside each other, placed from the left end of the line on which characters stand. */
export interface Row extends Pick<Sheet, 'texts' | 'paths'> {
  width: number;
  above: number;
  below: number;
}

/** A character of a text, or a part of a formula that stands there like one. */
export interface Letter {
  character: string;
  isBold?: boolean;
  isUnderlined?: boolean;
  /** In the size of the text. */
  draw?: (size: number) => Row;
}

export const lettersOf = (text: string): Letter[] => [...text].map((character) => ({ character }));
export const plain = (letters: Letter[]) => letters.map(({ character }) => character).join('');

/** Without the spaces at both ends. */
export function trimmed<T extends Letter>(letters: T[]): T[] {
  const isShown = ({ character }: T) => character.trim() !== '';
  return letters.slice(Math.max(0, letters.findIndex(isShown)), letters.findLastIndex(isShown) + 1);
}

/** The pieces that a pattern finds, which leaves nothing out. */
export function cut(letters: Letter[], pattern: RegExp): Letter[][] {
  let end = 0;
  return (plain(letters).match(pattern) ?? []).map((piece) => letters.slice(end, (end += [...piece].length)));
}

/** Each row at its place. */
export function joined(...parts: [row: Row, x: number, y: number][]): Row {
  return {
    width: Math.max(0, ...parts.map(([{ width }, x]) => x + width)),
    above: Math.max(0, ...parts.map(([{ above }, , y]) => above - y)),
    below: Math.max(0, ...parts.map(([{ below }, , y]) => below + y)),
    texts: parts.flatMap(([{ texts }, x, y]) => shifted(texts, x, y)),
    paths: parts.flatMap(([{ paths }, x, y]) => shifted(paths, x, y)),
  };
}

export function sideBySide(rows: Row[], gap = 0): Row {
  let end = -gap;
  return joined(
    ...rows.map((row): [Row, number, number] => {
      const start = end + gap;
      end = start + row.width;
      return [row, start, 0];
    }),
  );
}

/** Reach below the line. */
const hanging = /[gjpqyQ_,;()[\]{}βγημρφχψ\p{Script=Han}]/u;

const textRow = ({ character: text, isBold }: Letter, size: number): Row => ({
  width: widthOf(text, size),
  above: 0.78 * size,
  below: (hanging.test(text) ? 0.2 : 0.02) * size,
  texts: [{ text, x: 0, y: 0, size, isBold }],
  paths: [],
});

export const widthOfAll = (letters: Letter[], size: number) =>
  letters.reduce((sum, { character, draw }) => sum + (draw ? draw(size).width : widthOf(character, size)), 0);

const isAlike = (one: Letter, other: Letter) =>
  !one.draw && !other.draw && one.isBold === other.isBold && one.isUnderlined === other.isUnderlined;

/** Letters of one look are set as one text. */
export function rowOf(letters: Letter[], size: number): Row {
  const runs: Letter[] = [];
  for (const letter of letters) {
    const last = runs.at(-1);
    if (last && isAlike(last, letter)) last.character += letter.character;
    else runs.push({ ...letter });
  }
  const rows = runs.map((run) => {
    const row = run.draw?.(size) ?? textRow(run, size);
    const line = { path: `M0 0H${Math.round(row.width)}`, x: 0, y: size / 4, isFine: true };
    return run.isUnderlined ? { ...row, paths: [...row.paths, line] } : row;
  });
  return sideBySide(rows);
}
