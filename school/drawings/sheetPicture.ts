import { escapeText } from '@/domain/text/html';
import { layOut, pageHeight, pageWidth, type Sheet } from './worksheet';

/** The page as a picture, in the pixels that the pen's coordinates count in. */
export function drawSheet(sheet: Sheet): string {
  const { texts, paths } = layOut(sheet);
  const words = texts.map(({ text, x, y, size, isBold, isCentred }) => {
    const look = `font-size="${size}"${isBold ? ' font-weight="bold"' : ''}${isCentred ? ' text-anchor="middle"' : ''}`;
    return `<text x="${x}" y="${y}" ${look}>${escapeText(text)}</text>`;
  });
  const lines = paths.map(({ path, x, y, isRule }) => {
    const look = isRule ? 'stroke="#b9c0c8" stroke-width="3"' : 'stroke="#1d2433" stroke-width="5"';
    return `<path d="${path}" transform="translate(${x} ${y})" fill="none" ${look}/>`;
  });
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${pageWidth}" height="${pageHeight}" ` +
    `viewBox="0 0 ${pageWidth} ${pageHeight}" fill="#1d2433" xml:space="preserve" ` +
    `font-family="'Noto Serif CJK SC','Noto Sans CJK SC','Songti SC',SimSun,serif">` +
    `<rect width="100%" height="100%" fill="#fff"/>${lines.join('')}${words.join('')}</svg>`
  );
}
