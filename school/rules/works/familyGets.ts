import { showAnswer, showScore } from '@/domain/works/answerVisibility';
import type { Database } from '../../records/database';
import type { Caller } from '../../server/endpoint';
import { isFamily, ownerIdOf } from '../caller';
import { publicationFor, worksGivenTo } from './audience';
import { studentState } from './studentState';

export interface Disclosure {
  /** Keys, analyses and model answers. */
  keys: boolean;
  /** The child's own; the class's figures are never withheld. */
  scores: boolean;
}

/** What a student's family gets of a work now. Of a work that was not published to him it gets neither. */
export function familyGets(db: Database, workId: string, studentId: string): Disclosure {
  const settings = publicationFor(db, workId, studentId)?.settings;
  if (!settings) return { keys: false, scores: false };
  const { checkStatus, commitStatus } = studentState(db, workId, studentId);
  const school = db.organs.get(db.students.get(studentId).organId);
  return {
    keys: showAnswer(settings.isShowAnswer, checkStatus, settings.answerTime, commitStatus),
    scores: showScore(settings.isShowScore) && school.answerReportScore === 0,
  };
}

/** The topics whose keys the student may not have yet, not by way of a paper of his own either. */
export const closedTopics = (db: Database, studentId: string) =>
  new Set(
    worksGivenTo(db, studentId)
      .filter(({ id }) => !familyGets(db, id, studentId).keys)
      .flatMap(({ id }) => db.questions.of(id).map(({ topicId }) => topicId)),
  );

/** What any caller gets of a work: from teachers nothing is withheld. */
export const callerGets = (call: Caller, workId: string, studentId = ownerIdOf(call)): Disclosure =>
  isFamily(call) ? familyGets(call.db, workId, studentId) : { keys: true, scores: true };
