import katex from 'katex';
import { htmlOf, parseHtml, type HtmlElement, type HtmlNode } from '@/domain/text/html';
import { bitmapAt } from './bitmap';
import { figureAt, type Figure } from './figure';
import { widthOf } from './fonts';
import { aboveAndBelow, bracketed, fraction, grid, root, spaced, withIndices } from './formula';
import { cut, lettersOf, plain, trimmed, type Letter } from './letters';
import type { Bitmap } from './sheet';

export interface TableCell {
  lines: Letter[][];
  /** How many columns and rows it takes. */
  across: number;
  down: number;
}

export interface PrintedTable {
  rows: TableCell[][];
}

export type Paragraph = Letter[] | Figure | Bitmap | PrintedTable;

/** A picture or table among the letters becomes a paragraph of its own. */
interface Inserted extends Letter {
  paragraph?: Paragraph;
}

/** Word processors write formulas in letters of their own. */
const formulaLetters = /[\u{1d400}-\u{1d7ff}]/gu;

/** What KaTeX makes of a formula: its empty room as letters, and a sign that is pieced together as one. */
const mathOf = (formula: string) =>
  katex
    .renderToString(formula, { output: 'mathml', throwOnError: false, strict: false, maxSize: 30 })
    .replace(/(<mo>=<\/mo><mtext>.\u2063<\/mtext>)+(?=<mo>=)/g, '')
    .replace(/<mspace width="([\d.]+)em"\/?>/g, (_, width) => `<mtext>${'\u3000'.repeat(Math.round(width))}</mtext>`);

/** A fraction that is one character is as large as any other. */
const lettersIn = (text: string): Letter[] =>
  lettersOf(
    text
      .replace(/.\u2063/g, '')
      .replace(/[\n\r\t\ufffc]+|[\u00a0\u2061]/g, ' ')
      .replace(formulaLetters, (letter) => letter.normalize('NFKC')),
  ).flatMap((letter) =>
    /[¼-¾⅐-⅞]/.test(letter.character)
      ? fraction(letter.character.normalize('NFKC').split('\u2044').map(lettersOf))
      : letter,
  );

/** How the parts of an element are put together, where not just beside each other. */
const arrangements: Record<string, (parts: Letter[][]) => Letter[]> = {
  sup: (parts) => withIndices([], [], parts.flat()),
  sub: (parts) => withIndices([], parts.flat(), []),
  msup: ([base = [], power = []]) => withIndices(trimmed(base), [], power),
  msub: ([base = [], index = []]) => withIndices(trimmed(base), index, []),
  msubsup: ([base = [], index = [], power = []]) => withIndices(trimmed(base), index, power),
  mfrac: fraction,
  mover: ([base = [], above = []]) => aboveAndBelow(base, [], above),
  munder: ([base = [], below = []]) => (plain(below) === '‾' ? underlined(base) : aboveAndBelow(base, below, [])),
  munderover: ([base = [], below = [], above = []]) => aboveAndBelow(base, below, above),
  mrow: (parts) => withRoom(bracketed(spaced(parts))),
  msqrt: (parts) => root(parts.flat()),
  mroot: ([base = [], degree]) => root(base, degree),
  td: (parts) => [...parts.flat(), ...lettersOf('\u3000')],
  th: (parts) => [...parts.flat(), ...lettersOf('\u3000')],
};
const onOwnLines = /^(p|div|br|hr|center|blockquote|pre|h\d|li|dt|dd|caption|tr)$/;

/** Of a list, by its type. */
const numbering: Record<string, string> = {
  A: 'ABCDEFGHIJKLMNOPQRSTUVWXYZ',
  a: 'abcdefghijklmnopqrstuvwxyz',
  I: 'ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩⅪⅫ',
  i: 'ⅰⅱⅲⅳⅴⅵⅶⅷⅸⅹⅺⅻ',
};

const isUnderlined = ({ name, attributes: { style = '' } }: HtmlElement) =>
  /^(u|ins)$/.test(name) || /text-decoration:[^;]*underline/.test(style);

const isBold = ({ name, attributes: { style = '' } }: HtmlElement) =>
  /^(b|strong|th|h\d)$/.test(name) || /font-weight:\s*(bold|[6-9]00)/.test(style);

