import { delay } from '@/domain/time/time';
import { renewPage } from '@/platform/pen/school/clearing';
import { pageOf } from '@/platform/pen/school/pageDownload';
import { whileClearing } from '@/platform/pen/school/whileClearing';
import { Toast } from '@/popup/Toast';
import { sessionNumber } from '@/store/session';
import { clearPointData, type WrittenPage } from './penService';

/** For writing that other devices, or the phone's own pen module, still send to arrive at the school first. */
const schoolWaits = 2000;

/**
 * Has `clearAtSchool` take off the school's pages what was written on them until now: a write that tells the user how it
 * went. Only then does it leave this device, which keeps what the school doesn't let go. What is written meanwhile stays.
 * The open views then read the pages again, since a clear whose reply was lost may have been done. Answers whether all went
 * well.
 */
export async function clearWriting(pages: WrittenPage[], clearAtSchool: () => Promise<unknown>): Promise<boolean> {
  const session = sessionNumber();
  let isAsked = false;
  let isCleared = false;
  const endLoading = Toast.loading('正在清除');
  try {
    await whileClearing(pages.map(pageOf), async () => {
      await delay(schoolWaits);
      if (session !== sessionNumber()) throw new Error('Whoever asked for the clear has left');
      isAsked = true;
      isCleared = await clearAtSchool().then(
        () => true,
        () => false,
      );
      if (isCleared) await Promise.all(pages.map((page) => clearPointData(page)));
    });
  } catch {
    isCleared = false;
    Toast.error('清除失败');
  } finally {
    endLoading();
  }
  if (isAsked) pages.forEach((page) => renewPage(page));
  return isCleared;
}
