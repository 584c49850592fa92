/*
 * Answers the requests for works: recent ones, a teacher's own, the lessons of teaching aids,
 * weekly papers and document links. Handlers first narrow the works to those of the teacher's
 * account and school, or to those published to the classes of the session's student. workRecord
 * then turns a work into the reply that the lists share, and studentsWork wraps it for families.
 * Weekly papers are the one thing stored here: listing them enters the ones not there yet, and
 * making one changes its flag.
 */
import { pick, subjects } from '../lookups';
import type { Work } from '../records/works';
import { classesOf, studentCount } from '../rules/views';
import { week, weekOfYear } from '../rules/weeks';
import {
  Page,
  parent,
  signedIn,
  teacher,
  type Call,
  type Endpoints,
  type Paged,
  type SignedInCall,
} from '../server/endpoint';
import { forbidden } from '../server/refusal';

const mostRecent = 10;

/**
 * The address is put together from the id alone, without looking whether there is such a document.
 */
const documentOf = ({ origin }: Call, { id }: Work) => `${origin}/papers/${id}.pdf`;

/**
 * Builds the reply from the publications it is handed, so a caller that passes a work with fewer
 * of them also gets a smaller publishCount. That count adds up class sizes: classes of 30 and 28
 * students give 58. The part for lessons of an aid is spread last because it has to replace
 * isQbOrQbr: 2 with 1.
 */
function workRecord(call: SignedInCall, work: Work) {
  const { db } = call;
  const { id, name, aid, qrType, subjectId, gradeId, createTime, makeType, createStatus, publications } = work;
  const userPublishDomains = publications.map(({ classId }) => {
    const { name: className } = db.classes.get(classId);
    return { classId, organClass: { id: classId, name: className } };
  });
  // One page is enough: isMask is 0 as soon as a single page belongs to the work, and 1 when there
  // is none.
  const hasPages = db.pages.first(({ workId }) => workId === id) !== undefined;
  return {
    id,
    name,
    qrType,
    subjectId,
    gradeId,
    createTime,
    makeType,
    createStatus,
    userPublishDomains,
    isQbOrQbr: 2,
    isCreate: 1,
    isCard: 1,
    isMask: hasPages ? 0 : 1,
    wordUrl: documentOf(call, work),
    publishCount: publications.reduce((count, { classId }) => count + studentCount(db, classId), 0),
    commitCount: work.handedIn.length,
    checkCount: work.checked.length,
    ...(aid && {
      ...{ isQbOrQbr: 1, questionBankId: aid.id, periodId: id },
      ...{ periodDomain: { id, name }, questionBankDomain: { ...aid, subjectId } },
    }),
  };
}

/**
 * Sorts in place and returns the same array, so hand it only a list whose order nobody else relies
 * on.
 */
const newestFirst = (works: Work[]) => works.sort((a, b) => b.createTime - a.createTime);

/** The works that were given to the classes of the child in use. */
function worksOfStudent({ db, session: { studentId } }: SignedInCall): Work[] {
  // Without a chosen student the list of classes is empty, no publication matches, and the result
  // is an empty list, not an error.
  const classIds = studentId ? classesOf(db, studentId).map(({ id }) => id) : [];
  return newestFirst(db.works.where((work) => work.publications.some(({ classId }) => classIds.includes(classId))));
}

/** Of the classes that have the work, a family sees its own. */
function studentsWork(call: SignedInCall, work: Work) {
  // The assertion holds because recentWorks passes only works from worksOfStudent, which finds
  // none when the session has no student.
  const studentId = call.session.studentId!;
  const classIds = classesOf(call.db, studentId).map(({ id }) => id);
  const publications = work.publications.filter(({ classId }) => classIds.includes(classId));
  // At least one publication is left, since worksOfStudent chose the work by the same classes. If
  // two of the child's classes have the work, the times of the first publication count.
  const { startTime, finishTime } = publications[0]!;
  // workRecord gets a copy with the reduced publications, so classes of other families appear
  // neither in userPublishDomains nor in publishCount. In both statuses 0 means done: a student
  // listed in handedIn has commitStatus 0.
  return {
    ...workRecord(call, { ...work, publications }),
    startTime,
    finishTime,
    qbrClassSet: { startTime, finishTime },
    commitStatus: work.handedIn.includes(studentId) ? 0 : 1,
    checkStatus: work.checked.includes(studentId) ? 0 : 1,
  };
}

function recentWorks(_: object, call: SignedInCall) {
  const { db, account, session } = call;
  // A family's works are found through classes, a teacher's through ownership. Either way the list
  // is cut before it is mapped, so at most ten records are built.
  if (session.realm === 'parent')
    return worksOfStudent(call)
      .slice(0, mostRecent)
      .map((work) => studentsWork(call, work));
  const own = db.works.where((work) => work.ownerId === account.id && work.organId === session.organId);
  return newestFirst(own)
    .slice(0, mostRecent)
    .map((work) => workRecord(call, work));
}

/** The teacher's works of a kind; `isPenWrite` 0: only those on paper that pens know. */
function ownWorks(
  { qrType, isPenWrite, ...paging }: Paged<{ qrType?: number; isPenWrite?: number }>,
  call: SignedInCall,
) {
  const { db, account, session } = call;
  // Lessons of an aid are left out, as teachingAids and periodsOfAid give those. A missing qrType
  // lets any type through, and only an isPenWrite of exactly 0 asks for pages. The search through
  // the pages comes last, so it runs only for works that passed the other tests.
  const isListed = (work: Work) =>
    work.ownerId === account.id &&
    work.organId === session.organId &&
    !work.aid &&
    (qrType === undefined || work.qrType === qrType) &&
    (isPenWrite !== 0 || db.pages.first(({ workId }) => workId === work.id) !== undefined);
  return new Page(
    newestFirst(db.works.where(isListed)).map((work) => workRecord(call, work)),
    paging,
  );
}

