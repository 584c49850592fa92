/*
 * Draws the DOM element behind a view's ref onto a canvas and keeps it in the cache folder, under
 * a path whose ending is the format.
 */
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files } from '@/platform/files/files';
import { drawnElement } from './drawnElement.web';
import { keepCanvas } from './keepCanvas.web';

export async function captureView(view: RefObject<View | null>, format: 'png' | 'jpg' = 'png'): Promise<string> {
  const path = `${files.folders.cache}/view_${Date.now()}.${format}`;
  await keepCanvas(path, await drawnElement(view.current as unknown as HTMLElement));
  return path;
}
