/*
 * Turns a sheet's texts, paths and pictures into one SVG string; its title and boxes are not used.
 * Each list becomes markup of its own, and the three are joined in painting order at the end.
 */
import { escapeText } from '@/domain/text/html';
import { isChinese, piecesOf, widthOf } from './fonts';
import { pageHeight, pageWidth, type Sheet } from './sheet';

/** The page as a picture, in the pixels that the pen's coordinates count in. */
export function drawSheet({ texts, paths, pictures }: Sheet): string {
  const words = texts.flatMap(({ text, x, y, size, isBold, isHidden }) => {
    // Hidden text repeats what a path already shows, so drawing it would double the characters.
    if (isHidden) return [];
    let left = x;
    // Piece by piece, so that all stands at its place whatever fonts the viewer has.
    return piecesOf(text).map((piece) => {
      const shown = piece.trim();
      // Leading spaces become an offset: for "  ab" `indexOf` gives 2, so the text starts two
      // spaces' width after `left`.
      const start = Math.round(left + widthOf(piece.slice(0, piece.indexOf(shown)), size));
      const width = Math.round(widthOf(shown, size));
      // Counts the untrimmed piece, or the next one would slide left over its spaces.
      left += widthOf(piece, size);
      if (shown.startsWith('_')) return `<rect x="${start}" y="${y + 9}" width="${width}" height="3"/>`;
      const font = isChinese(piece) ? '' : ` font-family="'DejaVu Sans Condensed',sans-serif"`;
      const look = `font-size="${size}" textLength="${width}"${isBold ? ' font-weight="bold"' : ''}${font}`;
      // A piece of nothing but spaces yields an empty string, yet has already moved `left`.
      return shown && `<text x="${start}" y="${y}" ${look}>${escapeText(shown)}</text>`;
    });
  });
  const lines = paths.map(({ path, x, y, isRule, isFine }) => {
    const look = `stroke="${isRule ? '#b9c0c8' : '#1d2433'}" stroke-width="${isRule || isFine ? 3 : 5}"`;
    return `<path d="${path}" transform="translate(${x} ${y})" fill="none" ${look}/>`;
  });
  const images = pictures.map(
    ({ type, bytes, x, y, width, height }) =>
      `<image x="${x}" y="${y}" width="${width}" height="${height}" ` +
      `href="data:image/${type};base64,${bytes.toString('base64')}"/>`,
  );
  // Later elements cover earlier ones: white ground, pictures, lines, then words.
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${pageWidth}" height="${pageHeight}" ` +
    `viewBox="0 0 ${pageWidth} ${pageHeight}" fill="#1d2433" xml:space="preserve" ` +
    `font-family="'Noto Sans CJK SC','PingFang SC','Microsoft YaHei',sans-serif">` +
    `<rect width="100%" height="100%" fill="#fff"/>${images.join('')}${lines.join('')}${words.join('')}</svg>`
  );
}