/** Underlined room is a blank to write in, as wide as it was made. */
function underlined(letters: Letter[]): Letter[] {
  const text = plain(letters);
  const width = text.replaceAll('\u3000', '  ').length;
  if (text.trim() || width < 2) return letters.map((letter) => ({ ...letter, isUnderlined: true }));
  return lettersOf('_'.repeat(Math.max(4, width)));
}

const isElement = (node: HtmlNode): node is HtmlElement => typeof node !== 'string' && 'children' in node;

const rowsOf = (nodes: HtmlNode[]): HtmlElement[] =>
  nodes.filter(isElement).flatMap((node) => {
    if (node.name === 'tr') return node;
    return /^t(head|body|foot)$/.test(node.name) ? rowsOf(node.children) : [];
  });

/** Also between brackets there is room for two characters at least. */
const withRoom = (line: Letter[]) =>
  cut(line, /[（(]\s+(?=[）)])|./gsu).flatMap((piece) =>
    piece.length > 1 && widthOf(plain(piece), 1) < 3 ? [piece[0]!, ...lettersOf('\u3000\u3000')] : piece,
  );

function linesOf(letters: Letter[]): Letter[][] {
  const lines: Letter[][] = [[]];
  for (const letter of letters) {
    if (letter.character === '\n') lines.push([]);
    else lines.at(-1)!.push(letter);
  }
  return lines.map((line) => withRoom(trimmed(line))).filter((line) => line.length > 0);
}

/** What a question's HTML comes to on paper: lines of text, tables and pictures. */
export function paragraphsOf(html: string): Paragraph[] {
  function cellOf({ attributes: { colspan, rowspan }, children }: HtmlElement): TableCell {
    return { lines: linesOf(children.flatMap(textOf)), across: Number(colspan) || 1, down: Number(rowspan) || 1 };
  }

  const inserted = (paragraph: Paragraph): Inserted[] => [{ character: '\ufffc', paragraph }];

  function textOf(node: HtmlNode): Inserted[] {
    if (typeof node === 'string') return lettersIn(node);
    if ('formula' in node) return parseHtml(mathOf(node.formula)).flatMap(textOf);
    const { name, attributes, children } = node;
    if (name === 'img') {
      const picture = figureAt(attributes.src ?? '') ?? bitmapAt(attributes.src ?? '');
      return picture ? inserted(picture) : lettersOf('［图片］');
    }
    // A table that holds pictures, or another, only arranges them.
    if (name === 'table' && !/<img|.<table/s.test(htmlOf([node]))) {
      const captions = children.filter((child) => isElement(child) && child.name === 'caption');
      const rows = rowsOf(children).map((row) => row.children.filter(isElement).map(cellOf));
      return [...captions.flatMap(textOf), ...inserted({ rows: rows.filter((row) => row.length > 0) })];
    }
    if (name === 'mtable')
      return grid(children.filter(isElement).map((row) => row.children.filter(isElement).map(textOf)));
    const isSpaceBetweenTags = (child: HtmlNode) =>
      /^m(?!text)/.test(name) && typeof child === 'string' && !child.trim();
    const parts = children.filter((child) => !isSpaceBetweenTags(child)).map(textOf);
    if (name === 'ol' || name === 'ul')
      return parts
        .map(trimmed)
        .filter((part) => part.length > 0)
        .flatMap((part, place) => {
          const number = place + Number(attributes.start ?? 1);
          const sign = name === 'ul' ? '•' : `${numbering[attributes.type ?? '']?.[number - 1] ?? number}.`;
          return [...lettersOf(`\n${sign} `), ...part, ...lettersOf('\n')];
        });
    // Some editors lower a picture to the middle of its line.
    const isLoweredPicture = /^su[bp]$/.test(name) && parts.flat().some(({ paragraph }) => paragraph);
    let text = (!isLoweredPicture && arrangements[name]?.(parts)) || parts.flat();
    if (isUnderlined(node)) text = underlined(text);
    if (isBold(node)) text = text.map((letter) => ({ ...letter, isBold: true }));
    return onOwnLines.test(name) ? [...lettersOf('\n'), ...text, ...lettersOf('\n')] : text;
  }

  const [ownLine] = lettersOf('\n');
  const letters = parseHtml(html)
    .flatMap(textOf)
    .flatMap((letter) => (letter.paragraph ? [ownLine!, letter, ownLine!] : letter));
  return linesOf(letters).map((line): Paragraph => (line[0] as Inserted).paragraph ?? line);
}
