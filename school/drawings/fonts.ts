import { latinWidths } from './latinFont';

/** Of the font that viewers have; dashes and dots are those of Chinese texts. */
export const chinese = '[—…⌒⑴-⒛⺀-〿ぁ-ㆷ㈠-㈩㎎㎏㎜-㎞㎡㏄㐀-䶵一-龥︰-￥]';
const inChinese = new RegExp(chinese);
export const isChinese = (piece: string) => inChinese.test(piece);

/** What neither font has, and what looks like it. */
const missing = '⑪⑫⑬⑭⑮⑯⑰⑱⑲⑳⟂⫋';
const alike = '⑾⑿⒀⒁⒂⒃⒄⒅⒆⒇⊥⊊';

/** Of the rarest characters, a printer's mark shows that one is missing. */
const printed = (character: string) =>
  isChinese(character) || latinWidths.has(character) ? character : (alike[missing.indexOf(character)] ?? '〓');

/** Wider than the font has them: there must be room to write on them. */
const blankWidth = 0.55;
export const blankStretch = blankWidth / latinWidths.get('_')!;

const widthOfCharacter = (character: string) =>
  character === '_' ? blankWidth : isChinese(character) ? 1 : latinWidths.get(character)!;

/** Pictures and documents are both held to it, so that a blank is at one place in both. */
export const widthOf = (text: string, size: number) =>
  [...text].map(printed).reduce((width, each) => width + size * widthOfCharacter(each), 0);

const pieces = new RegExp(`(${chinese}+|_+)`);

/** Chinese characters, blanks, and what stands between them: each is printed in one font. */
export const piecesOf = (text: string) => [...text].map(printed).join('').split(pieces).filter(Boolean);
