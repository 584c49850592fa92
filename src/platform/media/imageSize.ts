import { Image } from 'react-native';
import type { Size } from '@/domain/size';
import { isDrawing, sizeOfDrawing } from '@/domain/text/drawing';
import { files } from '@/platform/files/files';
import { request } from '@/platform/net/http';

/** Phones tell the size of photos alone. */
async function drawingSize(address: string): Promise<Size> {
  const { text } = await request({ address, method: 'GET' });
  const size = sizeOfDrawing(text);
  if (!size) throw new Error('No drawing');
  return size;
}

/** Natural size in pixels of the picture at a path, web address or data address. */
export async function imageSize(uri: string): Promise<Size> {
  const address = await files.address(uri);
  const size = new Promise<Size>((found, failed) =>
    Image.getSize(address, (width, height) => found({ width, height }), failed),
  );
  return isDrawing(address) ? size.catch(() => drawingSize(address)) : size;
}
