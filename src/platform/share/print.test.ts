/*
 * Checks how long a printed PDF stays in the page. Two prints run on fake timers, one whose frame
 * never reports its load and one that does; a set of held blob addresses shows which were
 * released.
 */
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { files } from '@/platform/files/files';
import { openStorage, storage } from '@/platform/storage/storage';
import { printPdf } from './print.web';

test('a printed PDF leaves the page with the next one, and with the login', async () => {
  await openStorage();
  jest.useFakeTimers();
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, 'token');
  jest.spyOn(files, 'address').mockResolvedValue('blob:file');
  globalThis.fetch = jest.fn(async () => ({ ok: true, arrayBuffer: async () => new ArrayBuffer(1) }) as Response);
  // With a viewer the PDF goes into a frame instead of a download, and under webdriver no dialog
  // opens.
  Object.assign(navigator, { pdfViewerEnabled: true, webdriver: true });
  const held = new Set<string>();
  let count = 0;
  URL.createObjectURL = () => {
    const address = `blob:${++count}`;
    held.add(address);
    return address;
  };
  URL.revokeObjectURL = (address) => void held.delete(address);
  async function print({ tellsLoad }: { tellsLoad: boolean }) {
    const printed = printPdf('/cache/class.pdf');
    // Lets the pending promises run, so that the frame is in the page before its load is
    // dispatched.
    await jest.advanceTimersByTimeAsync(0);
    if (tellsLoad) document.querySelector('iframe')!.dispatchEvent(new Event('load'));
    else await jest.advanceTimersByTimeAsync(10_000);
    await printed;
  }

  await print({ tellsLoad: false });
  await print({ tellsLoad: true });
  // The second print released blob:1 and took its frame away.
  expect([...held]).toEqual(['blob:2']);
  expect(document.querySelectorAll('iframe')).toHaveLength(1);
  storage.delete(STORAGE_USER_LOGIN_TOKEN_KEY);
  expect([...held]).toEqual([]);
  expect(document.querySelectorAll('iframe')).toHaveLength(0);
});
