/*
 * Gives the editing tests their shared steps: starting a named work from a PDF or a photo, handing
 * the page a document, drawing such a document with any number of questions, and finding a
 * question or its stem.
 */
import { setPages } from '../../school/drawings/setPages';
import { pdfOf } from '../../school/drawings/sheetPdf';
import type { Device } from '../fixtures';
import { openSource } from '../papers/picking';

export const question = (device: Device, number: string) => device.group(`题目${number}`);
export const stemOf = (device: Device, number: string) => question(device, number).getByRole('textbox').first();

export async function startWork(device: Device, source: 'PDF上传' | '拍照上传', name: string) {
  await device.openAsTeacher();
  await openSource(device, source);
  await device.page.getByRole('textbox').last().fill(name);
  await device.button('下一步').click();
  // Returns after the sheet has closed, so that callers don't act on what lies beneath it too
  // early.
  await device.text('发布设置').waitFor({ state: 'hidden' });
}

/** On "题号样式". */
export async function pickPdf({ page, button, rest }: Device, bytes: Uint8Array) {
  await rest();
  const base64 = Buffer.from(bytes).toString('base64');
  // The bytes cross into the page as base64, since the arguments of evaluate are serialised.
  await page.evaluate((base64) => phone.pick([{ name: '卷.pdf', type: 'application/pdf', base64 }]), base64);
  await button('下一步').click();
}

export function paperWith(count: number) {
  // Numbers start at 1, so a count of 2 gives "1." and "2.", and 0 gives a sheet without
  // questions.
  const rows = Array.from({ length: count }, (_, index) => ({
    ...({ is: 'question', id: String(index), number: `${index + 1}.` } as const),
    html: `求第${index + 1}个数。`,
  }));
  return pdfOf(setPages({ title: '练习', organ: '第一中学', rows }));
}
