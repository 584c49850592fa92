import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { renewPage } from '@/platform/pen/school/clearing';
import { clearPointData } from './penService';

/**
 * Before the pages of a work are shown, this device forgets what the school may have changed there: `clearAll` for every
 * page, else for those that say so. An event with the page's name has the open views download it again. A clear that
 * fails leaves an old copy, but never holds up the pages.
 */
export async function interceptClearPointData(
  userId: string | undefined,
  reply: { dataList?: MaskPageDomain[] } | null | undefined,
  clearAll: boolean,
): Promise<void> {
  if (!userId) return;
  const clears = (reply?.dataList ?? []).map(async ({ pageId, paperType, paperTypeInt = 0, isLoadStroke }) => {
    if (!pageId || !paperType || !(clearAll || isLoadStroke === 0)) return;
    const page = { userId, pageId, pageTypeInt: paperTypeInt, pageType: paperType };
    await clearPointData(page);
    renewPage(page);
  });
  await Promise.allSettled(clears);
}
