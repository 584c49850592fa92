import type { Size } from '@/domain/size';
import { blobOf } from '@/platform/files/files.web';
import { sizeOfCut, withinPicture, type OpenPicture } from './cropArea';

/** The picture that was drawn last: while the browser still has it, its file needn't be decoded. */
let drawn: { path: string; canvas: WeakRef<HTMLCanvasElement> } | undefined;

export const noteDrawing = (path: string, canvas: HTMLCanvasElement) =>
  void (drawn = { path, canvas: new WeakRef(canvas) });

const pixelsOf = async (path: string): Promise<CanvasImageSource & Size> =>
  (drawn?.path === path && drawn.canvas.deref()) || createImageBitmap(await blobOf(path));

export async function openPicture(path: string): Promise<OpenPicture> {
  const picture = await pixelsOf(path);
  return {
    width: picture.width,
    height: picture.height,
    async cutOut(wanted, widest) {
      const area = withinPicture(wanted, picture);
      const canvas = Object.assign(document.createElement('canvas'), sizeOfCut(area, widest));
      const context = canvas.getContext('2d', { alpha: false })!;
      context.drawImage(picture, area.x, area.y, area.width, area.height, 0, 0, canvas.width, canvas.height);
      return canvas.toDataURL('image/png').split(',')[1]!;
    },
  };
}
