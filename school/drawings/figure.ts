/*
 * Writes line drawings into a question's HTML as SVG images and reads them back into path and
 * labels. Both ways share the beginning of the address, so a picture in another form is not taken
 * for a figure.
 */
import { Parser } from 'htmlparser2';
import { escapeText } from '@/domain/text/html';

/** A line drawing that goes with a question. */
export interface Figure {
  path: string;
  labels: [x: number, y: number, text: string][];
}

/**
 * Units of the drawing; shown at 182 by 140, which is 0.35 of it both ways.
 */
export const figureSize = { width: 520, height: 400 };
const beginning = 'data:image/svg+xml;base64,';

/** As a picture in a question's HTML. */
export function figureHtml({ path, labels }: Figure): string {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${figureSize.width} ${figureSize.height}" ` +
    `width="182" height="140" font-size="50" font-family="serif" fill="#1d2433">` +
    `<path d="${path}" fill="none" stroke="#1d2433" stroke-width="5"/>` +
    `${labels.map(([x, y, text]) => `<text x="${x}" y="${y}">${escapeText(text)}</text>`).join('')}</svg>`;
  return `<img src="${beginning}${Buffer.from(svg).toString('base64')}" width="182" height="140" alt="图">`;
}

/** Reads such a picture again, since a PDF takes lines and no SVG. */
export function figureAt(address: string): Figure | undefined {
  if (!address.startsWith(beginning)) return undefined;
  const figure: Figure = { path: '', labels: [] };
  new Parser({
    onopentag(name, { d = '', x, y }) {
      // A path with any other command, such as Q, is left out whole; several that pass are joined
      // into one.
      if (name === 'path' && /^M[MLHVCAZahlv\d\s.-]+$/.test(d)) figure.path += d;
      if (name === 'text') figure.labels.push([Number(x) || 0, Number(y) || 0, '']);
    },
    ontext(text) {
      const label = figure.labels.at(-1);
      // The parser may hand over one text in several pieces, so each is added to the latest label.
      if (label) label[2] += text;
    },
  }).end(Buffer.from(address.slice(beginning.length), 'base64').toString());
  // Labels without a usable path don't make a figure.
  return figure.path ? figure : undefined;
}
