import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { files } from '@/platform/files/files.web';
import { keepCanvas } from '@/platform/media/keepCanvas.web';
import { noteDrawing } from '@/platform/media/openPicture.web';
import { deleteLater } from '@/platform/pen/deleteLater';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { CanvasSurface } from './canvasSurface.web';
import { boxOf } from './geometry';

/** Pixels: enough for a sharp print of an A4 page. */
const mostWidth = 1654;
/** Of a written number: its margin in millimetres, and how large it is drawn. */
const margin = 3;
const pixelsPerMillimetre = 8;
/** The pictures of a long document are put together at the end. */
const minutesKept = 20;

let count = 0;

async function keep(canvas: HTMLCanvasElement): Promise<string> {
  const path = `${files.folders.cache}/page_${Date.now()}_${++count}.jpg`;
  await keepCanvas(path, canvas);
  noteDrawing(path, canvas);
  deleteLater(path, files, minutesKept);
  return path;
}

function whiteCanvas(width: number, height: number) {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: Math.round(width), height: Math.round(height) });
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, canvas.width, canvas.height);
  return { canvas, context };
}

/** A page without its picture is still worth having. */
async function pictureAt(address: string): Promise<HTMLImageElement | undefined> {
  const picture = new Image();
  // Otherwise the browser keeps the canvas to itself.
  picture.crossOrigin = 'anonymous';
  picture.src = address;
  return picture.decode().then(
    () => picture,
    () => undefined,
  );
}

/** Makes a picture of a page and its writing, and gives the path of its file. */
export async function pagePicture(records: readonly StrokeRecord[], background: string): Promise<string> {
  const picture = background ? await pictureAt(background) : undefined;
  const { pw = 210, ph = 297 } = records[0] ?? {};
  const width = Math.min(picture?.width ?? pw * pagePixelsPerMillimetre, mostWidth);
  const height = width * (picture ? picture.height / picture.width : ph / pw);
  const { canvas, context } = whiteCanvas(width, height);
  if (picture) context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  new CanvasSurface(context, canvas, 1).draw(records);
  return keep(canvas);
}

/** Makes a picture of a written number alone, as text recognition likes it. */
export async function numberPicture(records: readonly StrokeRecord[]): Promise<string> {
  const { left, top, right, bottom } = boxOf(records);
  const side = (length: number) => (length / unitsPerMillimetre + 2 * margin) * pixelsPerMillimetre;
  const { canvas, context } = whiteCanvas(side(right - left), side(bottom - top));
  const start = (edge: number) => (margin - edge / unitsPerMillimetre) * pixelsPerMillimetre;
  context.translate(start(left), start(top));
  const { pw, ph } = records[0]!;
  new CanvasSurface(context, { width: pw * pixelsPerMillimetre, height: ph * pixelsPerMillimetre }, 1).draw(records);
  return keep(canvas);
}
