import { Check, Commit } from '@/domain/marking/students';
import type { Caller } from '../../calls/call';
import type { Database } from '../../records/database';
import type { Publication } from '../../records/works';
import { isFamily, ownerIdOf } from '../caller';
import { publicationFor, worksGivenTo } from './audience';
import { studentState } from './studentState';

export interface Disclosure {
  /** Keys, analyses and model answers. */
  keys: boolean;
  /** The child's own; the class's figures are never withheld. */
  scores: boolean;
}

/** Whether the student may have the keys by now, as that class's settings say. */
function givesKeys(db: Database, { workId, settings }: Publication, studentId: string) {
  const { checkStatus, commitStatus } = studentState(db, workId, studentId);
  const isOpen: Record<number, boolean> = {
    2: Date.now() > (settings.answerTime ?? Infinity),
    3: commitStatus === Commit.handedIn,
    4: checkStatus === Check.marked,
    5: true,
  };
  return !!isOpen[settings.isShowAnswer];
}

/** What a student's family gets of a work now. Of a work that was not published to him it gets neither. */
export function familyGets(db: Database, workId: string, studentId: string): Disclosure {
  const publication = publicationFor(db, workId, studentId);
  if (!publication) return { keys: false, scores: false };
  const school = db.organs.get(db.students.get(studentId).organId);
  return {
    keys: givesKeys(db, publication, studentId),
    scores: publication.settings.isShowScore === 0 && school.answerReportScore === 0,
  };
}

/** The topics whose keys the student may not have yet, not by way of a paper of his own either. */
export function closedTopics(db: Database, studentId: string) {
  const isHis = (record: { studentId: string }) => record.studentId === studentId;
  const answered = [db.answers, db.enteredWrongs].flatMap((table) => table.where(isHis).map(({ workId }) => workId));
  const workIds = new Set([...worksGivenTo(db, studentId).map(({ id }) => id), ...answered]);
  // What he answered in a class that he has left stays closed while any class is at it.
  const isClosed = (workId: string) => {
    const own = publicationFor(db, workId, studentId);
    return (own ? [own] : db.publications.of(workId)).some((each) => !givesKeys(db, each, studentId));
  };
  return new Set([...workIds].filter(isClosed).flatMap((id) => db.questions.of(id).map(({ topicId }) => topicId)));
}

/** What any caller gets of a work: from teachers nothing is withheld. */
export const callerGets = (call: Caller, workId: string, studentId = ownerIdOf(call)): Disclosure =>
  isFamily(call) ? familyGets(call.db, workId, studentId) : { keys: true, scores: true };
