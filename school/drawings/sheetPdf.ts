import {
  beginText,
  endText,
  moveText,
  PDFDocument,
  PDFHexString,
  PDFName,
  PDFString,
  rgb,
  setFontAndSize,
  setTextRise,
  showText,
  type PDFPage,
} from 'pdf-lib';
import { loweredDigits, plainDigit, raisedDigits } from './paragraphs';
import { pageHeight, pageWidth, widthOfCharacter, type PlacedPicture, type PlacedText, type Sheet } from './sheet';

const pointsPerPixel = 72 / 300;
const fontName = 'Song';

/** A font that every viewer has or replaces, so that no file carries the Chinese characters along. */
function songFont({ context }: PDFDocument) {
  const baseFont = 'STSong-Light';
  const measures = context.obj({
    Type: 'FontDescriptor',
    FontName: baseFont,
    Flags: 6,
    FontBBox: [-25, -254, 1000, 880],
    ItalicAngle: 0,
    Ascent: 880,
    Descent: -120,
    CapHeight: 880,
    StemV: 93,
  });
  const descendant = context.obj({
    Type: 'Font',
    Subtype: 'CIDFontType0',
    BaseFont: baseFont,
    DW: 1000,
    W: [1, Array.from({ length: 95 }, (_, code) => 1000 * widthOfCharacter(String.fromCharCode(32 + code)))],
    FontDescriptor: context.register(measures),
    CIDSystemInfo: { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 },
  });
  const font = { Type: 'Font', Subtype: 'Type0', BaseFont: baseFont, Encoding: 'UniGB-UCS2-H' };
  return context.register(context.obj({ ...font, DescendantFonts: [context.register(descendant)] }));
}

/** Small digits are missing in the font: they are set as others, smaller and off the line. */
const small = new RegExp(`([${raisedDigits}${loweredDigits}]+)`);

/** So are emoji and the rarest characters, which would garble what follows: a printer's mark shows that one is missing. */
const printable = (text: string) => text.replace(/[\u{10000}-\u{10ffff}]/gu, '〓');

const encode = (text: string) => PDFHexString.of(Buffer.from(printable(text), 'utf16le').swap16().toString('hex'));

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
        borderColor: isRule ? rgb(0.73, 0.75, 0.78) : rgb(0.11, 0.14, 0.2),
      });
    for (const text of texts) write(page, text);
    finish?.(page);
  }
  return Buffer.from(await document.save());
}
