/*
 * Turns the lines of a document into headings and questions. The chosen numbering styles are made
 * into two finders, one for headings and one for questions; a line that either accepts opens an
 * item, and the lines after it are gathered there until the next opens. Only then is each item's
 * text joined and, for a question, its type judged from the options and blanks in it.
 */
import { answerOptions } from '@/config/constants';
import type { Numbering } from '@/domain/editing/numberingStyles';
import { escapeText } from '@/domain/text/html';
import { QbType } from '@/domain/works/questionTypes';

const china = '([一二三四五六七八九十]+)';
const open = '[(（]\\s*';
const close = '\\s*[)）]';
const point = '\\s*[、.．]';

/** Each pattern stands for the codes beside it. */
type Styles = [codes: string, pattern: string][];

/**
 * The group catches the numeral alone, so that "二." and "二、" both give the number "二、".
 */
const headingStyles: Styles = [
  ['china', china + point],
  ['braceChinaBrace bracketChinaBracket', open + china + close],
  ['chinaBrace chinaBracket', china + close],
  ['other', `([Ⅰ-Ⅻ]|[IVX]+(?=${point}))(?:${point})?`],
];
/**
 * Without a group the number stays as printed. A point before a digit does not count, so "3.5"
 * begins no question.
 */
const questionStyles: Styles = [
  ['number', '\\d+\\s*(?:、|[.．](?!\\d))'],
  ['braceNumberBrace bracketNumberBracket', `${open}\\d+${close}`],
  ['numberFBrace numberFBracket', `\\d+${close}`],
  ['numberBrace numberBracket', `\\d+[、.．]?(?=\\s*${open})`],
  ['bracketBracketNumber braceBraceNumber', `${open}${close}\\s*\\d+[、.．]?`],
  ['other', '[①-⑳]'],
];

/** Gives the function that finds the number with which a line begins. */
function numberFinder(styles: Styles, codes = '', prefixes = '') {
  const chosen = String(codes).split(',');
  const patterns = styles
    .filter(([names]) => names.split(' ').some((name) => chosen.includes(name)))
    .map(([, pattern]) => new RegExp(`^${pattern}`));
  // Longest first, or "例" would take a line that begins with "例题".
  const own = String(prefixes)
    .split(/[,，]/)
    .map((prefix) => prefix.trim())
    .sort((a, b) => b.length - a.length);
  return (line: string) => {
    const prefix = own.find((one) => one && line.startsWith(one));
    // A prefix wins over the patterns and is itself the number.
    const [mark, numeral] = prefix ? [prefix] : (patterns.map((one) => one.exec(line)).find(Boolean) ?? []);
    return mark ? { number: numeral ? `${numeral}、` : mark, rest: line.slice(mark.length).trim() } : undefined;
  };
}

function typeOf(text: string) {
  // The count stops at the first letter missing: with the first four marked and the fifth not, it
  // is 4. The lookbehind passes over a letter that ends a word.
  const missing = answerOptions.findIndex((letter) => !new RegExp(`(?<![A-Za-z])${letter}[.．、]`).test(text));
  const optionCount = Math.min(missing < 0 ? Infinity : missing, 7);
  if (optionCount >= 2) return { qbTypeId: String(QbType.single), optionCount };
  return { qbTypeId: String(/[_＿]{2}/.test(text) ? QbType.fillIn : QbType.worked), optionCount: 0 };
}

/** A PDF printed by a browser may have the radical "⼀" for "一", which looks the same. */
const withoutRadicals = (text: string) => text.replace(/[\u2e80-\u2fdf]/g, (radical) => radical.normalize('NFKC'));

/** A line that begins in a chosen style starts a heading or a question, and the others continue it. */
export function recognise(lines: string[], numbering: Numbering) {
  const headingIn = numberFinder(headingStyles, numbering.titleUseTypes, numbering.specialTitleUsePrefixs);
  const questionIn = numberFinder(questionStyles, numbering.topicContentUseTypes, numbering.specialtopicUsePrefixs);
  const items: { isTitle: number; questionNumber: string; texts: string[] }[] = [];
  for (const line of lines.map(withoutRadicals)) {
    const heading = headingIn(line);
    const start = heading ?? questionIn(line);
    // Lines before the first item are dropped.
    if (start) items.push({ isTitle: heading ? 0 : 1, questionNumber: start.number, texts: [start.rest] });
    else items.at(-1)?.texts.push(line);
  }
  return items.map(({ texts, ...item }) => {
    const text = texts.join(' ').trim();
    if (item.isTitle === 0) return { ...item, topicContent: text, discernQuestionContent: text };
    // Escaped before joining, so that the breaks stay markup.
    const html = texts.filter(Boolean).map(escapeText).join('<br>');
    return { ...item, ...typeOf(text), topicContent: html, showQbtContent: html, answerContent: '', score: 1 };
  });
}
