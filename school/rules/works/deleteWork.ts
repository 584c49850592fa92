import type { Work } from '../../records/works';
import type { School } from '../../school';
import { removeLaidFiles } from '../laying/laidFiles';

/** The topics stay: other works may share them. */
export function deleteWork({ db, files, strokes }: School, work: Work) {
  const photos = db.handIns.of(work.id).flatMap((handIn) => handIn.photos);
  const paths = [
    ...photos.flatMap(({ path, markedPath }) => [path, markedPath]),
    ...db.answers.of(work.id).map(({ model }) => model?.path),
  ];
  for (const path of paths) if (path) files.remove(path);

  const printed = db.pages.of(work.id);
  for (const written of strokes.all())
    if (printed.some(({ pageId, paperTypeInt }) => pageId === written.pi && paperTypeInt === written.pt))
      strokes.clean(written.ownerId, [written]);

  const { publications, handIns, answers, boxMarks, enteredWrongs, boxes, pages, questions } = db;
  for (const table of [publications, handIns, answers, boxMarks, enteredWrongs, boxes, pages, questions])
    table.removeOf(work.id);
  removeLaidFiles({ db, files }, work.id);
  db.works.remove(work);
}
