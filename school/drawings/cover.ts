/*
 * Draws a name in white on a coloured cover as SVG text, broken into lines and escaped.
 */
import { escapeText } from '@/domain/text/html';
import { lettersOf, plain } from './letters';
import { wrap } from './lines';

/** The cover of a teaching aid. */
export function drawCover(name: string, colour: string): string {
  // 162 is about the middle between the spine, 22 wide, and the right edge. Baselines follow at
  // 130, 192, 254.
  const lines = wrap(lettersOf(name), 230, 46).map(
    (line, place) => `<text x="162" y="${130 + place * 62}" font-size="46">${escapeText(plain(line))}</text>`,
  );
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="400" viewBox="0 0 300 400" fill="#fff" ` +
    `text-anchor="middle" font-weight="bold" font-family="sans-serif"><rect width="300" height="400" fill="${colour}"/>` +
    `<path d="M0 0H22V400H0ZM22 400V320Q160 250 300 330V400Z" opacity=".25"/>${lines.join('')}</svg>`
  );
}
