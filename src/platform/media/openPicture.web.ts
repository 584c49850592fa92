/*
 * Opens a picture once and cuts or scales pieces out of it on canvases. Its pixels come from the
 * canvas noted last, if the path matches and it still exists, or else from decoding the file.
 * cutOut() answers with base64 PNG text, while draw() keeps a JPEG in the cache folder and gives
 * its path and size.
 */
import type { Size } from '@/domain/size';
import { blobOf, files } from '@/platform/files/files.web';
import { sizeOfCut, sizeWithin, withinPicture, type CropArea, type OpenPicture } from './cropArea';
import { keepCanvas } from './keepCanvas.web';

/** The picture that was drawn last: while the browser still has it, its file needn't be decoded. */
let drawn: { path: string; canvas: WeakRef<HTMLCanvasElement> } | undefined;

export const noteDrawing = (path: string, canvas: HTMLCanvasElement) =>
  void (drawn = { path, canvas: new WeakRef(canvas) });

const pixelsOf = async (path: string): Promise<CanvasImageSource & Size> =>
  (drawn?.path === path && drawn.canvas.deref()) || createImageBitmap(await blobOf(path));

/** On white, where the picture is clear. */
function drawnOn(size: Size, picture: CanvasImageSource, { x, y, width, height }: CropArea): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), size);
  const context = canvas.getContext('2d', { alpha: false })!;
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  // Stretches the chosen area over the whole canvas: an area 2000 wide on a canvas 1000 wide is
  // halved.
  context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height);
  return canvas;
}

let count = 0;

export async function openPicture(path: string, _kind?: string): Promise<OpenPicture> {
  const picture = await pixelsOf(path);
  const { width, height } = picture;
  return {
    width,
    height,
    async cutOut(wanted, widest) {
      const area = withinPicture(wanted, picture);
      // A data URL has its only comma before the base64 text, so the second piece is the bare
      // data.
      return drawnOn(sizeOfCut(area, widest), picture, area).toDataURL('image/png').split(',')[1]!;
    },
    async draw(mostPixels, wanted = { x: 0, y: 0, width, height }) {
      const area = withinPicture(wanted, picture);
      const canvas = drawnOn(sizeWithin(area, mostPixels), picture, area);
      // The count keeps two drawings within one millisecond from sharing a path.
      const place = `${files.folders.cache}/drawn/${Date.now()}_${++count}.jpg`;
      await keepCanvas(place, canvas);
      return { path: place, mime: 'image/jpeg', width: canvas.width, height: canvas.height };
    },
    // A noted canvas is left as it is, since the same path may be opened again.
    close: () => picture instanceof ImageBitmap && picture.close(),
  };
}
