import katex from 'katex';
import { htmlOf, parseHtml, type HtmlElement, type HtmlNode } from '@/domain/text/html';
import { bitmapAt } from './bitmap';
import { figureAt, type Figure } from './figure';
import { underline, type Bitmap } from './sheet';

export interface TableCell {
  lines: string[];
  /** How many columns and rows it takes. */
  across: number;
  down: number;
}

export interface PrintedTable {
  rows: TableCell[][];
}

type Paragraph = string | Figure | Bitmap | PrintedTable;

/** Stands in the text for a table or a picture. */
const otherMark = '\ufffc';

/** Word processors write formulas in letters of their own. */
const formulaLetters = /[\u{1d400}-\u{1d7ff}]/gu;

/** Of these each is clear without brackets: in a root or power, under the line of a fraction, and over it. */
const single = /^(?:[\d.]+|[A-Z]+|.)$/u;
const factor = /^√?(?:[\d.]+|[A-Z]+|.)[\p{No}\p{Lm}\p{Script=Han}]*$/u;
const product = /^[√\p{L}\p{N}.]+$/u;
const grouped = (text: string, clear = single) => (clear.test(text) ? text : `(${text})`);

/** Words, primes and marks of notes say by themselves that they stand off the line; others could be read as a factor. */
const isSign = new RegExp(`[\\p{Script=Han}′″‴‾⏟*※①-⑳[\\]〔〕${underline}${otherMark}]`, 'u');

/** In small characters where there are such, else behind a sign. */
function offTheLine(forms: string, sign: string) {
  const smallOf = new Map([...forms].map((form) => [form.normalize('NFKC'), form]));
  return (text: string) => {
    const characters = [...text.replace(/\s/g, '').replaceAll('-', '−')];
    const small = characters.map((character) => (isSign.test(character) ? character : smallOf.get(character)));
    return small.includes(undefined) ? sign + grouped(text) : small.join('');
  };
}
const raised = offTheLine('⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ᵃᵇᶜᵈᵉᶠᵍʰⁱʲᵏˡᵐⁿᵒᵖʳˢᵗᵘᵛʷˣʸᶻᴬᴮᴰᴱᴳᴴᴵᴶᴷᴸᴹᴺᴼᴾᴿᵀᵁⱽᵂ', '^');
const lowered = offTheLine('₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₐₑₕᵢⱼₖₗₘₙₒₚᵣₛₜᵤᵥₓ', '_');

const fraction = ([above = '', below = '']: string[]) =>
  /^\d+$/.test(above) && /^\d+$/.test(below)
    ? `${raised(above)}\u2044${lowered(below)}`
    : `${grouped(above, product)}/${grouped(below, factor)}`;

