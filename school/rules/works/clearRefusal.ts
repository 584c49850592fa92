import type { Caller } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import { publicationFor } from './audience';

/** What a teacher has marked, or waits to mark, doesn't go by a family's press. */
export function needOpenForClear({ db, session }: Caller, workId: string, studentId: string) {
  if (session.realm !== 'parent') return;
  const isHis = (record: { studentId: string }) => record.studentId === studentId;
  const isMarked =
    db.answers.of(workId).some((answer) => isHis(answer) && answer.judgeId) || db.boxMarks.of(workId).some(isHis);
  if (isMarked) throw new Refusal('老师已批改，不能清除笔迹');
  const publication = publicationFor(db, workId, studentId);
  if (publication && Date.now() > publication.settings.finishTime) throw new Refusal('已超过截止时间，不能清除笔迹');
}
