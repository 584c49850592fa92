/*
 * Works the viewer's controls for the journeys and catches the exported PDF, giving its name and
 * number of pages.
 */
import { PDFDocument } from 'pdf-lib/cjs';
import { expect, type Device } from '../fixtures';
import { handedOver } from '../shared/files';

/** A press at the edge brings the viewer's controls, or keeps them. */
export async function pressControl(device: Device, name: string) {
  await device.page.mouse.click(5, 300);
  await device.button(name).click();
}

export async function exportedPdf(device: Device) {
  await pressControl(device, '导出PDF');
  await expect(device.text('导出笔迹')).toBeVisible({ timeout: 30_000 });
  // The tap is passed as a function, so that handedOver can run it itself and catch the file that
  // it sends off.
  const { name, bytes } = await handedOver(device, () => device.tap('微信'));
  return { name, pages: (await PDFDocument.load(new Uint8Array(bytes))).getPageCount() };
}