/** The lessons of the teacher's teaching aids. */
const lessonsOf = ({ db, account, session }: SignedInCall) =>
  db.works.where(({ aid, ownerId, organId }) => !!aid && ownerId === account.id && organId === session.organId);

function teachingAids(_: object, call: SignedInCall) {
  // The map leaves one entry for each aid: lessons of aids A, B, A give A and B. The entry keeps
  // the place of the first lesson, but its subjectId comes from the last one.
  const aids = new Map(lessonsOf(call).map(({ aid, subjectId }) => [aid!.id, { ...aid, subjectId }]));
  return [...aids].map(([id, questionBankDomain]) => ({ id, questionBankId: id, questionBankDomain }));
}

function periodsOfAid({ questionBankId }: { questionBankId: string }, call: SignedInCall) {
  const lessons = lessonsOf(call).filter(({ aid }) => aid!.id === questionBankId);
  // An aid without lessons of this teacher gives an empty array, not an entry with an empty list.
  return lessons.length > 0 ? [{ userPeriodDomains: lessons.map((lesson) => workRecord(call, lesson)) }] : [];
}

/** One paper a week and subject with the child's wrong questions, entered as it is first asked for. */
function weeklyPapers(_: object, call: SignedInCall) {
  const { db, session } = call;
  const thisWeek = weekOfYear(Date.now());
  // Holds the student's papers of all weeks. New ones are pushed onto it, so it serves both as the
  // check for duplicates and as the reply.
  const own = db.weeklyPapers.where((paper) => paper.studentId === session.studentId);
  for (const { subjectId, createTime } of worksOfStudent(call)) {
    // Looks at own anew for each work, so papers added in this loop count too: recent works in
    // subjects 3, 3 and 5 enter two papers, not three.
    const isKnown = own.some((paper) => paper.week === thisWeek && paper.subjectId === subjectId);
    // The age limit runs back from this moment, whereas papers are told apart by the number of the
    // calendar week.
    if (isKnown || createTime < Date.now() - week) continue;
    own.push(
      db.weeklyPapers.add({ id: db.newId(), studentId: session.studentId!, week: thisWeek, subjectId, isGenerate: 1 }),
    );
  }
  return own.map((paper) => ({ ...paper, subjectDomain: pick(subjects, [paper.subjectId])[0] }));
}

function makeWeeklyPaper({ id }: { id: string }, call: SignedInCall) {
  const paper = call.db.weeklyPapers.get(id);
  if (paper.studentId !== call.session.studentId) throw forbidden();
  // The flag changes before a source is looked for, so the paper counts as made even if no work of
  // its subject is found.
  paper.isGenerate = 0;
  // The list is sorted newest first, so this is the student's latest work in the subject, from
  // whatever week. With none, qbrUrl is undefined.
  const source = worksOfStudent(call).find(({ subjectId }) => subjectId === paper.subjectId);
  const [subject] = pick(subjects, [paper.subjectId]);
  return {
    qbrId: id,
    qbrName: `第${paper.week}周${subject?.name}错题周报`,
    qbrUrl: source && documentOf(call, source),
  };
}

function exportWork({ id }: { id: string }, call: SignedInCall) {
  const work = call.db.works.get(id);
  // includes compares object identity, so this relies on get and where handing out the same object
  // for a work. In a session without a student the second test is false, which leaves ownership to
  // decide.
  const isOwn = work.ownerId === call.account.id || worksOfStudent(call).includes(work);
  if (!isOwn) throw forbidden();
  return { wordUrl: documentOf(call, work) };
}

/** The classes that have the work. */
function publishedClasses({ qbId }: { qbId: string }, { db, account }: SignedInCall) {
  const work = db.works.find(qbId);
  // An unknown work and one of another teacher get the same empty answer, where exportWork would
  // refuse.
  if (work?.ownerId !== account.id) return [];
  return work.publications.map(({ classId, startTime, finishTime }) => ({
    id: `${qbId}${classId}`,
    classId,
    className: db.classes.get(classId).name,
    qbrClassSet: { startTime, finishTime, isPublish: 0 },
  }));
}

/** Each client and brand has banners of its own. */
const bannersOf = ({ type }: { type: number }, { origin }: SignedInCall) =>
  [0, 1, 2].map((index) => ({ id: `${type}-${index}`, imageUrl: `${origin}/banners/${type}-${index}.svg` }));

export const works: Endpoints = {
  '/qbms/userPeriodRest/queryOwnRecentlyQbsV2': signedIn(recentWorks),
  '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2': teacher(ownWorks),
  '/qbms/userPeriodRest/queryOwnUserQbsV2': teacher(teachingAids),
  '/qbms/userPeriodRest/queryOwnUserPeriodQbsV2': teacher(periodsOfAid),
  '/qbms/userHwcRest/queryOwnShowUserHwcDetails': signedIn(() => []),
  '/qbms/qbrClassRest/queryOwnOneQbrClassDetails': teacher(publishedClasses),
  '/qbms/questionRegroupRest/exportQuestionRegroupToWord': signedIn(exportWork),
  '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs': parent(weeklyPapers),
  '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr': parent(makeWeeklyPaper),
  '/osmdb/imageVideoRest/queryEffectiveImageVideosByOrganId': signedIn(bannersOf),
  '/qbms/userHwRest/queryOwnBTHwCounts': teacher(
    (_, { db, account }) => db.notebooks.where(({ ownerId }) => ownerId === account.id).length,
  ),
  '/qbms/kbSetRest/queryOwnKbSetBTV2': teacher(() => ({})),
};
