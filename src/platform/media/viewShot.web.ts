import type { RefObject } from 'react';
import type { View } from 'react-native';
import { files, keepBlob } from '@/platform/files/files.web';

const ignored = 'data-html2canvas-ignore';

export async function captureView(view: RefObject<View | null>, format: 'png' | 'jpg' = 'png'): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  // The library first copies the whole page, and of a drawing every style of every line.
  const element = view.current as unknown as Element | null;
  for (const drawing of document.querySelectorAll('svg')) drawing.toggleAttribute(ignored, !element?.contains(drawing));
  const picture = await fetch(await captureRef(view, { format, quality: 0.95, result: 'data-uri' }));
  const path = `${files.folders.cache}/view_${Date.now()}.${format}`;
  await keepBlob(path, await picture.blob());
  return path;
}
