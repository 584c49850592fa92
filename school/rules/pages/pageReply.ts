import { pagePixelsPerMillimetre, type MaskPageDomain } from '@/domain/pens/maskPage';
import type { SignedInCall } from '../../calls/call';
import { pageHeight, pageWidth } from '../../drawings/sheet';
import type { PrintedPage } from '../../records/printedPages';
import { isWorkOpenTo } from '../works/access';
import { pictureFor } from './pagePictures';

/** A `maskPageDomain`: a page with what the apps want to know of its work. */
export function pageReply(call: SignedInCall, page: PrintedPage): MaskPageDomain & Record<string, unknown> {
  const { db, origin } = call;
  const { id, pageId, pageNumber, paperType, paperTypeInt, workId, sheet } = page;
  const work = db.works.find(workId);
  const isStranger = work && !work.bankId && !isWorkOpenTo(call, work);
  const name = isStranger ? '' : (work?.name ?? sheet.title);
  return {
    id,
    pageId,
    pageNumber,
    paperType,
    paperTypeInt,
    pageBgpUrl: origin + pictureFor(call, page),
    width: pageWidth,
    height: pageHeight,
    millWidth: Math.round(pageWidth / pagePixelsPerMillimetre),
    millHeight: Math.round(pageHeight / pagePixelsPerMillimetre),
    isLoadStroke: 1,
    isQueryHistory: 1,
    isQueryAll: 1,
    qbId: work?.bankId ?? workId,
    realQbId: workId,
    subjectId: work?.subjectId,
    name,
    ...(work?.bankId ? { isQbOrQbr: 1, periodId: workId, periodIdList: [workId] } : { isQbOrQbr: 2 }),
    // A work opens whole, a page of a notebook alone, and only that may join the pages of another work.
    isJump: work ? 0 : 1,
    isAdd: work ? 1 : 0,
  };
}
