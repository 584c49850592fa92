import { files } from './files';

/** Hands a file to the user as a download. */
export async function saveFile(path: string): Promise<void> {
  const link = document.createElement('a');
  link.href = await files.address(path);
  link.download = decodeURIComponent(path.slice(path.lastIndexOf('/') + 1));
  link.click();
}
