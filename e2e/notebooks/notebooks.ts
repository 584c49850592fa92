import { PDFDocument } from 'pdf-lib/cjs';
import { expect, type Device } from '../fixtures';
import { handedOver } from '../works/homework';

export const canvasOf = ({ page }: Device) => page.locator('canvas').filter({ visible: true });

/** How many pixels the strokes on show cover. */
export const inkOn = (device: Device) =>
  canvasOf(device).evaluate((canvas: HTMLCanvasElement) => {
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
    return data.filter((value, place) => place % 4 === 3 && value > 0).length;
  });

/** A press at the edge brings the viewer's controls, or keeps them. */
export async function pressControl(device: Device, name: string) {
  await device.page.mouse.click(5, 300);
  await device.button(name).click();
}

export async function exportedPdf(device: Device) {
  await pressControl(device, '导出PDF');
  await expect(device.text('导出笔迹')).toBeVisible({ timeout: 30_000 });
  const { name, bytes } = await handedOver(device, () => device.tap('微信'));
  return { name, pages: (await PDFDocument.load(new Uint8Array(bytes))).getPageCount() };
}

export async function goBack(device: Device) {
  await device.rest();
  await device.button('返回').click();
}
