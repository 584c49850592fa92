import type { StrokeRun } from '@/domain/pens/stroke';
import type { Caller } from '../../calls/call';
import type { PrintedPage } from '../../records/printedPages';
import { isFamily } from '../caller';
import { noteWritingIn } from '../notebooks/books';
import { printedPage } from '../pages/findPage';
import { feedRecords } from '../research/notebooks';
import { handInByPen } from '../works/handInByPen';
import { isStudentsPen } from './penHolders';
import { hasStrokeRight } from './strokeRights';

interface Writing {
  ownerId: string;
  page: PrintedPage;
  /** False for a teacher's pen that writes for a student. */
  isOwnHand: boolean;
}

/** What follows from new writing on a page. */
const consequences: ((caller: Caller, writing: Writing) => void)[] = [
  ({ school }, { ownerId, page, isOwnHand }) => isOwnHand && handInByPen(school, ownerId, page),
  (caller, { ownerId, page }) => page.bookId && noteWritingIn(caller, ownerId, page.bookId),
  (caller, { ownerId, page }) => feedRecords(caller, ownerId, page),
];

/** A pen that is nobody's, the writer's, or of somebody for whom the caller may write. */
function speaksForPen(caller: Caller, ownerId: string, { mac }: StrokeRun) {
  const holderId = caller.db.pens.find(mac)?.holderId;
  return !holderId || holderId === ownerId || hasStrokeRight(caller, 'add', holderId);
}

/** The one way in for strokes, live or uploaded. Points that come again have no consequences. Gives the runs with new ones. */
export function storeStrokes(caller: Caller, ownerId: string, runs: readonly StrokeRun[]): StrokeRun[] {
  const { db, school, account } = caller;
  const fresh = school.strokes.add(ownerId, runs, (run) => speaksForPen(caller, ownerId, run));
  for (const { pi, pt, mac } of fresh) {
    const page = printedPage(db, pi, pt);
    if (!page) continue;
    const isOwnHand = isFamily(caller) || ownerId === account.id || isStudentsPen(db, mac);
    for (const follow of consequences) follow(caller, { ownerId, page, isOwnHand });
  }
  return fresh;
}
