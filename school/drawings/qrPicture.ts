import { create } from 'qrcode';
import { png } from './png';

/** The card that the apps show and save: three pixels for each of their 250 by 388 points. */
const width = 750;
const height = 1164;
const frame = 48;
const palette = ['#ffffff', '#14213d', '#0096ff', '#eaf5ff'];

export function drawQrCard(text: string): Buffer {
  const { modules } = create(text, { errorCorrectionLevel: 'M' });
  const scale = Math.floor((width - 4 * frame) / modules.size);
  const side = modules.size * scale;
  const left = Math.floor((width - side) / 2);
  const top = Math.floor((height - side) / 2);
  return png(width, height, palette, (x, y) => {
    const column = Math.floor((x - left) / scale);
    const row = Math.floor((y - top) / scale);
    const isInCode = column >= 0 && row >= 0 && column < modules.size && row < modules.size;
    if (isInCode) return modules.get(row, column) ? 1 : 0;
    const isOnCard = x >= frame && x < width - frame && y >= top - 2 * frame && y < top + side + 2 * frame;
    if (isOnCard) return 0;
    return y < height / 2 ? 2 : 3;
  });
}
