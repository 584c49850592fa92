/*
 * Removes a work with what hangs on it: results, laid files, strokes, and its rows in four tables.
 * What must be looked up through those rows is read before they go, and clients are told last.
 */
import type { Work } from '../../records/works';
import type { School } from '../../school';
import type { Session } from '../../stores/session';
import { removeLaidFiles } from '../laying/laidFiles';
import { printedPage } from '../pages/findPage';
import { readAgain } from '../readAgain';
import { studentIdsOf } from './audience';
import { removeResults } from './removeResults';

/** The topics stay: other works may share them. */
export function deleteWork(school: School, work: Work, changer?: Session) {
  const { db, strokes } = school;
  // Reach is worked out from the publications, so it is read before they are removed.
  const studentIds = studentIdsOf(db, db.publications.of(work.id));
  removeResults(school, work.id);
  removeLaidFiles(school, work.id);
  // Strokes name a page, not a work; the page leads to the work.
  for (const written of strokes.all())
    if (printedPage(db, written.pi, written.pt)?.workId === work.id) strokes.clear(written.ownerId, [written]);
  for (const table of [db.publications, db.boxes, db.pages, db.questions]) table.removeOf(work.id);
  db.works.remove(work);
  readAgain(school, [work.ownerId ?? [], studentIds].flat(), 'publishing', changer);
}
