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
import { layOut, pageHeight, pageWidth, widthOf, type PlacedText, type Sheet } from './worksheet';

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
    W: [1, 95, 500],
    FontDescriptor: context.register(measures),
    CIDSystemInfo: { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 },
  });
  const font = { Type: 'Font', Subtype: 'Type0', BaseFont: baseFont, Encoding: 'UniGB-UCS2-H' };
  return context.register(context.obj({ ...font, DescendantFonts: [context.register(descendant)] }));
}

/** Small digits are missing in the font: they are set as others, smaller and off the line. */
const raised = '⁰¹²³⁴⁵⁶⁷⁸⁹⁻';
const lowered = '₀₁₂₃₄₅₆₇₈₉';
const small = new RegExp(`([${raised}${lowered}]+)`);

function plain(run: string) {
  const digits = [...run].map(
    (character) => '0123456789-'[Math.max(raised.indexOf(character), lowered.indexOf(character))],
  );
  return digits.join('');
}

const encode = (text: string) => PDFHexString.of(Buffer.from(text, 'utf16le').swap16().toString('hex'));

function write(page: PDFPage, { text, x, y, size, isCentred }: PlacedText) {
  const left = isCentred ? x - widthOf(text, size) / 2 : x;
  const points = size * pointsPerPixel;
  const runs = text.split(small).filter(Boolean);
  page.pushOperators(
    beginText(),
    moveText(left * pointsPerPixel, (pageHeight - y) * pointsPerPixel),
    ...runs.flatMap((run) => {
      const isSmall = small.test(run);
      const rise = isSmall ? points * (raised.includes(run[0]!) ? 0.4 : -0.15) : 0;
      return [
        setFontAndSize(fontName, isSmall ? points * 0.6 : points),
        setTextRise(rise),
        showText(encode(isSmall ? plain(run) : run)),
      ];
    }),
    endText(),
  );
}

/** The pages as a document to read, share and print. */
export async function pdfOf(sheets: Sheet[]): Promise<Buffer> {
  const document = await PDFDocument.create();
  const font = songFont(document);
  for (const sheet of sheets) {
    const page = document.addPage([pageWidth * pointsPerPixel, pageHeight * pointsPerPixel]);
    page.node.setFontDictionary(PDFName.of(fontName), font);
    const { texts, paths } = layOut(sheet);
    for (const { path, x, y, isRule } of paths)
      page.drawSvgPath(path, {
        x: x * pointsPerPixel,
        y: (pageHeight - y) * pointsPerPixel,
        scale: pointsPerPixel,
        borderWidth: isRule ? 3 : 5,
        borderColor: isRule ? rgb(0.73, 0.75, 0.78) : rgb(0.11, 0.14, 0.2),
      });
    for (const text of texts) write(page, text);
  }
  return Buffer.from(await document.save());
}
