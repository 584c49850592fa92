/*
 * Draws a card with a QR code in the middle, captions above and below, and a coloured ground. The
 * captions are lettered into a map of pixels first; then `png` asks for the colour of one pixel
 * after the other, and the code goes before the white card, the card before the captions, and
 * these before the ground.
 */
import { create } from 'qrcode';
import { letter } from './lettering';
import { png } from './png';

/** The card that the apps show and save: three pixels for each of their 250 by 388 points. */
const width = 750;
const height = 1164;
const frame = 48;
const palette = ['#ffffff', '#14213d', '#0096ff', '#eaf5ff'];

const white = 0;
const dark = 1;

/** The colours of the pixels of head and foot that are written on. */
function writtenPixels({ school, className, purpose }: QrCaptions) {
  const pixels = new Map<number, number>();
  const write = (text: string, y: number, size: number, colour: number) =>
    letter({ text, x: width / 2, y, size, room: width - 2 * frame }, (x, row) => pixels.set(row * width + x, colour));
  // Without a class the school's name moves down to the middle of the head.
  write(school, className ? 105 : 140, 68, white);
  write(className, 176, 46, white);
  write(purpose, 1085, 58, dark);
  return pixels;
}

export function drawQrCard(text: string, captions: QrCaptions): Buffer {
  const { modules } = create(text, { errorCorrectionLevel: 'M' });
  // A module is a whole number of pixels, so that all are equally wide: 33 modules give 558 / 33,
  // rounded down to 16, and a side of 528.
  const scale = Math.floor((width - 4 * frame) / modules.size);
  const side = modules.size * scale;
  const left = Math.floor((width - side) / 2);
  const top = Math.floor((height - side) / 2);
  const written = writtenPixels(captions);
  return png(width, height, palette, (x, y) => {
    const column = Math.floor((x - left) / scale);
    const row = Math.floor((y - top) / scale);
    const isInCode = column >= 0 && row >= 0 && column < modules.size && row < modules.size;
    if (isInCode) return modules.get(row, column) ? dark : white;
    const isOnCard = x >= frame && x < width - frame && y >= top - 2 * frame && y < top + side + 2 * frame;
    if (isOnCard) return white;
    return written.get(y * width + x) ?? (y < height / 2 ? 2 : 3);
  });
}

export interface QrCaptions {
  school: string;
  className: string;
  purpose: string;
}
