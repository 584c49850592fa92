import { blobOf } from '@/platform/files/files.web';
import { sizeOfCut, withinPicture, type OpenPicture } from './cropArea';

export async function openPicture(path: string): Promise<OpenPicture> {
  const picture = await createImageBitmap(await blobOf(path));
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
