import { Image } from 'react-native';
import { files } from './files';

/** Natural size in pixels of the picture at a path, web address or data address. */
export async function imageSize(uri: string): Promise<{ width: number; height: number }> {
  return Image.getSize(/^(https?|data|blob):/.test(uri) ? uri : await files.address(uri));
}
