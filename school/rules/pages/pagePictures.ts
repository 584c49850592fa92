import type { Caller } from '../../calls/call';
import type { Sheet } from '../../drawings/sheet';
import { sealed, unsealed } from '../../plain/seal';
import type { Database } from '../../records/database';
import type { PrintedPage } from '../../records/printedPages';
import { readingRefusal } from '../works/access';

const nothing: Sheet = { title: '', texts: [], paths: [], pictures: [], boxes: [] };

/**
 * Page ids can be counted through, so the page of a work shows its print only under a sealed address. Devices keep what
 * they have fetched, so a corrected page has another.
 */
export const pictureOfPage = ({ id, workId, corrections }: PrintedPage) =>
  `/pages/${workId ? sealed(corrections ? `${id}--${corrections}` : id) : id}.svg`;

/** Who may not read a teacher's work, or not yet, gets an empty page: his pen may be on the paper all the same. */
export function pictureFor(call: Caller, page: PrintedPage) {
  const work = call.db.works.find(page.workId);
  const isWithheld = work && !work.bankId && readingRefusal(call, work);
  return isWithheld ? `/pages/${page.id}.svg` : pictureOfPage(page);
}

/** What the picture with this file name shows. */
export function sheetAt(db: Database, fileName: string): Sheet | undefined {
  const sealedId = unsealed(fileName)?.replace(/--\d+$/, '');
  const page = db.pages.find(sealedId ?? fileName);
  return page && (sealedId || !page.workId ? page.sheet : nothing);
}
