import type { Work } from '../../records/works';
import type { School } from '../../school';
import { layWork } from './layWork';

/** Somebody has the paper: writing and marks lie, or may come to lie, where the questions stand on it. */
function isInUse({ db, strokes }: School, { id }: Work) {
  const pages = db.pages.of(id);
  return (
    db.publications.of(id).length > 0 ||
    db.boxMarks.of(id).length > 0 ||
    strokes.all().some(({ pi, pt }) => pages.some((page) => page.pageId === pi && page.paperTypeInt === pt))
  );
}

/** Before a work is laid again: its pages follow the corrections of its questions until they are in use. */
export function correctPages(school: School, work: Work) {
  if (!isInUse(school, work)) layWork(school.db, work, true);
}
