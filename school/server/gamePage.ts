/*
 * Draws the answers of a game run as an SVG page, in two columns that fill row by row.
 */
import { escapeText } from '@/domain/text/html';
import type { GameAnswer, GameRun } from '../records/games';

const width = 840;
const height = 1188;

function drawAnswer({ question = '', userAnswer, correct, isLate }: GameAnswer, place: number) {
  // Even places stand left and odd ones right, and each pair moves down by 92. Place 3 gets x 450
  // and y 322.
  const x = 90 + (place % 2) * 360;
  const y = 230 + Math.floor(place / 2) * 92;
  // The text's `y` is its baseline, so the frame has to start above it.
  const frame = `<rect x="${x - 20}" y="${y - 48}" width="320" height="72" rx="8" fill="none" stroke="#0096ff" stroke-width="3"/>`;
  // Only a `correct` of 0 is dark; a missing value is drawn red too.
  const answer = `<tspan font-style="italic" fill="${correct === 0 ? '#1d2433' : '#ff0400'}">${escapeText(userAnswer)}</tspan>`;
  return `${isLate ? frame : ''}<text x="${x}" y="${y}" font-size="36">${escapeText(question)} = ${answer}</text>`;
}

/** The marked page of a run on paper: wrong answers are red, late ones stand in a blue frame. */
export const drawGamePage = ({ pageName = '', answers = [] }: GameRun) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" ` +
  `font-family="'Noto Sans CJK SC','PingFang SC',sans-serif" fill="#1d2433">` +
  '<rect width="100%" height="100%" fill="#fff"/>' +
  `<text x="50%" y="110" font-size="44" font-weight="bold" text-anchor="middle">数趣坊 第${escapeText(pageName)}页</text>` +
  `${answers.map(drawAnswer).join('')}</svg>`;
