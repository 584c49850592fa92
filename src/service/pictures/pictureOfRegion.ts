import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files } from '@/platform/files/files';
import type { CropArea } from '@/platform/media/cropArea';
import { openPicture } from '@/platform/media/openPicture';
import { captureView } from '@/platform/media/viewShot';

/** A region of the page that fills a view, as the base64 text of a PNG; lengths in page pixels. No file stays behind. */
export async function pictureOfRegion(view: RefObject<View | null>, pageWidth: number, region: CropArea) {
  const page = await captureView(view);
  try {
    const picture = await openPicture(page);
    const ratio = picture.width / pageWidth;
    const { x, y, width, height } = region;
    const area = { x: x * ratio, y: y * ratio, width: width * ratio, height: height * ratio };
    return await picture.cutOut(area).finally(picture.close);
  } finally {
    void files.delete(page).catch(() => undefined);
  }
}
