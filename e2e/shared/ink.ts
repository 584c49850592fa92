import type { Locator } from '@playwright/test';
import type { Device } from '../fixtures';

/** One for each writer on the page on show. */
export const canvasesOf = ({ page }: Device) => page.locator('canvas').filter({ visible: true });

/** Runs in the page. */
function coveredPixels(canvas: HTMLCanvasElement) {
  const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
  let count = 0;
  for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha]) count++;
  return count;
}

/** How many pixels the strokes cover. */
export const inkOf = (canvas: Locator) => canvas.evaluate(coveredPixels);
export const inkOn = (device: Device) => inkOf(canvasesOf(device));

/** Of each writer on the page on show, whether anything is drawn. */
export const inked = (device: Device) =>
  canvasesOf(device).evaluateAll((all: HTMLCanvasElement[]) =>
    all.map((canvas) => canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height).data.some(Boolean)),
  );
