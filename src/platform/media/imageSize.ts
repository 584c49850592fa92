import { Image } from 'react-native';
import type { Size } from '@/domain/size';
import { files } from '@/platform/files/files';

/** Natural size in pixels of the picture at a path, web address or data address. */
export async function imageSize(uri: string): Promise<Size> {
  const address = await files.address(uri);
  return new Promise((found, failed) => Image.getSize(address, (width, height) => found({ width, height }), failed));
}
