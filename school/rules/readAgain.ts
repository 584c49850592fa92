import type { School } from '../school';
import type { Session } from '../stores/session';
import { accountIdsOf } from './account/families';

export const pageMarks = 'user_mark_canvas_datas_key';
const workLists = ['queryOwnRecentlyQbsV2', 'queryOwnQuestionRegroupsV2', 'queryOwnUserQbsV2', 'period_list_data_key'];
/** What the class made of a work. */
const workReports = [
  'queryOneQbStudentsReport',
  'queryOneQbQbtsReport',
  'queryQuestionRegroupToJobClassReport',
  'queryPeriodToJobClassReport',
];
/** Whoever marks goes on from what is answered and marked now. */
const ofHandIns = [...workLists, ...workReports, 'queryOneQbClassBbbStudentV2s', 'queryOneStudentQbMarks'];
const ofMarking = [...ofHandIns, pageMarks, 'queryAndAddOwnUserWeeklyQbrs'];

/**
 * What the apps read again after each kind of change, by the last segment of a path or the item that a read's key begins
 * with. Only reads that run in the background belong here: any other would raise its toast over whatever the user is doing.
 */
const readsAfter = {
  pens: ['bind_pen_key'],
  classPens: ['listStudentsSmartPenByClassId'],
  notebooks: ['file_list_key'],
  pageOwners: ['queryStudentsMaskPageDetailV2s'],
  layingTask: ['queryOwnMaskprogress'],
  publishing: workLists,
  handIn: ofHandIns,
  marking: ofMarking,
  /** For the family's report. */
  results: ['queryAppQbts'],
  // Whoever marks goes by the full scores of now.
  questions: [...ofMarking, 'queryAppQbts'],
  clearOnShow: ['queryRecentlyMaskPages', pageMarks],
};
type Change = keyof typeof readsAfter;

export function readAgainWhere({ sockets }: School, isReceiver: (session: Session) => boolean, change: Change) {
  for (const rest of readsAfter[change]) sockets.sendTo(isReceiver, { method: 'clientrefreshRest', rest });
}

/** Tells the running apps of these teachers, and of these students' families; not the one that made the change. */
export function readAgain(school: School, personIds: string[], change: Change, changer?: Session) {
  const accountIds = new Set([...new Set(personIds)].flatMap((id) => accountIdsOf(school.db, id)));
  readAgainWhere(school, (session) => session !== changer && accountIds.has(session.userId), change);
}
