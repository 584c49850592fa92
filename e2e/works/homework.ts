import { readFile } from 'node:fs/promises';
import type { Download } from '@playwright/test';
import { decodePDFRawStream, PDFArray, PDFDocument, PDFRawStream } from 'pdf-lib';
import { classId } from '../../school/seed/classes';
import { organIds } from '../../school/seed/organs';
import type { Device } from '../fixtures';

export const unpublished = '一元二次方程巩固练习';
export const exam = '九年级数学阶段检测';
export const classOf = (number: number) => classId(organIds.first, number);

/** The card of a work or a file on the screen on top. */
export const cardOf = ({ page }: Device, name: string) =>
  page.getByRole('group', { name, exact: true }).filter({ visible: true });

export const pressOn = (device: Device, card: string, name: string | RegExp) =>
  cardOf(device, card).getByRole('button', { name, exact: true }).click();

export async function chooseFromMenu(device: Device, card: string, entry: string) {
  await pressOn(device, card, '更多操作');
  await device.button(entry).last().click();
}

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
