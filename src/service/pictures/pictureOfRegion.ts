import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files } from '@/platform/files/files';
import type { CropArea } from '@/platform/media/cropArea';
import { cropImage } from '@/platform/media/cropImage';
import { imageSize } from '@/platform/media/imageSize';
import { captureView } from '@/platform/media/viewShot';

const discard = (path: string) => void files.delete(path).catch(() => undefined);

/** An area of the picture at a path, as the base64 text of a PNG. */
export async function cutOut(path: string, area: CropArea) {
  const cut = await cropImage(path, area);
  return files.readBase64(cut).finally(() => discard(cut));
}

/** A region of the page that fills a view, as the base64 text of a PNG; lengths in page pixels. No file stays behind. */
export async function pictureOfRegion(view: RefObject<View | null>, pageWidth: number, region: CropArea) {
  const page = await captureView(view);
  try {
    const ratio = (await imageSize(page)).width / pageWidth;
    const { x, y, width, height } = region;
    return await cutOut(page, { x: x * ratio, y: y * ratio, width: width * ratio, height: height * ratio });
  } finally {
    discard(page);
  }
}
