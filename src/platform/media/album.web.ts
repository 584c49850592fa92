/*
 * Refuses an empty path, records the call and hands the path to saveFile.
 */
import { record } from '@/platform/device/phone.web';
import { saveFile } from '@/platform/files/saveFile.web';

export async function saveToAlbum(path: string): Promise<void> {
  if (!path) throw new Error('Nothing to save');
  record('saveToAlbum', path);
  await saveFile(path);
}
