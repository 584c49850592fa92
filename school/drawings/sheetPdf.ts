import {
  beginText,
  endText,
  moveText,
  PDFDocument,
  PDFName,
  popGraphicsState,
  pushGraphicsState,
  rgb,
  setCharacterSqueeze,
  setFontAndSize,
  setLineWidth,
  setTextRenderingMode,
  showText,
  TextRenderingMode,
  type PDFPage,
} from 'pdf-lib';
import { carriedFont } from './carriedFont';
import { chineseFont, encodeChinese } from './chineseFont';
import { blankStretch, isChinese, piecesOf } from './fonts';
import { pageHeight, pageWidth, type PlacedPicture, type PlacedText, type Sheet } from './sheet';

const pointsPerPixel = 72 / 300;
const black = rgb(0.11, 0.14, 0.2);

/** Neither font has a bold form: the outlines of its characters are drawn, too. */
const bold = (points: number) => [setTextRenderingMode(TextRenderingMode.FillAndOutline), setLineWidth(points / 40)];

function write(page: PDFPage, encodeLatin: typeof encodeChinese, { text, x, y, size, isBold, isHidden }: PlacedText) {
  const points = size * pointsPerPixel;
  page.pushOperators(
    pushGraphicsState(),
    ...(isBold ? bold(points) : []),
    ...(isHidden ? [setTextRenderingMode(TextRenderingMode.Invisible)] : []),
    beginText(),
    moveText(x * pointsPerPixel, (pageHeight - y) * pointsPerPixel),
    ...piecesOf(text).flatMap((piece) => [
      setFontAndSize(isChinese(piece) ? 'Chinese' : 'Latin', points),
      setCharacterSqueeze(piece.startsWith('_') ? 100 * blankStretch : 100),
      showText(isChinese(piece) ? encodeChinese(piece) : encodeLatin(piece)),
    ]),
    endText(),
    popGraphicsState(),
  );
}

/** A picture that turns out to be damaged leaves its place empty. */
async function draw(page: PDFPage, { type, bytes, x, y, width, height }: PlacedPicture) {
  // The library reads a JPEG from the start of its memory, which a small Buffer shares with others.
  const own = new Uint8Array(bytes);
  const image = await (type === 'png' ? page.doc.embedPng(own) : page.doc.embedJpg(own)).catch(() => undefined);
  if (!image) return;
  page.drawImage(image, {
    x: x * pointsPerPixel,
    y: (pageHeight - y - height) * pointsPerPixel,
    width: width * pointsPerPixel,
    height: height * pointsPerPixel,
  });
}

/** The pages as a document to read, share and print; `finish` gets each of them when it is drawn. */
export async function pdfOf(sheets: Sheet[], finish?: (page: PDFPage) => void): Promise<Buffer> {
  const document = await PDFDocument.create();
  const latin = await carriedFont(document);
  const chinese = chineseFont(document);
  for (const { texts, paths, pictures } of sheets) {
    const page = document.addPage([pageWidth * pointsPerPixel, pageHeight * pointsPerPixel]);
    page.node.setFontDictionary(PDFName.of('Chinese'), chinese);
    page.node.setFontDictionary(PDFName.of('Latin'), latin.ref);
    for (const picture of pictures) await draw(page, picture);
    for (const { path, x, y, isRule, isFine } of paths)
      page.drawSvgPath(path, {
        x: x * pointsPerPixel,
        y: (pageHeight - y) * pointsPerPixel,
        scale: pointsPerPixel,
        borderWidth: isRule || isFine ? 3 : 5,
        borderColor: isRule ? rgb(0.73, 0.75, 0.78) : black,
      });
    for (const text of texts) write(page, latin.encode, text);
    finish?.(page);
  }
  return Buffer.from(await document.save());
}
