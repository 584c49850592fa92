import { MakeType } from '@/domain/papers/paperOptions';
import type { Caller } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Publication, PublishSettings, Work } from '../../records/works';
import { seatsIn } from '../classes/seats';
import { readAgain } from '../readAgain';
import { userBankOf } from '../textbooks/banks';
import { ownPublications, owns } from './access';
import { studentIdsOf } from './audience';
import { handInWritten } from './handInByPen';

/** A `qbrClassSet` as it is sent; the paper maker adds the students of a layered or individual paper. */
export interface ClassSet extends Partial<PublishSettings> {
  classId: string;
  studentIds?: string[];
}

/** What she has published stays hers to change, also when she has removed the aid that it is from. */
export const mayPublish = (call: Caller, work: Work) =>
  call.session.realm === 'teacher' &&
  (owns(call, work) || userBankOf(call, work.bankId) !== undefined || ownPublications(call, work).length > 0);

export function settingsOf(set: Partial<PublishSettings>): PublishSettings {
  const { startTime, finishTime, answerTime, isShowAnswer = 4, isShowScore = 0, isPhoto = 1, isPublish = 1 } = set;
  if (typeof startTime !== 'number' || typeof finishTime !== 'number' || startTime >= finishTime)
    throw new Refusal('发布时间必须小于截止时间');
  if (isShowAnswer === 2 && typeof answerTime !== 'number') throw new Refusal('请选择公布答案的时间');
  return {
    startTime,
    finishTime,
    isShowAnswer,
    isShowScore,
    isPhoto,
    isPublish,
    ...(isShowAnswer === 2 && { answerTime }),
  };
}

/** Why the class can't be taken off the work, if it is so. */
export function removalRefusal(db: Database, publication: Publication): string | undefined {
  const { workId } = publication;
  const traces = [...db.handIns.of(workId), ...db.answers.of(workId), ...db.boxMarks.of(workId)];
  const begun = new Set(traces.map(({ studentId }) => studentId));
  const count = studentIdsOf(db, [publication]).filter((id) => begun.has(id)).length;
  return count > 0 ? `已有${count}人提交，无法删除` : undefined;
}

/** Individual papers are for those alone whose questions they hold; any other work is for the whole class. */
function readersIn(db: Database, work: Work, classId: string): string[] | undefined {
  if (work.makeType !== MakeType.individual) return undefined;
  const owners = new Set(db.questions.of(work.id).map(({ studentId }) => studentId));
  const readers = seatsIn(db, classId).filter(({ studentId }) => owners.has(studentId));
  if (readers.length === 0) throw new Refusal('该班学生在这份个性卷中没有题目');
  return readers.map(({ studentId }) => studentId);
}

/** A class has one current work of a subject. */
function endOtherCurrent(db: Database, current: Publication, { subjectId }: Work) {
  for (const other of db.publications.where((entry) => entry !== current && entry.classId === current.classId))
    if (db.works.get(other.workId).subjectId === subjectId) other.settings = { ...other.settings, isPublish: 1 };
}

/** All or nothing. Classes that are named neither way stay as they are. */
export function publish(call: Caller, work: Work, sets: ClassSet[], delIds: string[] = []) {
  const { db, account, session } = call;
  if (!mayPublish(call, work)) throw forbidden();
  // One that has gone already was taken back on another device, or by a request whose reply was lost.
  const removed = delIds.flatMap((id) => db.publications.find(id) ?? []);
  for (const publication of removed) {
    if (!ownPublications(call, work).includes(publication)) throw forbidden();
    const refusal = removalRefusal(db, publication);
    if (refusal) throw new Refusal(refusal);
  }
  const checked = sets.map((set) => {
    if (db.classes.get(set.classId).organId !== session.organId) throw forbidden();
    const [known] = ownPublications(call, work, set.classId);
    const studentIds = set.studentIds ?? known?.studentIds ?? readersIn(db, work, set.classId);
    return { classId: set.classId, studentIds, settings: settingsOf(set) };
  });

  for (const publication of removed) db.publications.remove(publication);
  for (const { classId, studentIds, settings } of checked) {
    const [known] = ownPublications(call, work, classId);
    const publication = known
      ? Object.assign(known, { settings })
      : db.publications.add({
          id: db.newId(),
          workId: work.id,
          classId,
          teacherId: account.id,
          settings,
          studentIds,
          createTime: Date.now(),
        });
    if (settings.isPublish === 0) endOtherCurrent(db, publication, work);
  }
  const given = sets.flatMap(({ classId }) => ownPublications(call, work, classId));
  handInWritten(call.school, work.id, studentIdsOf(db, given));
  readAgain(call.school, [account.id, ...studentIdsOf(db, [...removed, ...given])], 'publishing', session);
}
