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

/** Runs in the page. */
function pieceWidths(canvas: HTMLCanvasElement) {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d')!.getImageData(0, 0, width, height);
  const isInk = Uint8Array.from({ length: width * height }, (_, place) => Number(data[4 * place + 3]! > 0));
  const widths: number[] = [];
  for (let first = isInk.indexOf(1); first >= 0; first = isInk.indexOf(1, first)) {
    let left = width;
    let right = 0;
    const open = [first];
    isInk[first] = 0;
    while (open.length > 0) {
      const place = open.pop()!;
      const x = place % width;
      left = Math.min(left, x);
      right = Math.max(right, x);
      for (const next of [place - width, place + width, place - 1, place + 1]) {
        if (!isInk[next]) continue;
        isInk[next] = 0;
        open.push(next);
      }
    }
    widths.push((right - left) / width);
  }
  return widths;
}

/** The pieces of ink that don't touch each other, by their widths as parts of the page's. */
export const piecesOn = (device: Device) => canvasesOf(device).evaluate(pieceWidths);