/** Else a half of x would read as one over 2x, and two times one over x as 21 over x. */
const isFractionBeside = (text: string, before = '', next = '') =>
  /.\/./.test(text) && ((/\d$/.test(before) && /^\d/.test(text)) || /^[\p{L}\d(√]/u.test(next));

/** What a reaction needs, as heat, stands at its sign and belongs to neither side. */
const reaction = ([sign = '', ...needed]: string[]) =>
  /^\s*[=→⇌]\s*$/.test(sign) && ` ${sign.trim()}(${needed.map((each) => each.trim()).join('，')}) `;

/** How what stands above and below each other is written in one line. */
const inOneLine: Record<string, (parts: string[]) => string> = {
  sup: (parts) => raised(parts.join('')),
  sub: (parts) => lowered(parts.join('')),
  msup: ([base = '', power = '']) => base.trimEnd() + (power === '∘' ? '°' : raised(power)),
  msub: ([base = '', index = '']) => base.trimEnd() + lowered(index),
  msubsup: ([base = '', index = '', power = '']) => base.trimEnd() + lowered(index) + raised(power),
  mfrac: fraction,
  mover: (parts) => reaction(parts) || parts.join(''),
  munder: (parts) => inOneLine.msub!(parts),
  munderover: (parts) => reaction(parts) || inOneLine.msubsup!(parts),
  mrow: (parts) =>
    parts
      .map((part, place) => (isFractionBeside(part, parts[place - 1], parts[place + 1]) ? `(${part})` : part))
      .join(''),
  msqrt: (parts) => `√${grouped(parts.join(''))}`,
  mroot: ([base = '', degree = '']) => `${raised(degree)}√${grouped(base)}`,
  mo: (parts) => {
    const sign = parts.join('');
    return /[=<>≤≥⩽⩾≠+×÷]/.test(sign) ? ` ${sign} ` : sign.replace('\u2061', ' ');
  },
  mtable: (rows) => rows.join('；'),
  mtr: (cells) => cells.join(' '),
  td: (parts) => `${parts.join('')}\u3000`,
  th: (parts) => `${parts.join('')}\u3000`,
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

/** Underlined room is a blank to write in, as wide as it was made. */
const underlined = (text: string) =>
  /^[ \u3000]{3,}$/.test(text)
    ? text.replaceAll('\u3000', '__').replaceAll(' ', '_')
    : text.replace(/[^\n\ufffc]/gu, `$&${underline}`);

const isElement = (node: HtmlNode): node is HtmlElement => typeof node !== 'string' && 'children' in node;

const rowsOf = (nodes: HtmlNode[]): HtmlElement[] =>
  nodes.filter(isElement).flatMap((node) => {
    if (node.name === 'tr') return node;
    return /^t(head|body|foot)$/.test(node.name) ? rowsOf(node.children) : [];
  });

const linesOf = (text: string) =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

/** What a question's HTML comes to on paper: lines of text, with formulas written in one line, tables and pictures. */
export function paragraphsOf(html: string): Paragraph[] {
  const others: Paragraph[] = [];

  function placeOf(other: Paragraph) {
    others.push(other);
    return otherMark;
  }

  function cellOf({ attributes: { colspan, rowspan }, children }: HtmlElement): TableCell {
    return { lines: linesOf(children.map(textOf).join('')), across: Number(colspan) || 1, down: Number(rowspan) || 1 };
  }

  function textOf(node: HtmlNode): string {
    if (typeof node === 'string')
      return node
        .replace(/[\n\r\t\ufffc]+/g, ' ')
        .replace(/[\u00a0\u0332]/g, (sign) => (sign === underline ? '' : ' '))
        .replace(formulaLetters, (letter) => letter.normalize('NFKC'));
    if ('formula' in node) {
      const math = katex.renderToString(node.formula, { output: 'mathml', throwOnError: false, strict: false });
      return parseHtml(math).map(textOf).join('');
    }
    const { name, attributes, children } = node;
    if (name === 'img') {
      const picture = figureAt(attributes.src ?? '') ?? bitmapAt(attributes.src ?? '');
      return picture ? placeOf(picture) : '［图片］';
    }
    // A table that holds pictures, or another, only arranges them.
    if (name === 'table' && !/<img|.<table/s.test(htmlOf([node]))) {
      const captions = children.filter((child) => isElement(child) && child.name === 'caption').map(textOf);
      const rows = rowsOf(children).map((row) => row.children.filter(isElement).map(cellOf));
      return captions.join('') + placeOf({ rows: rows.filter((row) => row.length > 0) });
    }
    const isSpaceBetweenTags = (child: HtmlNode) => name.startsWith('m') && typeof child === 'string' && !child.trim();
    const parts = children.filter((child) => !isSpaceBetweenTags(child)).map(textOf);
    if (name === 'ol' || name === 'ul')
      return parts
        .filter((part) => part.trim())
        .map((part, place) => {
          const number = place + Number(attributes.start ?? 1);
          const sign = name === 'ul' ? '•' : `${numbering[attributes.type ?? '']?.[number - 1] ?? number}.`;
          return `\n${sign} ${part.trim()}\n`;
        })
        .join('');
    const text = inOneLine[name]?.(parts) ?? parts.join('');
    if (isUnderlined(node)) return underlined(text.replaceAll(underline, ''));
    return onOwnLines.test(name) ? `\n${text}\n` : text;
  }

  const parts = parseHtml(html)
    .map(textOf)
    .join('')
    .split(/(\ufffc)/);
  return parts.flatMap((part) => (part === otherMark ? others.shift()! : linesOf(part)));
}
