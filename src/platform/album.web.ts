/*
 * Records the request, then saves the file; an empty path rejects before either.
 */
import { record } from './phone.web';
import { saveFile } from './saveFile.web';

export async function saveToAlbum(path: string): Promise<void> {
  if (!path) throw new Error('Nothing to save');
  record('saveToAlbum', path);
  await saveFile(path);
}
