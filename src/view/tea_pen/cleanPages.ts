import { usecleanStrokeFileMutationV3 } from '@/api/pens/pens';
import type { Named } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { clearWriting } from '@/pen/clearWriting';
import { AppType } from '@/platform/appType';
import { confirm } from '@/popup/confirm';

interface Cleaning {
  writers: Pick<Named, 'id' | 'name'>[];
  pages: MaskPageDomain[];
  /** The school keeps a record of what was there. */
  isHistory: boolean;
}

/** Clears the page on show, once the user agrees. */
export async function cleanPages(cleaning: Cleaning, isHorizontal?: boolean): Promise<void> {
  if (await confirm({ title: '您确定清除本页所有笔迹以及错题吗？', isHorizontal })) await clearPages(cleaning);
}

/**
 * These writers' strokes leave the pages, on this device and then at the school, also when the
 * screen has closed meanwhile. The open views read the pages again when the school is done.
 */
export async function clearPages({ writers, pages, isHistory }: Cleaning): Promise<void> {
  const written = writers.flatMap(({ id: userId }) =>
    pages.map(({ pageId, paperTypeInt: pageTypeInt, paperType: pageType = '' }) => ({
      userId,
      pageId,
      pageTypeInt,
      pageType,
    })),
  );
  const userType = AppType({ xq: 4, xqteacher: 2 });
  const request = {
    paperType: pages[0]?.paperType,
    userOrStudentDomains: writers.map(({ id, name }) => ({ userOrStudentId: id, name })),
    maskPageDomains: pages.map(({ pageId, pageNumber, paperType }) => ({ pageId, pageNumber, paperType, userType })),
    userType,
    isCleanSfs: 0 as const,
    isHistory,
  };
  await clearWriting(written, () => usecleanStrokeFileMutationV3.send(request));
}
