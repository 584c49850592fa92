import { delay } from '@/domain/time/time';
import { record } from '@/platform/device/phone.web';
import { files } from '@/platform/files/files';
import { saveFile } from '@/platform/files/saveFile.web';
import { onSignedOut } from '@/platform/storage/onSignedOut';

const hidden = { position: 'fixed', width: '0', height: '0', border: '0', visibility: 'hidden' };

const longestLoad = 3000;

/** Takes the last printed PDF out of the page. */
let removeLast = (): void => undefined;

/** Opens the print dialog with the PDF, or saves it where the browser can't show one. */
export async function printPdf(address: string): Promise<void> {
  record('printPdf', address);
  const reply = await fetch(await files.address(address));
  if (!reply.ok) throw new Error(`Status ${reply.status}`);
  const pdf = new Blob([await reply.arrayBuffer()], { type: 'application/pdf' });
  if (!navigator.pdfViewerEnabled) return saveFile(address);

  // The frame stays for as long as the dialog may need it: until the next one, or the end of the login.
  removeLast();
  const shown = URL.createObjectURL(pdf);
  const frame = Object.assign(document.createElement('iframe'), { src: shown });
  Object.assign(frame.style, hidden);
  const stop = onSignedOut(() => removeLast());
  removeLast = () => {
    stop();
    frame.remove();
    URL.revokeObjectURL(shown);
  };
  const loaded = new Promise((ready) => (frame.onload = ready));
  document.body.append(frame);
  // Safari never says that a PDF is there.
  await Promise.race([loaded, delay(longestLoad)]);
  // Under a test's control there is nobody to answer the dialog.
  if (!navigator.webdriver) frame.contentWindow!.print();
}
