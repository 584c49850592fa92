/*
 * Builds a font from nested PDF objects, each registered so that the next can refer to it, and
 * returns the reference to the outermost. Text set in it must go through `encodeChinese`, since
 * `UniGB-UCS2-H` reads two bytes for a character, the high one first.
 */
import { PDFHexString, PDFString, type PDFDocument } from 'pdf-lib';

/** A font that every viewer has or replaces, so that no file carries the Chinese characters along. */
export function chineseFont({ context }: PDFDocument) {
  const baseFont = 'SimHei';
  const measures = context.obj({
    Type: 'FontDescriptor',
    FontName: baseFont,
    Flags: 4,
    FontBBox: [-25, -254, 1000, 880],
    ItalicAngle: 0,
    Ascent: 880,
    Descent: -120,
    CapHeight: 880,
    StemV: 80,
  });
  // Without a table of widths `DW` holds for each character: one full em, as `widthOf` counts
  // Chinese ones.
  const descendant = context.obj({
    Type: 'Font',
    Subtype: 'CIDFontType0',
    BaseFont: baseFont,
    DW: 1000,
    FontDescriptor: context.register(measures),
    CIDSystemInfo: { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 },
  });
  const font = { Type: 'Font', Subtype: 'Type0', BaseFont: baseFont, Encoding: 'UniGB-UCS2-H' };
  return context.register(context.obj({ ...font, DescendantFonts: [context.register(descendant)] }));
}

/**
 * Node writes the low byte first, hence the swap: 中 becomes 4E2D, not 2D4E.
 */
export const encodeChinese = (text: string) => PDFHexString.of(Buffer.from(text, 'utf16le').swap16().toString('hex'));
