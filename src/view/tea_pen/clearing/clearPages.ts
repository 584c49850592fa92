import { usecleanStrokeFileMutationV3 } from '@/api/pens/writtenPages';
import type { Named } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { clearWriting } from '@/pen/clearWriting';
import { ownUserType } from '@/platform/appType';

export type Clearing = {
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

/**
 * These writers' strokes leave the pages, at the school and then on this device, also when the
 * screen has closed meanwhile. The open views read the pages again when the school is done.
 */
export async function clearPages(clearing: Clearing): Promise<void> {
  const { writers, isHistory } = clearing;
  const pairs: { writerId?: string; page: MaskPageDomain }[] =
    'pairs' in clearing ? clearing.pairs : clearing.pages.map((page) => ({ page }));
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
