import type { School } from '../../school';

/** What students handed in and got for a work, with its pictures: all of it, or one student's. */
export function removeResults({ db, files }: School, workId: string, studentId?: string) {
  const isMeant = (record: { studentId: string }) => !studentId || record.studentId === studentId;
  const photos = db.handIns
    .of(workId)
    .filter(isMeant)
    .flatMap((handIn) => handIn.photos);
  const paths = [
    ...photos.flatMap(({ path, markedPath }) => [path, markedPath]),
    ...db.answers
      .of(workId)
      .filter(isMeant)
      .map(({ model }) => model?.path),
  ];
  for (const path of paths) if (path) files.remove(path);
  for (const table of [db.handIns, db.answers, db.boxMarks, db.enteredWrongs]) table.removeOf(workId, isMeant);
}
