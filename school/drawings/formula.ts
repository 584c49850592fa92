import { ownEntry } from '@/domain/ownEntry';
import { joined, lettersOf, plain, rowOf, sideBySide, type Letter, type Row } from './letters';

/** How high above the line a minus stands, and with it the line of a fraction, in parts of the size. */
const axis = 0.31;
/** What stands above, below or off the line. */
const smaller = 0.65;

/** Each part is drawn once in a size, however deep it stands in others that measure it. */
function drawn(draw: (size: number) => Row, character = '\ufffc'): Letter[] {
  const rows = new Map<number, Row>();
  const drawOnce = (size: number) => rows.get(size) ?? rows.set(size, draw(size)).get(size)!;
  return [{ character, draw: drawOnce }];
}

/** A sign that is drawn in the size that it needs; who copies or searches the text finds it there like any other. */
const signRow = (sign: string, size: number, path: string, measures: Partial<Row>): Row => ({
  width: 0,
  above: 0,
  below: 0,
  texts: [{ text: sign, x: 0, y: 0, size, isHidden: true }],
  paths: [{ path: path.replace(/\d+\.\d+/g, (length) => Number(length).toFixed(1)), x: 0, y: 0, isFine: true }],
  ...measures,
});

const padded = (row: Row, margin: number): Row => ({ ...joined([row, margin, 0]), width: row.width + 2 * margin });

/** Above each other, in the middle of the widest. */
function stacked(gap: number, middle: Row, above: Row, below: Row): Row {
  const width = Math.max(middle.width, above.width, below.width);
  const placed = (row: Row, y: number): [Row, number, number] => [row, (width - row.width) / 2, y];
  return joined(
    placed(above, -middle.above - gap - above.below),
    placed(middle, 0),
    placed(below, middle.below + gap + below.above),
  );
}

export const fraction = ([above = [], below = []]: Letter[][]) =>
  drawn((size) => {
    const [over, under] = [rowOf(above, size), rowOf(below, size)];
    const width = Math.max(over.width, under.width) + 0.12 * size;
    const line = signRow('/', size, `M0 0H${width}`, { width });
    return padded(joined([stacked(0.12 * size, line, over, under), 0, -axis * size]), 0.06 * size);
  });

const arc = (width: number, u: number) => `M0 ${u}Q${width / 2} ${-2 * u} ${width} ${u}`;

/** Signs that get as wide as what belongs to them; `u` is a small length. */
const wideSigns: Record<string, (width: number, u: number) => string> = {
  '=': (width, u) => `M0 ${-u}H${width}M0 ${u}H${width}`,
  '→': (width, u) => `M0 0H${width}M${width - 2 * u} ${-u}L${width} 0L${width - 2 * u} ${u}`,
  '⇌': (width, u) => `M0 ${-u}H${width}L${width - 2 * u} ${-2 * u}M${width} ${u}H0L${2 * u} ${2 * u}`,
  '‾': (width) => `M0 0H${width}`,
  '⌢': arc,
  '^': (width, u) => (width > 10 * u ? arc(width, u) : `M${width / 2 - u} ${u}L${width / 2} 0L${width / 2 + u} ${u}`),
  '˙': (width, u) => `M${width / 2} ${-u / 2}V${u / 2}M${width / 2 + 2} ${-u / 2}V${u / 2}`,
};
const alike: Record<string, string> = { '⟶': '→', '\u20d7': '→', ˉ: '‾' };

function wideSign(letters: Letter[], width: number, size: number): Row | undefined {
  const sign = plain(letters).trim();
  const u = 0.09 * size;
  const path = ownEntry(wideSigns, ownEntry(alike, sign) ?? sign)?.(width, u);
  return path ? signRow(sign, size, path, { width, above: 1.5 * u, below: 1.5 * u }) : undefined;
}

/** The conditions of a reaction at its long sign, limits, and lines or arrows over letters. */
export const aboveAndBelow = (base: Letter[], below: Letter[], above: Letter[]) =>
  drawn((size) => {
    const gap = 0.08 * size;
    const [high, low] = [above, below].map((letters) => rowOf(letters, smaller * size)) as [Row, Row];
    const sign = wideSign(base, Math.max(size, high.width, low.width) + 0.8 * size, size);
    if (sign) return padded(joined([stacked(gap, sign, high, low), 0, -axis * size]), 0.2 * size);
    const middle = rowOf(base, size);
    const [over, under] = [above, below].map((letters) => wideSign(letters, middle.width, size));
    return stacked(gap, middle, over ? { ...over, texts: [] } : high, under ? { ...under, texts: [] } : low);
  });

/** Whether it fits into a line of text as it is. */
const isLow = (letters: Letter[]) => rowOf(letters, 1).above < 1;

/** Characters that stand off the line by themselves, by those that they are read as. */
const offTheLine = (forms: string) => new Map([...forms].map((form) => [form.normalize('NFKC'), form]));
const lowered = offTheLine('₀₁₂₃₄₅₆₇₈₉₊₋ₙᵢ');
const raised = offTheLine('⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻ⁿ°*′').set('-', '⁻').set('∘', '°');

