import { record } from '@/platform/device/phone.web';
import { saveFile } from './saveFile.web';

/** The browser saves the file; the user opens it from there. */
export async function openDocument(path: string, mime: string): Promise<void> {
  record('openDocument', path, mime);
  await saveFile(path);
}

export async function installPackage(path: string): Promise<void> {
  record('installPackage', path);
  await saveFile(path);
}
