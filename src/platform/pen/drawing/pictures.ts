import { createElement } from 'react';
import { Dimensions, PixelRatio } from 'react-native';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { backstage } from '@/platform/backstage';
import { files } from '@/platform/files/files';
import { deleteLater } from '@/platform/pen/deleteLater';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { boxOf } from './geometry';
import type { SheetProps } from './Sheet';

/** Of a written number: its margin in millimetres, and how large it is drawn. */
const margin = 3;
const pixelsPerMillimetre = 8;
/** The pictures of a long document are put together at the end. */
const minutesKept = 20;

let count = 0;
let last: Promise<unknown> = Promise.resolve();

async function draw(sheet: Omit<SheetProps, 'take'>): Promise<string> {
  const { Sheet } = await import('./Sheet');
  const path = await new Promise<string>((take) =>
    backstage.set(createElement(Sheet, { ...sheet, take, key: ++count })),
  ).finally(() => backstage.set(null));
  deleteLater(path, files, minutesKept);
  return path;
}

/** One after the other: there is room for one. */
function pictureOf(sheet: Omit<SheetProps, 'take'>): Promise<string> {
  const picture = last.then(() => draw(sheet));
  last = picture.catch(() => undefined);
  return picture;
}

/** Makes a picture of a page and its writing, and gives the path of its file. */
export function pagePicture(records: readonly StrokeRecord[], background: string): Promise<string> {
  const { pw = 210, ph = 297 } = records[0] ?? {};
  const window = Dimensions.get('window');
  // Of a view beyond the screen an iPhone takes a blank picture.
  const scale = Math.min(window.width / pw, window.height / ph);
  const page = { width: Math.floor(pw * scale), height: Math.floor(ph * scale) };
  return pictureOf({ records, background, page, area: { left: 0, top: 0, ...page } });
}

/** Makes a picture of a written number alone, as text recognition likes it. */
export function numberPicture(records: readonly StrokeRecord[]): Promise<string> {
  const { pw, ph } = records[0]!;
  const scale = pixelsPerMillimetre / PixelRatio.get();
  const box = boxOf(records);
  const start = (edge: number) => (edge / unitsPerMillimetre - margin) * scale;
  const side = (length: number) => (length / unitsPerMillimetre + 2 * margin) * scale;
  const area = {
    left: start(box.left),
    top: start(box.top),
    width: side(box.right - box.left),
    height: side(box.bottom - box.top),
  };
  return pictureOf({ records, page: { width: pw * scale, height: ph * scale }, area });
}
