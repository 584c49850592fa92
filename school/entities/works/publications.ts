/*
 * Shows and changes which classes have a work. Links are read from publications in two directions,
 * by work or by classes, and classLink gives both the same form. Changes go through publish, which
 * takes new sets and removals together; checkRemoval tells beforehand whether a link may go.
 * studentsOfWork goes on from the links of one class to the state of each student.
 */
import type { SignedInCall } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Publication } from '../../records/works';
import { isPublicationOpenTo, isPublisher, openPublications, ownPublications } from '../../rules/works/access';
import { seatsReached } from '../../rules/works/audience';
import { mayPublish, publish, removalRefusal, type ClassSet } from '../../rules/works/publishing';
import { stateReply } from '../../rules/works/stateReply';
import { statesOn } from '../../rules/works/studentState';
import { idOfWorkMeant, workMeant, type WorkKeys } from '../../rules/works/whichWork';
import { qbrClassSetOf, workHeader } from '../../rules/works/workReply';
import { ofList, teacher, type Endpoints } from '../endpoint';

/**
 * workHeader tells a period of a bank from a work of its own. A period keeps its bank and has no
 * questionRegroupDomain; another work is given there whole, and without a bank its own id and name
 * fill questionBankDomain.
 */
function classLink(db: Database, publication: Publication) {
  const { id, classId, workId } = publication;
  const work = workHeader(db, db.works.get(workId));
  return {
    id,
    classId,
    className: db.classes.get(classId).name,
    qbrClassSet: qbrClassSetOf(publication),
    isQbOrQbr: work.isQbOrQbr,
    periodId: work.periodId,
    periodDomain: work.periodDomain,
    questionBankDomain: work.questionBankDomain ?? { id: work.id, name: work.name },
    questionRegroupDomain: work.periodId ? undefined : work,
  };
}

function linksOfWork(keys: WorkKeys, call: SignedInCall) {
  // find and the test below make an unknown work an empty list, so a client may still ask about a
  // work that is gone.
  const work = call.db.works.find(idOfWorkMeant(keys));
  return work ? ownPublications(call, work).map((entry) => classLink(call.db, entry)) : [];
}

function linksOfClasses({ classIds = [] }: { classIds?: string[] }, call: SignedInCall) {
  // The classes come from the client, so each publication in them must also pass
  // isPublicationOpenTo. Those that don't are left out without an error, and no classIds means no
  // links.
  const { db } = call;
  return db.publications
    .where(({ classId }) => classIds.includes(classId))
    .filter((entry) => isPublicationOpenTo(call, entry))
    .sort((a, b) => b.createTime - a.createTime)
    .map((entry) => classLink(db, entry));
}

/** A link that has just been removed is left out: the check is read again together with the links. */
function checkRemoval(links: { id: string }[], call: SignedInCall) {
  return links
    .flatMap(({ id }) => call.db.publications.find(id) ?? [])
    .map((publication) => {
      // One link that the caller may not manage refuses the whole request, not just its own row.
      if (!isPublisher(call, publication)) throw forbidden();
      const notCanDelMsg = removalRefusal(call.db, publication);
      // 0 means that the link can be removed: without a message from removalRefusal isCanDel is 0,
      // with one it is 1.
      return { id: publication.id, isCanDel: notCanDelMsg ? 1 : 0, notCanDelMsg };
    });
}

interface QbAndClassesUpdate extends WorkKeys {
  qbrClassSets?: ClassSet[] | null;
  delIds?: string[] | null;
}

function updateClasses(request: QbAndClassesUpdate, call: SignedInCall) {
  // studentIds is overwritten after the spread, so a choice of students sent by the client doesn't
  // reach publish by this way.
  const sets = (request.qbrClassSets ?? []).map((set) => ({ ...set, studentIds: undefined }));
  publish(call, workMeant(call.db, request), sets, request.delIds ?? []);
}

/** One row for each student of a class who has the work. */
function studentsOfWork(request: WorkKeys & { ctchClassId: string }, call: SignedInCall) {
  const { db } = call;
  const work = workMeant(db, request);
  const publications = openPublications(call, work).filter(({ classId }) => classId === request.ctchClassId);
  // A class without the work is refused only to someone who may not publish it either. One who may
  // goes on with no publications.
  if (publications.length === 0 && !mayPublish(call, work)) throw forbidden();
  // Prepared once for the work and then asked for each seat.
  const stateOf = statesOn(db, work.id);
  return { baseReports: seatsReached(db, publications).map((seat) => stateReply(db, seat, stateOf(seat.studentId))) };
}

export const publications: Endpoints = {
  '/qbms/qbrClassRest/queryOwnOneQbrClassDetails': teacher(linksOfWork),
  '/qbms/qbrClassRest/queryClassesQbrClassDetails': teacher(linksOfClasses),
  '/qbms/qbrClassRest/checkOneQbrClassToDelApps': teacher(ofList(checkRemoval)),
  '/qbms/qbrClassRest/updateQbAndClassV2s': teacher(updateClasses),
  '/qbms/bbbRest/queryOneQbClassBbbStudentV2s': teacher(studentsOfWork),
};
