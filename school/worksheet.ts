/** A printed exercise sheet, drawn as it comes out of the printer. */

export interface Exercise {
  /**
   * Plain text without its number: drawSheet counts the exercises and escapes the text.
   */
  text: string;
  /** Choices of a multiple-choice question. */
  choices?: string[];
  /** A drawing in a field of 520 by 400 pixels, at the right of the text. */
  figure?: string;
  /** Lines left for the answer. */
  lines?: number;
}

export interface Sheet {
  title: string;
  organ: string;
  /**
   * These two only fill the footer. drawSheet draws one page and never starts another, so the
   * caller chooses what fits.
   */
  page: number;
  pages: number;
  sections: { title: string; exercises: Exercise[] }[];
}

/** 300 dots an inch on A4. */
export const pageWidth = 2480;
export const pageHeight = 3508;

const margin = 220;
const size = 50;
const leading = 84;
const figureWidth = 520;

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };
/**
 * One pass replaces all three characters, so the & of a new &lt; isn't escaped again. Quotes can
 * stay, because the result goes between tags and not into an attribute.
 */
const escapeText = (text: string) => text.replace(/[&<>]/g, (character) => escapes[character]!);

const text = (x: number, y: number, content: string, style = '') =>
  `<text x="${x}" y="${y}" ${style}>${escapeText(content)}</text>`;

/** Breaks a text where the line is full: a Chinese character is as wide as high, others about half as wide. */
function wrap(content: string, width: number): string[] {
  // Starting with one empty line means that an empty text still takes up a line.
  const lines = [''];
  let used = 0;
  for (const character of content) {
    const advance = character.charCodeAt(0) > 255 ? size : size * 0.56;
    // At 50 dots a Chinese character, the full width of 2040 holds exactly 40, and the 41st opens
    // a new line. Others advance by 28. A break may fall inside a word.
    if (used + advance > width) {
      lines.push('');
      used = 0;
    }
    lines[lines.length - 1] += character;
    used += advance;
  }
  return lines;
}

const rule = (y: number, x = margin) =>
  `<line x1="${x}" y1="${y}" x2="${pageWidth - margin}" y2="${y}" stroke="#b9c0c8" stroke-width="3"/>`;

export function drawSheet({ title, organ, page, pages, sections }: Sheet): string {
  const parts = [text(pageWidth / 2, 300, title, 'font-size="84" font-weight="bold" text-anchor="middle"')];
  const fields = ['班级', '姓名', '学号', '得分'].map((name) => `${name}：____________`).join('   ');
  parts.push(text(pageWidth / 2, 410, fields, 'text-anchor="middle"'), rule(460));
  // y is the baseline of the next line, and each part drawn below moves it down by its own height.
  let y = 580;
  let number = 0;
  for (const section of sections) {
    parts.push(text(margin, y, section.title, 'font-size="56" font-weight="bold"'));
    y += 100;
    for (const { text: content, choices = [], figure, lines = 0 } of section.exercises) {
      // A figure narrows the text from 2040 to 1480 dots, its own 520 and a gap of 40.
      const width = pageWidth - 2 * margin - (figure ? figureWidth + 40 : 0);
      const top = y;
      // The count goes on across sections, and the number is wrapped with the text because it
      // takes up width too.
      for (const line of wrap(`${++number}. ${content}`, width)) {
        parts.push(text(margin, y, line));
        y += leading;
      }
      // Choices fill two columns row by row: C has index 2, so it starts the second row on the
      // left.
      choices.forEach((choice, index) => {
        const column = margin + 60 + (index % 2) * (width / 2);
        parts.push(text(column, y + Math.floor(index / 2) * leading, `${'ABCD'[index]}. ${choice}`));
      });
      // Three choices take two rows, hence the rounding up.
      y += Math.ceil(choices.length / 2) * leading;
      for (let line = 0; line < lines; line++, y += 110) parts.push(rule(y + 30, margin + 60));
      if (figure) {
        // The figure goes in unescaped because it is markup itself. It starts 40 above the first
        // baseline, level with the top of the text.
        parts.push(`<g transform="translate(${pageWidth - margin - figureWidth} ${top - 40})">${figure}</g>`);
        // A drawing 400 high ends at top + 360, so 420 leaves some space below it. Text that
        // already reaches further down keeps its place.
        y = Math.max(y, top + 420);
      }
      y += 40;
    }
    y += 30;
  }
  const footer = `${organ}   第 ${page} 页  共 ${pages} 页`;
  parts.push(text(pageWidth / 2, pageHeight - 140, footer, 'font-size="40" fill="#667" text-anchor="middle"'));
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${pageWidth}" height="${pageHeight}" ` +
    `viewBox="0 0 ${pageWidth} ${pageHeight}" font-size="${size}" fill="#1d2433" ` +
    `font-family="'Noto Serif CJK SC','Noto Sans CJK SC','Songti SC',SimSun,serif">` +
    `<rect width="100%" height="100%" fill="#fff"/>${parts.join('')}</svg>`
  );
}
