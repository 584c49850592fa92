/*
 * Draws the wanted rectangle of a picture onto a canvas and keeps it as a PNG in the cache folder.
 */
import { files, keepBlob } from '@/platform/files/files.web';
import { withinPicture, type CropArea } from './cropArea';

/**
 * Keeps names apart when two cuts fall in one millisecond.
 */
let made = 0;

export async function cropImage(path: string, area: CropArea): Promise<string> {
  const picture = new Image();
  // Otherwise a picture from another origin would taint the canvas, and convertToBlob would fail.
  picture.crossOrigin = 'anonymous';
  picture.src = await files.address(path);
  await picture.decode();
  const { x, y, width, height } = withinPicture(area, { width: picture.naturalWidth, height: picture.naturalHeight });
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')!.drawImage(picture, -x, -y);
  const cut = `${files.folders.cache}/cut_${Date.now()}_${made++}.png`;
  await keepBlob(cut, await canvas.convertToBlob({ type: 'image/png' }));
  return cut;
}
