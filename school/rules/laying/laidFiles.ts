import { ContentMode, PageType } from '@/domain/laying/settings';
import { dottedPdfOf } from '../../drawings/dotRaster';
import type { Sheet } from '../../drawings/sheet';
import type { Database } from '../../records/database';
import type { LaidFile, LayingSettings } from '../../records/laying';
import type { Work } from '../../records/works';
import type { StoredFiles } from '../../stores/storedFiles';
import { layWork } from '../pages/layWork';
import { answerCardOf, paperOf } from '../papers/paper';
import { questionsOf } from '../questions/rows';

export interface FileStores {
  db: Database;
  files: StoredFiles;
}

export const plainLaying: LayingSettings = {
  pageType: PageType.portrait,
  contentMode: ContentMode.together,
  isGrey: false,
};

export const laidPdfOf = (sheets: Sheet[], { pageType, isGrey }: LayingSettings) =>
  dottedPdfOf(sheets, { isGrey, isLandscape: pageType === PageType.landscape });

/** `draw` takes the place of the sheets for a document that came as a PDF. */
export function addLaidFile(
  { db, files }: FileStores,
  { id: workId, name }: { id: string; name: string },
  sheets: Sheet[],
  settings: LayingSettings,
  draw = () => laidPdfOf(sheets, settings),
): LaidFile {
  const path = files.addNamed(`${name}.pdf`, 'application/pdf', draw);
  return db.laidFiles.add({ id: db.newId(), workId, name, path, sheets, time: Date.now(), ...settings });
}

/** Each question on a page of its own, under the stem that it shares. */
function lecturePages(db: Database, work: Work) {
  const head = { ...work, outFuseSet: undefined };
  return questionsOf(db, work.id).flatMap((question) => {
    const stem = db.questions.find(question.headId);
    return paperOf(db, head, stem ? [stem, question] : [question]);
  });
}

/** Gives the work its printed pages where it has none yet, and one more laid file. */
export function layFile(stores: FileStores, work: Work, settings = plainLaying): LaidFile {
  const { db } = stores;
  const printed = layWork(db, work).map(({ sheet }) => sheet);
  const sheetsOf = {
    [ContentMode.together]: () => printed,
    [ContentMode.lecturing]: () => lecturePages(db, work),
    [ContentMode.separateCard]: () => [...printed, ...answerCardOf(db, work, db.questions.of(work.id))],
  };
  return addLaidFile(stores, work, sheetsOf[settings.contentMode](), settings);
}

export function removeLaidFiles({ db, files }: FileStores, workId: string) {
  for (const { printedPageId } of db.copyPackages.of(workId).flatMap(({ covers }) => covers))
    db.pages.remove(db.pages.find(printedPageId));
  for (const table of [db.laidFiles, db.copyPackages]) {
    for (const { path } of table.of(workId)) files.remove(path);
    table.removeOf(workId);
  }
}

/** What a finished task tells of a laid file. */
export const maskOf = (origin: string, { workId, name, path }: LaidFile, isQbOrQbr: number) => ({
  qbId: workId,
  isQbOrQbr,
  destPdf: origin + path,
  destPdfFileName: name,
});
