import type { Database, Work } from '../database';
import { parent, signedIn, teacher, type Endpoints, type SignedInCall } from '../endpoint';
import { pick, subjects } from '../lookups';
import { classesOf } from '../views';
import { weekOfYear } from '../weeks';

const mostRecent = 10;

export function workRecord(db: Database, work: Work) {
  const { id, name, qrType, subjectId, gradeId, createTime, makeType, createStatus, publications } = work;
  const pages = db.pages.where(({ workId }) => workId === id);
  const userPublishDomains = publications.map(({ classId }) => {
    const { name: className } = db.classes.get(classId);
    return { classId, organClass: { id: classId, name: className } };
  });
  const studentIds = publications.flatMap(({ classId }) =>
    db.classStudents.where((seat) => seat.classId === classId).map(({ studentId }) => studentId),
  );
  return {
    ...{ id, name, qrType, subjectId, gradeId, createTime, makeType, createStatus, userPublishDomains },
    ...{ isQbOrQbr: 2, isCreate: 1, isCard: 1, isMask: pages.length > 0 ? 0 : 1 },
    ...{ publishCount: studentIds.length, commitCount: work.handedIn.length, checkCount: work.checked.length },
  };
}

const recent = (works: Work[]) => works.sort((a, b) => b.createTime - a.createTime).slice(0, mostRecent);

function recentWorks(_: object, call: SignedInCall) {
  const { db, account, session } = call;
  if (session.realm === 'teacher') {
    const own = db.works.where((work) => work.ownerId === account.id && work.organId === session.organId);
    return recent(own).map((work) => workRecord(db, work));
  }
  const { studentId } = session;
  if (!studentId) return [];
  const classIds = classesOf(db, studentId).map(({ id }) => id);
  const published = db.works.where(({ publications }) => publications.some(({ classId }) => classIds.includes(classId)));
  return recent(published).map((work) => {
    const { startTime, finishTime } = work.publications.find(({ classId }) => classIds.includes(classId))!;
    return {
      ...workRecord(db, work),
      ...{ startTime, finishTime, qbrClassSet: { startTime, finishTime } },
      commitStatus: work.handedIn.includes(studentId) ? 0 : 1,
      checkStatus: work.checked.includes(studentId) ? 0 : 1,
    };
  });
}

const weeklySubjects = ['2', '8'];

/** The papers of this week's wrong questions, made as they are first asked for. */
function weeklyPapers(_: object, { db, session: { studentId } }: SignedInCall) {
  if (!studentId || classesOf(db, studentId).length === 0) return [];
  const week = weekOfYear(Date.now());
  const isOfWeek = (subjectId: string) =>
    db.weeklyPapers.first((paper) => paper.studentId === studentId && paper.week === week && paper.subjectId === subjectId);
  for (const subjectId of weeklySubjects)
    if (!isOfWeek(subjectId)) db.weeklyPapers.add({ id: db.newId(), studentId, week, subjectId, isGenerate: 1 });
  return db.weeklyPapers
    .where((paper) => paper.studentId === studentId)
    .map((paper) => ({ ...paper, subjectDomain: pick(subjects, [paper.subjectId])[0] }));
}

/** Each client and brand has banners of its own. */
const bannersOf = ({ type }: { type: number }, { origin }: SignedInCall) =>
  [0, 1, 2].map((index) => ({ id: `${type}-${index}`, imageUrl: `${origin}/banners/${type}-${index}.svg` }));

export const works: Endpoints = {
  '/qbms/userPeriodRest/queryOwnRecentlyQbsV2': signedIn(recentWorks),
  '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs': parent(weeklyPapers),
  '/osmdb/imageVideoRest/queryEffectiveImageVideosByOrganId': signedIn(bannersOf),
  '/qbms/userHwRest/queryOwnBTHwCounts': teacher(
    (_, { db, account }) => db.notebooks.where(({ ownerId }) => ownerId === account.id).length,
  ),
  '/qbms/kbSetRest/queryOwnKbSetBTV2': teacher(() => ({})),
};
