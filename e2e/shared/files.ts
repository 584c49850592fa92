import { readFile } from 'node:fs/promises';
import type { Download } from '@playwright/test';
import { decodePDFRawStream, PDFArray, PDFDocument, PDFRawStream } from 'pdf-lib';
import type { Device } from '../fixtures';

/** The file that a step hands over. */
export async function handedOver({ page }: Device, step: () => Promise<unknown>) {
  const [download]: [Download, unknown] = await Promise.all([page.waitForEvent('download'), step()]);
  return { name: download.suggestedFilename(), bytes: await readFile(await download.path()) };
}

/** Of a PDF that the school has set. */
export async function textOfPdf(bytes: Uint8Array) {
  const document = await PDFDocument.load(new Uint8Array(bytes));
  const drawing = document
    .getPages()
    .flatMap(({ node }) => (node.Contents() as PDFArray).asArray())
    .map((stream) => Buffer.from(decodePDFRawStream(document.context.lookup(stream) as PDFRawStream).decode()))
    .join('');
  const runs = [...drawing.matchAll(/<(\w+)> Tj/g)];
  return runs.map(([, hex]) => Buffer.from(hex!, 'hex').swap16().toString('utf16le')).join('');
}
