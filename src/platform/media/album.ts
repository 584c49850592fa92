import { Asset } from 'expo-media-library';
import { fileAt } from '@/platform/files/files';

/** Puts a picture or video into the phone's album; settles once the album has taken it. */
export async function saveToAlbum(path: string): Promise<void> {
  if (!path) throw new Error('Nothing to save');
  await Asset.create(fileAt(path).uri);
}
