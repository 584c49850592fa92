import { usecleanStrokeFileMutationV3 } from '@/api/pens/writtenPages';
import type { Named } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { clearWriting } from '@/pen/clearWriting';
import { ownUserType } from '@/platform/appType';
import { confirm } from '@/popup/confirm';

type Cleaning = {
  writers: Pick<Named, 'id' | 'name'>[];
  /** The school keeps a record of what was there. */
  isHistory: boolean;
} & (
  | { /** Each for all the writers. */ pages: MaskPageDomain[] }
  | { /** Each page for one writer alone. */ pairs: { writerId: string; page: MaskPageDomain }[] }
);

export const writtenPages = (userId: string, pages: MaskPageDomain[]) =>
  pages.map(({ pageId, paperTypeInt: pageTypeInt, paperType: pageType = '' }) => ({
    userId,
    pageId,
    pageTypeInt,
    pageType,
  }));

/** Clears the page on show, once the user agrees. */
export async function cleanPages(cleaning: Cleaning, isHorizontal?: boolean): Promise<void> {
  if (await confirm({ title: '您确定清除本页所有笔迹以及错题吗？', isHorizontal })) await clearPages(cleaning);
}

/**
 * These writers' strokes leave the pages, at the school and then on this device, also when the
 * screen has closed meanwhile. The open views read the pages again when the school is done.
 */
export async function clearPages(cleaning: Cleaning): Promise<void> {
  const { writers, isHistory } = cleaning;
  const pairs: { writerId?: string; page: MaskPageDomain }[] =
    'pairs' in cleaning ? cleaning.pairs : cleaning.pages.map((page) => ({ page }));
  const written = writers.flatMap(({ id: userId }) =>
    writtenPages(
      userId,
      pairs.filter(({ writerId = userId }) => writerId === userId).map(({ page }) => page),
    ),
  );
  const userType = ownUserType();
  const request = {
    paperType: pairs[0]?.page.paperType,
    userOrStudentDomains: writers.map(({ id, name }) => ({ userOrStudentId: id, name })),
    maskPageDomains: pairs.map(({ writerId, page: { pageId, pageNumber, paperType } }) => ({
      pageId,
      pageNumber,
      paperType,
      userType,
      ...(writerId && { userOrStudentId: writerId }),
    })),
    userType,
    isCleanSfs: 0 as const,
    isHistory,
  };
  await clearWriting(written, () => usecleanStrokeFileMutationV3.send(request));
}
