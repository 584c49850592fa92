import katex from 'katex';
import { parseHtml, type HtmlNode } from '@/domain/text/html';
import { bitmapAt } from './bitmap';
import { figureAt, type Figure } from './figure';
import type { Bitmap } from './sheet';

type Paragraph = string | Figure | Bitmap;

const digits = '0123456789-';
export const raisedDigits = '⁰¹²³⁴⁵⁶⁷⁸⁹⁻';
export const loweredDigits = '₀₁₂₃₄₅₆₇₈₉₋';

/** The ordinary character for a raised or lowered one. */
export const plainDigit = (small: string) =>
  digits[Math.max(raisedDigits.indexOf(small), loweredDigits.indexOf(small))];

const grouped = (text: string) => (/^√?[\w.]+$|^.$/.test(text) ? text : `(${text})`);
const offTheLine = (small: string, sign: string) => (text: string) =>
  /^[\d-]+$/.test(text) ? text.replace(/./g, (digit) => small[digits.indexOf(digit)]!) : sign + grouped(text);
const raised = offTheLine(raisedDigits, '^');
const lowered = offTheLine(loweredDigits, '_');

/** Else a half of x would read as one over 2x. */
const isFractionBefore = (text: string, next = '') => /.\/./.test(text) && /^[\p{L}\d(√]/u.test(next);

/** How what stands above and below each other is written in one line. */
const inOneLine: Record<string, (parts: string[]) => string> = {
  sup: (parts) => raised(parts.join('')),
  sub: (parts) => lowered(parts.join('')),
  msup: ([base, power = '']) => base + (power === '∘' ? '°' : raised(power)),
  msub: ([base, index = '']) => base + lowered(index),
  msubsup: ([base, index = '', power = '']) => base + lowered(index) + raised(power),
  mfrac: (parts) => parts.map(grouped).join('/'),
  mrow: (parts) => parts.map((part, place) => (isFractionBefore(part, parts[place + 1]) ? `(${part})` : part)).join(''),
  msqrt: (parts) => `√${grouped(parts.join(''))}`,
  mroot: ([base = '', degree = '']) => `${raised(degree)}√${grouped(base)}`,
  mo: ([sign = '']) => (/[=<>≤≥≠+×]/.test(sign) ? ` ${sign} ` : sign.replace('−', '-').replace('\u2061', ' ')),
  mtr: (cells) => `${cells.join(' ')}；`,
  td: (parts) => `${parts.join('')}\u3000`,
  th: (parts) => `${parts.join('')}\u3000`,
};
const onOwnLines = /^(p|div|br|hr|center|blockquote|pre|h\d|li|dt|dd|caption|tr)$/;

/** What a question's HTML comes to on paper: lines of text, with formulas written in one line, and pictures. */
export function paragraphsOf(html: string): Paragraph[] {
  const pictures: Paragraph[] = [];
  const pictureMark = '\ufffc';

  function textOf(node: HtmlNode): string {
    if (typeof node === 'string') return node.replace(/[\n\r\t\ufffc]+/g, ' ').replaceAll('\u00a0', ' ');
    if ('formula' in node) {
      const math = katex.renderToString(node.formula, { output: 'mathml', throwOnError: false, strict: false });
      return parseHtml(math).map(textOf).join('');
    }
    const { name, attributes, children } = node;
    if (name === 'img') {
      const picture = figureAt(attributes.src ?? '') ?? bitmapAt(attributes.src ?? '');
      if (!picture) return '［图片］';
      pictures.push(picture);
      return `\n${pictureMark}\n`;
    }
    const isSpaceBetweenTags = (child: HtmlNode) => name.startsWith('m') && typeof child === 'string' && !child.trim();
    const parts = children.filter((child) => !isSpaceBetweenTags(child)).map(textOf);
    const text = inOneLine[name]?.(parts) ?? parts.join('');
    return onOwnLines.test(name) ? `\n${text}\n` : text;
  }

  return parseHtml(html)
    .map(textOf)
    .join('')
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .map((line) => (line === pictureMark ? pictures.shift()! : line));
}