function inForms(letters: Letter[], forms: Map<string, string>): Letter[] | undefined {
  const found = letters.map(({ character }) => forms.get(character));
  return found.includes(undefined) ? undefined : lettersOf(found.join(''));
}

/** With an index and a power. */
export function withIndices(base: Letter[], ...offLine: [index: Letter[], power: Letter[]]): Letter[] {
  const [index, power] = offLine.map((letters) => letters.filter(({ character }) => character.trim()));
  const [low, high] = [inForms(index!, lowered), inForms(power!, raised)];
  const hasOne = index!.length === 0 || power!.length === 0;
  if (hasOne && low && high && isLow(base)) return [...base, ...low, ...high];
  const draw = (size: number) => {
    const { above, below } = rowOf(base, size);
    const [lower, higher] = [Math.max(0.16 * size, below), Math.min(-0.38 * size, 0.4 * size - above)];
    return joined([rowOf(index!, smaller * size), 0, lower], [rowOf(power!, smaller * size), 0, higher]);
  };
  // Counts as an accent, so that no line begins with it.
  return [...base, ...drawn(draw, '\u034f')];
}

export const root = (content: Letter[], degree: Letter[] = []) =>
  drawn((size) => {
    const inner = rowOf(content, size);
    const small = rowOf(degree, 0.5 * size);
    const above = inner.above + 0.08 * size;
    const start = Math.max(0, small.width - 0.2 * size);
    const end = start + 0.5 * size;
    const width = end + inner.width + 0.1 * size;
    const hook = `M${start} ${-0.3 * size}L${start + 0.12 * size} ${-0.36 * size}L${start + 0.28 * size} ${inner.below}`;
    return joined(
      [small, 0, -0.45 * size],
      [signRow('√', size, `${hook}L${end} ${-above}H${width}`, { width, above, below: inner.below }), 0, 0],
      [inner, end + 0.03 * size, 0],
    );
  });

/** Brackets that are as high as what they hold; `u` is how wide they are. */
const brackets: Record<string, (top: number, middle: number, foot: number, u: number) => string> = {
  '(': (top, middle, foot, u) => `M${u} ${top}Q${-u} ${middle} ${u} ${foot}`,
  ')': (top, middle, foot, u) => `M0 ${top}Q${2 * u} ${middle} 0 ${foot}`,
  '[': (top, _, foot, u) => `M${u} ${top}H0V${foot}H${u}`,
  ']': (top, _, foot, u) => `M0 ${top}H${u}V${foot}H0`,
  '{': (top, middle, foot, u) =>
    `M${u} ${top}Q0 ${top} ${u / 2} ${middle - u}L0 ${middle}L${u / 2} ${middle + u}Q0 ${foot} ${u} ${foot}`,
  '∣': (top, _, foot, u) => `M${u / 2} ${top}V${foot}`,
};

/** Parts of which the first and the last may be brackets around the others. */
export function bracketed(parts: Letter[][]): Letter[] {
  const [open = '', close = ''] = [parts[0], parts.at(-1)].map((part) => plain(part ?? []).trim());
  const isClosed = ownEntry(brackets, close) !== undefined;
  const content = parts.slice(1, isClosed ? -1 : undefined).flat();
  const isPair = ownEntry(brackets, open) && (isClosed || open === '{') && !/^[^([{]*[)\]}]/.test(plain(content));
  if (!isPair || isLow(content)) return parts.flat();
  return drawn((size) => {
    const inner = rowOf(content, size);
    const { above, below } = inner;
    const width = 0.2 * size;
    const bracket = (sign: string) =>
      signRow(sign, size, brackets[sign]!(-above, (below - above) / 2, below, width), { width });
    return sideBySide([bracket(open), inner, ...(isClosed ? [bracket(close)] : [])], 0.08 * size);
  });
}

/** Equations below each other, and matrices. */
export const grid = (rows: Letter[][][]) =>
  drawn((size) => {
    const cells = rows.map((row) => row.map((cell) => rowOf(cell, size)));
    const widthOfColumn = (column: number) => Math.max(...cells.map((row) => row[column]?.width ?? 0));
    let height = 0;
    const lines = cells.map((row): [Row, number, number] => {
      const line = sideBySide(
        row.map((cell, column) => ({ ...cell, width: widthOfColumn(column) })),
        0.3 * size,
      );
      const y = height + line.above;
      height = y + line.below + 0.15 * size;
      return [line, 0, y];
    });
    return joined([joined(...lines), 0, -height / 2 - axis * size]);
  });

/** Signs between two terms stand apart from them; that of a single number doesn't. */
const isBetween = /^[=<>≤≥⩽⩾≠≈≡+×÷−±∓→⇌]$/;
const endsTerm = /[^=<>≤≥⩽⩾≠≈≡+×÷−±∓→⇌([{∣,，\s]$/u;

export const spaced = (parts: Letter[][]) =>
  parts.map((part, place) =>
    isBetween.test(plain(part)) && endsTerm.test(plain(parts[place - 1] ?? []))
      ? [...lettersOf(' '), ...part, ...lettersOf(' ')]
      : part,
  );
