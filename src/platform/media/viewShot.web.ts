import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files, keepBlob } from '@/platform/files/files.web';

export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const picture = await fetch(await captureRef(view, { format: 'png', result: 'data-uri' }));
  const path = `${files.folders.cache}/view_${Date.now()}.png`;
  await keepBlob(path, await picture.blob());
  return path;
}
