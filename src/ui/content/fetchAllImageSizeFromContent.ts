import { fetchImageUrlsFromHtml } from '@/domain/text/html';
import { imageSize } from '@/platform/media/imageSize';
import type { PictureSizes } from './TopicImgView';

/**
 * Reads the natural sizes of all pictures of `html` and hands them over once each has been tried; one that can't be read
 * is missing.
 */
export async function fetchAllImageSizeFromContent(html?: string | null, callback?: (sizes: PictureSizes) => void) {
  const sizes: PictureSizes = {};
  const tries = fetchImageUrlsFromHtml(html).map(async (address) => {
    sizes[address] = await imageSize(address);
  });
  await Promise.allSettled(tries);
  callback?.(sizes);
}
