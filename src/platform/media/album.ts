import { FileMode } from 'expo-file-system';
import { Asset } from 'expo-media-library';
import { fileAt, files } from '@/platform/files/files';

function isJpeg(path: string): boolean {
  const handle = fileAt(path).open(FileMode.ReadOnly);
  try {
    const [first, second] = handle.readBytes(2);
    return first === 0xff && second === 0xd8;
  } finally {
    handle.close();
  }
}

/** Puts a picture or video into the phone's album; settles once the album has taken it. */
export async function saveToAlbum(path: string): Promise<void> {
  if (!path) throw new Error('Nothing to save');
  const isMisnamed = path.endsWith('.png') && isJpeg(path);
  if (!isMisnamed) return void (await Asset.create(fileAt(path).uri));
  // iPhones refuse a photo that is called a PNG, as all that is fetched from the school is.
  const named = path.replace(/png$/, 'jpg');
  await files.copy(path, named);
  await Asset.create(fileAt(named).uri).finally(() => void files.delete(named).catch(() => undefined));
}
