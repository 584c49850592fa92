import { readFile } from 'node:fs/promises';
import type { Download } from '@playwright/test';
import { documentLines } from '../../school/rules/recognition/documentLines';
import type { Device } from '../fixtures';

/** The file that a step hands over. */
export async function handedOver({ page }: Device, step: () => Promise<unknown>) {
  const [download]: [Download, unknown] = await Promise.all([page.waitForEvent('download'), step()]);
  return { name: download.suggestedFilename(), bytes: await readFile(await download.path()) };
}

/** Of a PDF, without the head and foot of its pages. */
export const textOfPdf = async (bytes: Uint8Array) => (await documentLines(Buffer.from(bytes))).join('');
