import { BlendMode, LineCapStyle, PDFDocument, rgb, type PDFPage } from 'pdf-lib';
import type { Sheet } from './sheet';
import { pdfOf } from './sheetPdf';

/** In points. */
const spacing = 8;

interface Printing {
  isGrey?: boolean;
  /** The sheet takes the left half, and the right one is free to write on. */
  isLandscape?: boolean;
}

/** Each row of dots is one dashed line; multiplied, it lies under whatever is printed. */
function drawRaster(page: PDFPage, isGrey = false) {
  const { x, y, width, height } = page.getMediaBox();
  const rows = Array.from({ length: Math.floor(height / spacing) }, (_, row) => `M4 ${row * spacing + 4}H${width}`);
  page.drawSvgPath(rows.join(''), {
    x,
    y: y + height,
    borderColor: isGrey ? rgb(0.75, 0.75, 0.75) : rgb(0.62, 0.78, 0.95),
    borderWidth: 0.9,
    borderDashArray: [0.01, spacing],
    borderLineCap: LineCapStyle.Round,
    blendMode: BlendMode.Multiply,
  });
}

/** Sheets as dot paper. */
export const dottedPdfOf = (sheets: Sheet[], { isGrey, isLandscape }: Printing = {}) =>
  pdfOf(sheets, (page) => {
    if (isLandscape) {
      const { width, height } = page.getSize();
      page.scaleContent(width / height, width / height);
      page.setSize(height, width);
      page.resetPosition();
    }
    drawRaster(page, isGrey);
  });

/** The same for the pages of a finished PDF; rejects when it can't be read. */
export async function withRaster(pdf: Buffer) {
  const document = await PDFDocument.load(new Uint8Array(pdf));
  const pages = document.getPages();
  if (pages.length === 0) throw new Error('No pages');
  for (const page of pages) drawRaster(page);
  return { bytes: Buffer.from(await document.save()), pageCount: pages.length };
}
