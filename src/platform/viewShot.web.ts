/*
 * Draws a view's DOM element onto a canvas, stores that as a PNG in the cache folder and answers
 * its path. The drawing library is loaded at the first capture.
 */
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files, keepBlob } from './files.web';

export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { default: draw } = await import('html2canvas');
  const canvas = await draw(view.current as unknown as HTMLElement, { backgroundColor: null, logging: false, useCORS: true });
  // `toBlob` answers through a callback, and with null where no picture can be made, as from a
  // canvas without width.
  const picture = await new Promise<Blob | null>((take) => canvas.toBlob(take, 'image/png'));
  if (!picture) throw new Error('Nothing to capture');
  const path = `${files.folders.cache}/view_${Date.now()}.png`;
  await keepBlob(path, picture);
  return path;
}
