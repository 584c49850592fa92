/** A printed exercise sheet: where everything stands on an A4 page of 300 dots an inch. */

export const paper = { paperType: 'Paper_A4P', paperTypeInt: 5 };

export interface Figure {
  /** In a field of 520 by 400 pixels. */
  path: string;
  labels: [x: number, y: number, text: string][];
}

export interface Exercise {
  text: string;
  /** Choices of a multiple-choice question. */
  choices?: string[];
  /** Stands at the right of the text. */
  figure?: Figure;
  /** Lines left for the answer. */
  lines?: number;
}

export interface Sheet {
  title: string;
  organ: string;
  page: number;
  pages: number;
  /** Number of the page's first exercise. */
  firstNumber: number;
  sections: { title: string; exercises: Exercise[] }[];
}

export interface PlacedText {
  text: string;
  x: number;
  /** Of the line on which the characters stand. */
  y: number;
  size: number;
  isBold?: boolean;
  /** `x` is the middle of the text. */
  isCentred?: boolean;
}

interface PlacedPath {
  path: string;
  x: number;
  y: number;
  /** Of the paper's ruling, in place of a drawing's lines. */
  isRule?: boolean;
}

export const pageWidth = 2480;
export const pageHeight = 3508;

const margin = 220;
const size = 50;
const leading = 84;
/** From one line for an answer to the next. */
export const ruling = 110;
const figureWidth = 520;
const figureHeight = 400;

const isWide = (character: string) => character.charCodeAt(0) > 0x2000;
/** A Chinese character is as wide as high, others about half as wide. */
export const widthOf = (text: string, ofSize: number) =>
  [...text].reduce((width, character) => width + (isWide(character) ? ofSize : ofSize / 2), 0);

/** Never begin a line. */
const closing = '，。、；：？！）”’)';

function wrap(text: string, width: number): string[] {
  const lines = [''];
  for (const character of text) {
    const line = lines.at(-1)!;
    if (widthOf(line + character, size) > width && !closing.includes(character)) lines.push(character);
    else lines[lines.length - 1] = line + character;
  }
  return lines;
}

export function layOut({ title, organ, page, pages, firstNumber, sections }: Sheet) {
  const texts: PlacedText[] = [];
  const paths: PlacedPath[] = [];
  const write = (text: string, x: number, y: number, look: Partial<PlacedText> = {}) =>
    texts.push({ text, x, y, size, ...look });
  const rule = (x: number, y: number) => paths.push({ path: `M0 0H${pageWidth - margin - x}`, x, y, isRule: true });

  write(title, pageWidth / 2, 300, { size: 84, isBold: true, isCentred: true });
  const fields = ['班级', '姓名', '学号', '得分'].map((name) => `${name}：____________`).join('  ');
  write(fields, pageWidth / 2, 410, { isCentred: true });
  rule(margin, 460);

  let y = 580;
  let number = firstNumber;
  for (const section of sections) {
    write(section.title, margin, y, { size: 56, isBold: true });
    y += 100;
    for (const { text, choices = [], figure, lines = 0 } of section.exercises) {
      const top = y;
      const width = pageWidth - 2 * margin - (figure ? figureWidth + 40 : 0);
      for (const line of wrap(`${number++}. ${text}`, width)) {
        write(line, margin, y);
        y += leading;
      }
      choices.forEach((choice, index) => {
        const column = margin + 60 + (index % 2) * (width / 2);
        write(`${'ABCD'[index]}. ${choice}`, column, y + Math.floor(index / 2) * leading);
      });
      y += Math.ceil(choices.length / 2) * leading;
      if (figure) {
        const [left, above] = [pageWidth - margin - figureWidth, top - 40];
        paths.push({ path: figure.path, x: left, y: above });
        for (const [labelX, labelY, label] of figure.labels) write(label, left + labelX, above + labelY);
        y = Math.max(y, above + figureHeight + 60);
      }
      for (let line = 0; line < lines; line++) rule(margin + 60, y + 30 + line * ruling);
      y += lines * ruling + 40;
    }
    y += 30;
  }
  write(`${organ}  第${page}页  共${pages}页`, pageWidth / 2, pageHeight - 140, { size: 40, isCentred: true });
  return { texts, paths };
}
