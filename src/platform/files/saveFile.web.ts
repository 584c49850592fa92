import { downloadName, fileNameOf } from '@/domain/text/text';
import { record } from '@/platform/device/phone.web';
import { files } from './files';
import { isAddress, plainPath } from './fileSystem';

/** For the browser to take what a link offers. */
const savingTime = 60_000;

/** The browser follows a link to another site in place of saving what is there. */
async function fetched(address: string): Promise<string> {
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`Status ${reply.status}`);
  const own = URL.createObjectURL(await reply.blob());
  setTimeout(() => URL.revokeObjectURL(own), savingTime);
  return own;
}

/** Hands a file, by path or web address, to the user as a download. */
export async function saveFile(source: string): Promise<void> {
  record('saveFile', source);
  const link = isAddress(source)
    ? { href: await fetched(source), download: downloadName(source) }
    : { href: await files.address(source), download: fileNameOf(plainPath(source)) };
  Object.assign(document.createElement('a'), link).click();
}
