import type { Answer } from '../../records/answers';
import type { PrintedPage } from '../../records/printedPages';
import type { School } from '../../school';
import { judgeByKey } from '../marking/markAgain';
import { setModel } from '../marking/modelAnswer';
import { isStudentsPen } from '../pens/penHolders';
import { publicationFor } from './audience';
import { handInOf } from './studentState';
import { tellOfHandIn } from './tellOfHandIn';

/** A student's own first stroke on a work that he was given hands it in. */
export function handInByPen(school: School, studentId: string, { workId }: PrintedPage) {
  const { db } = school;
  if (handInOf(db, workId, studentId) || !publicationFor(db, workId, studentId)) return;
  db.handIns.add({ id: db.newId(), workId, studentId, time: Date.now(), by: 'pen', photos: [] });
  tellOfHandIn(school, workId, studentId);
}

/** Paper may be handed out, and written on, before its work is published. */
export function handInWritten(school: School, workId: string, studentIds: string[]) {
  const { db, strokes } = school;
  for (const studentId of studentIds.filter((id) => !handInOf(db, workId, id))) {
    const written = db.pages
      .of(workId)
      .find(({ pageId, paperTypeInt }) =>
        strokes.on(studentId, pageId, paperTypeInt).some(({ mac }) => isStudentsPen(db, mac)),
      );
    if (written) handInByPen(school, studentId, written);
  }
}

/**
 * After a student's page was cleared: what was marked there is gone, and a hand-in by pen goes with its last stroke. An
 * answer chosen in the app is no writing, and goes back to the machine's verdict.
 */
export function takeBackPage(school: School, studentId: string, { id, workId }: PrintedPage) {
  const { db, strokes } = school;
  const boxes = db.boxes.of(workId).filter(({ printedPageId }) => printedPageId === id);
  const isHis = (record: { studentId: string }) => record.studentId === studentId;
  db.boxMarks.removeOf(workId, (marks) => isHis(marks) && boxes.some((box) => box.id === marks.boxId));
  const isOnPage = (answer: Answer) => isHis(answer) && boxes.some((box) => box.questionId === answer.questionId);
  for (const answer of db.answers.of(workId).filter(isOnPage)) {
    setModel(school, answer);
    if (answer.userAnswer === undefined || answer.remark) db.answers.remove(answer);
    else judgeByKey(school, db.questions.get(answer.questionId), Object.assign(answer, { judgeId: undefined }));
  }
  const hasWriting = db.pages.of(workId).some((page) => strokes.has(studentId, page.pageId, page.paperTypeInt));
  if (!hasWriting) db.handIns.removeOf(workId, (handIn) => isHis(handIn) && handIn.by === 'pen');
}
