import {
  beginText,
  endText,
  moveText,
  PDFDocument,
  PDFName,
  rgb,
  setFontAndSize,
  setTextRise,
  showText,
  type PDFPage,
} from 'pdf-lib';
import { glyphOf } from './glyphs';
import { loweredDigits, plainDigit, raisedDigits } from './paragraphs';
import { pageHeight, pageWidth, widthOf, type PlacedPicture, type PlacedText, type Sheet } from './sheet';
import { encode, isDrawn, songFont } from './songFont';

const pointsPerPixel = 72 / 300;
const fontName = 'Song';
const black = rgb(0.11, 0.14, 0.2);

/** Small digits are missing in the font: they are set as others, smaller and off the line. */
const small = new RegExp(`([${raisedDigits}${loweredDigits}]+)`);

function write(page: PDFPage, { text, x, y, size }: PlacedText) {
  const points = size * pointsPerPixel;
  const runs = text.split(small).filter(Boolean);
  page.pushOperators(
    beginText(),
    moveText(x * pointsPerPixel, (pageHeight - y) * pointsPerPixel),
    ...runs.flatMap((run) => {
      const isSmall = small.test(run);
      const rise = isSmall ? points * (raisedDigits.includes(run[0]!) ? 0.4 : -0.15) : 0;
      return [
        setFontAndSize(fontName, isSmall ? points * 0.6 : points),
        setTextRise(rise),
        showText(encode(isSmall ? [...run].map(plainDigit).join('') : run)),
      ];
    }),
    endText(),
  );
}

/** The characters that the font lacks, each in the middle of its room. */
function drawSigns(page: PDFPage, { text, x, y, size }: PlacedText) {
  [...text].forEach((character, place, all) => {
    if (!isDrawn(character)) return;
    const { strokes, width } = glyphOf(character);
    const room = widthOf(character, size);
    const left = x + widthOf(all.slice(0, place).join(''), size) + (room - width * size) / 2;
    page.drawSvgPath(strokes.map((stroke) => `M${stroke.map((point) => point.join(' ')).join('L')}`).join(''), {
      x: left * pointsPerPixel,
      y: (pageHeight - y) * pointsPerPixel,
      scale: size * pointsPerPixel,
      borderWidth: 0.06,
      borderColor: black,
    });
  });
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
  const font = songFont(document);
  for (const { texts, paths, pictures } of sheets) {
    const page = document.addPage([pageWidth * pointsPerPixel, pageHeight * pointsPerPixel]);
    page.node.setFontDictionary(PDFName.of(fontName), font);
    for (const picture of pictures) await draw(page, picture);
    for (const { path, x, y, isRule } of paths)
      page.drawSvgPath(path, {
        x: x * pointsPerPixel,
        y: (pageHeight - y) * pointsPerPixel,
        scale: pointsPerPixel,
        borderWidth: isRule ? 3 : 5,
        borderColor: isRule ? rgb(0.73, 0.75, 0.78) : black,
      });
    for (const text of texts) {
      write(page, text);
      drawSigns(page, text);
    }
    finish?.(page);
  }
  return Buffer.from(await document.save());
}
