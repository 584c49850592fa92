/*
 * Builds a zip with one PDF per copy of a laid file, either for a class's students or for a number
 * of unassigned copies. `addPackage` first settles the copies, then prints a cover page for each,
 * finds a free name, adds the zip to the stored files and last records the package. Labels and
 * covers come from the same list and so stand in the same order.
 */
import JSZip from 'jszip';
import { handlerShowStudentNumb, safeFileName } from '@/domain/text/text';
import { formatDate } from '@/domain/time/time';
import { copyCover } from '../../drawings/copyCover';
import type { Database } from '../../records/database';
import type { CopyPackage, LaidFile } from '../../records/laying';
import { rollOf } from '../classes/studentReply';
import { printPage } from '../pages/layWork';
import { laidPdfOf, type FileStores } from './laidFiles';

/** For whom the copies are: the students of a class, or nobody yet. */
type Audience = { classId: string } | { copies: number; hwId: string };

/** Leaves room in a file's name for what tells it from others. */
const longestTitle = 40;

/** The label stands on top of each page, and names the copy's file. */
function copiesFor(db: Database, audience: Audience): { number: number; label: string; studentId?: string }[] {
  if ('copies' in audience)
    return Array.from({ length: audience.copies }, (_, place) => ({ number: place + 1, label: `第${place + 1}份` }));
  // A student's cover is numbered by his student number, so "07" gives 7, while unassigned copies
  // count up from 1.
  return rollOf(db, audience.classId).map(({ id, name, studentNum }) => ({
    number: Number(studentNum),
    label: `${handlerShowStudentNumb(studentNum)}号 ${name}`,
    studentId: id,
  }));
}

async function zipOf(file: LaidFile, labels: string[]) {
  const zip = new JSZip();
  for (const [place, text] of labels.entries()) {
    const label = { text, x: 220, y: 170, size: 50 };
    // Sheets and their texts are copied, not changed: `copyCover` and the file's sheets serve
    // every copy, and labels would otherwise pile up on them.
    const sheets = [copyCover, ...file.sheets].map((sheet) => ({ ...sheet, texts: [label, ...sheet.texts] }));
    const name = safeFileName(`${text}.pdf`);
    // Adding a second entry under the same name would replace the first, so a repeated name gets
    // its place in front: the third copy becomes "3_" and the name.
    zip.file(zip.file(name) ? `${place + 1}_${name}` : name, await laidPdfOf(sheets, file));
  }
  return zip.generateAsync({ type: 'nodebuffer' });
}

/** Devices keep a package under its name, so no two have the same. */
function freeName(db: Database, wanted: string) {
  // Tries "x.zip", then "x-2.zip", "x-3.zip" and so on. The comparison is made after
  // `safeFileName`, on the name as it is stored.
  for (let count = 1; ; count++) {
    const name = safeFileName(`${wanted}${count > 1 ? `-${count}` : ''}.zip`);
    if (!db.copyPackages.first((entry) => entry.name === name)) return name;
  }
}

export function addPackage({ db, files }: FileStores, file: LaidFile, audience: Audience, time: number): CopyPackage {
  const copies = copiesFor(db, audience);
  const labels = copies.map(({ label }) => label);
  // Each copy gets a printed page of its own, whose id ties the paper cover to the student, if
  // there is one. `removeLaidFiles` later finds these pages through `covers`.
  const covers = copies.map(({ number, studentId }) => ({
    printedPageId: printPage(db, copyCover, number).id,
    studentId,
  }));
  const whose = 'classId' in audience ? db.classes.get(audience.classId).name : `智能本${audience.copies}份`;
  // The cut keeps the end, so whose copies they are survives a long title: of 50 characters, "_"
  // and a class name of 4, the last 35 of the title remain. The time goes only to the minute, so
  // `freeName` must still tell apart packages made within one.
  const name = freeName(db, `${`${file.name}_${whose}`.slice(-longestTitle)}_${formatDate(time, 'yyyyMMddHHmm')}`);
  const path = files.addNamed(name, 'application/zip', () => zipOf(file, labels));
  const hwId = 'hwId' in audience ? audience.hwId : undefined;
  return db.copyPackages.add({
    id: db.newId(),
    workId: file.workId,
    laidFileId: file.id,
    name,
    path,
    hwId,
    covers,
    time,
  });
}
