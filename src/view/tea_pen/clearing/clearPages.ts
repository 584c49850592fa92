import { usecleanStrokeFileMutationV3 } from '@/api/pens/writtenPages';
import type { Named } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { clearWriting } from '@/pen/clearWriting';
import { ownUserType } from '@/platform/appType';
import { Toast } from '@/popup/Toast';

export interface Clearing {
  writers: Pick<Named, 'id' | 'name'>[];
  /** Each is cleared for all the writers. */
  pages: MaskPageDomain[];
  /** The school keeps a record of what was there. */
  isHistory: boolean;
}

export const writtenPages = (userId: string, pages: MaskPageDomain[]) =>
  pages.map(({ pageId, paperTypeInt: pageTypeInt, paperType: pageType = '' }) => ({
    userId,
    pageId,
    pageTypeInt,
    pageType,
  }));

/**
 * These writers' strokes leave the pages, at the school and then on this device, also when the
 * screen has closed meanwhile. The open views read the pages again when the school is done.
 */
async function clear({ writers, pages, isHistory }: Clearing): Promise<boolean> {
  const written = writers.flatMap(({ id }) => writtenPages(id, pages));
  const userType = ownUserType();
  const request = {
    paperType: pages[0]?.paperType,
    userOrStudentDomains: writers.map(({ id, name }) => ({ userOrStudentId: id, name })),
    maskPageDomains: pages.map(({ pageId, pageNumber, paperType }) => ({ pageId, pageNumber, paperType, userType })),
    userType,
    isCleanSfs: 0 as const,
    isHistory,
  };
  return clearWriting(written, () => usecleanStrokeFileMutationV3.send(request));
}

/** One press may make several requests: it succeeds only if all of them do. */
export async function clearPages(...clearings: Clearing[]): Promise<void> {
  const areCleared = await Promise.all(clearings.map(clear));
  if (areCleared.every(Boolean)) Toast.success('清除成功');
}
