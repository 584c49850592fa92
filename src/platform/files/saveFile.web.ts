import { downloadName, fileNameOf } from '@/domain/text/text';
import { record } from '@/platform/device/phone.web';
import { files } from './files';
import { isAddress, plainPath } from './fileSystem';

/** Hands a file, by path or web address, to the user as a download. */
export async function saveFile(source: string): Promise<void> {
  record('saveFile', source);
  const address = await files.address(source);
  const name = isAddress(source) ? downloadName(source) : fileNameOf(plainPath(source));
  // The browser follows a link to another site in place of saving what is there.
  const saved = isAddress(source) ? URL.createObjectURL(await (await fetch(address)).blob()) : address;
  Object.assign(document.createElement('a'), { href: saved, download: name }).click();
}
