import { pagePixelsPerMillimetre, type MaskPageDomain } from '@/domain/pens/maskPage';
import { pageHeight, pageWidth } from '../../drawings/sheet';
import type { PrintedPage } from '../../records/printedPages';
import type { Call } from '../../server/endpoint';

/** A `maskPageDomain`: a page with what the apps want to know of its work. */
export function pageReply({ db, origin }: Call, page: PrintedPage): MaskPageDomain & Record<string, unknown> {
  const { id, pageId, pageNumber, paperType, paperTypeInt, workId, sheet } = page;
  const work = db.works.find(workId);
  return {
    ...{ id, pageId, pageNumber, paperType, paperTypeInt, pageBgpUrl: `${origin}/pages/${id}.svg` },
    ...{ width: pageWidth, height: pageHeight },
    millWidth: Math.round(pageWidth / pagePixelsPerMillimetre),
    millHeight: Math.round(pageHeight / pagePixelsPerMillimetre),
    ...{ isLoadStroke: 1, isQueryHistory: 1, isQueryAll: 1 },
    ...{ qbId: work?.bankId ?? workId, realQbId: workId, subjectId: work?.subjectId, name: work?.name ?? sheet.title },
    ...(work?.bankId ? { isQbOrQbr: 1, periodId: workId, periodIdList: [workId] } : { isQbOrQbr: 2 }),
    // A work opens whole, a page of a notebook alone, and only that may join the pages of another work.
    ...{ isJump: work ? 0 : 1, isAdd: work ? 1 : 0 },
  };
}
