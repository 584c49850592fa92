/*
 * Fills the database with question banks: practice books with a drawn cover and exam papers
 * without one, besides a few applications for banks. A bank's id is derived from its name, so a
 * work joins a bank through periodOf by naming it, with no lookup. The name given there has to
 * match the bank's name to the letter.
 */
import { drawCover } from '../../drawings/cover';
import { idOf, type Database } from '../../records/database';
import type { StoredFiles } from '../../stores/storedFiles';
import { organIds } from '../organs';
import { teacherId } from '../teachers';
import { textbook } from '../textbooks';
import { past } from '../times';

const aids: [subject: string, grade: string, colour: string, addedBy?: string][] = [
  ['数学', '九年级', '#2f7fd6', '王芳'],
  ['数学', '八年级', '#1f9d7a', '王芳'],
  ['数学', '七年级', '#e08a2b'],
  ['语文', '九年级', '#c8503c'],
  ['语文', '八年级', '#8a5fc4'],
];

const examPapers: [name: string, year: number, areaId: string, semester: number][] = [
  ['2023年杭州市中考数学模拟卷', 2023, '330106', 3],
  ['2022年南京市九年级数学期末卷', 2022, '320106', 1],
];

export const bankId = (name: string) => idOf(name);

/** What makes a work a period of the bank. */
export const periodOf = (bank: string, place: number) => ({
  bankId: bankId(bank),
  place,
  isCreate: 1,
  ownerId: undefined,
  organId: undefined,
});

export function seedBanks(db: Database, files: StoredFiles) {
  // 九年级 and 数学 make 九年级数学同步练习, the name under which the plans refer to this bank.
  aids.forEach(([subject, grade, colour, addedBy], place) => {
    const name = `${grade}${subject}同步练习`;
    const cover = files.add({ type: 'image/svg+xml', bytes: drawCover(name, colour) }, 'svg');
    const createTime = past(100 + place, 9);
    const bank = db.banks.add({
      ...textbook(subject, grade),
      id: bankId(name),
      name,
      qbType: 1,
      year: 2023,
      cover,
      createTime,
    });
    // Two of the five books name a teacher and get this link to him; the others exist only as
    // banks.
    if (addedBy)
      db.userBanks.add({
        id: db.newId(),
        bankId: bank.id,
        teacherId: teacherId(addedBy),
        organId: organIds.first,
        createTime,
      });
  });
  // The place sets both status and age: the first has status 1 and is 2 days old, the fourth
  // status 4 and 20 days.
  ['九年级数学课时作业本', '中考数学专题训练', '八年级数学培优讲义', '初中数学竞赛题选'].forEach((name, place) =>
    db.bankApplications.add({
      ...textbook('数学', '九年级'),
      id: idOf(name),
      name,
      teacherId: teacherId('王芳'),
      printingDateStr: '2023年7月第1版',
      status: place + 1,
      createTime: past(2 + 6 * place, 10),
    }),
  );
  examPapers.forEach(([name, year, areaId, semester], place) => {
    const book = textbook('数学', '九年级', semester);
    db.banks.add({ ...book, id: bankId(name), name, qbType: 2, year, areaId, createTime: past(110 + place, 9) });
  });
}
