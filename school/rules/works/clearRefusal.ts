/*
 * Decides whether a press to clear a student's strokes on a work may go ahead, and throws a
 * `Refusal` if not. Callers outside the parent realm pass at once; for a parent, marking is
 * checked before the deadline.
 */
import type { Caller } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import { publicationFor } from './audience';

export function isMarkedByTeacher({ db }: Pick<Caller, 'db'>, workId: string, studentId: string) {
  const isHis = (record: { studentId: string }) => record.studentId === studentId;
  // A verdict without a `judgeId` doesn't count, but one box mark does.
  return db.answers.of(workId).some((answer) => isHis(answer) && answer.judgeId) || db.boxMarks.of(workId).some(isHis);
}

/** What a teacher has marked, or waits to mark, doesn't go by a family's press. */
export function needOpenForClear(call: Caller, workId: string, studentId: string) {
  const { db, session } = call;
  if (session.realm !== 'parent') return;
  if (isMarkedByTeacher(call, workId, studentId)) throw new Refusal('老师已批改，不能清除笔迹');
  const publication = publicationFor(db, workId, studentId);
  // Without a publication there is no deadline to miss.
  if (publication && Date.now() > publication.settings.finishTime) throw new Refusal('已超过截止时间，不能清除笔迹');
}
