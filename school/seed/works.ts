/*
 * Stores the works that teachers have set, with the classes they went to, the students who handed
 * in and the printed pages. Each row yields one work and a page for each of its sheets. Page ids
 * run on from work to work, while exercise numbers start again at 1. Organs and class seats must
 * be there first, because the school's name and the students are read from them.
 */
import { paper } from '../drawings/worksheet';
import { grades, idsOf, subjects } from '../lookups';
import { idOf, type Database } from '../records/database';
import { classId } from './classes';
import { sheets, type SheetContent } from './exercises';
import { organIds } from './organs';
import { teacherId } from './teachers';

const { first, second } = organIds;
const day = 24 * 3600_000;

type Row = [
  name: string,
  teacher: string,
  organId: string,
  qrType: number,
  subject: string,
  grade: string,
  classNums: number[],
  daysAgo: number,
  /** Pages that the pen knows. */
  sheets: SheetContent[],
  /** The teaching aid that it is a lesson of. */
  aid?: string,
];

const rows: Row[] = [
  ['二次函数的图象与性质', '王芳', first, 1, '数学', '九年级', [35, 34], 1, sheets.quadratic],
  ['勾股定理及其应用', '王芳', first, 1, '数学', '八年级', [24], 2, sheets.pythagoras],
  ['九年级数学阶段检测', '王芳', first, 2, '数学', '九年级', [35], 6, sheets.algebra],
  ['《岳阳楼记》阅读练习', '刘洋', first, 1, '语文', '九年级', [35, 34], 1, sheets.yueyang],
  ['浮力计算专项', '陈立新', first, 1, '物理', '九年级', [35, 34], 3, sheets.buoyancy],
  ['现在完成时专项练习', '赵雪梅', first, 1, '英语', '九年级', [35, 33], 4, sheets.perfect],
  ['《背影》课后练习', '高翔', second, 1, '语文', '八年级', [21], 1, sheets.beiying],
  ['21.2 解一元二次方程', '王芳', first, 1, '数学', '九年级', [35], 8, sheets.equations, '九年级数学同步练习'],
  ['24.1 圆的有关性质', '王芳', first, 1, '数学', '九年级', [35], 7, sheets.circle, '九年级数学同步练习'],
];

const firstPage = 1201;

export function seedWorks(db: Database) {
  let pageId = firstPage;
  for (const [name, teacher, organId, qrType, subject, grade, classNums, daysAgo, pages, aid] of rows) {
    const createTime = Date.now() - daysAgo * day;
    // Each class gets three days, so a work set one day ago is still open and one set six days ago
    // is over.
    const publications = classNums.map((classNum) => ({
      classId: classId(organId, classNum),
      startTime: createTime,
      finishTime: createTime + 3 * day,
    }));
    const students = publications.flatMap((entry) =>
      db.classStudents.where((seat) => seat.classId === entry.classId).map(({ studentId }) => studentId),
    );
    // Of every seven students in a row, the first daysAgo + 2 have handed in: 3 after one day, 5
    // after three, and everybody from five days on.
    const handedIn = students.filter((_, index) => index % 7 < daysAgo + 2);
    // Once a work is more than two days old, the first half of those who handed in counts as
    // checked; slice drops the fraction, so 7 give 3. Works with the same aid name share the aid's
    // id.
    const work = db.works.add({
      id: db.newId(),
      name,
      organId,
      ownerId: teacherId(teacher),
      qrType,
      createTime,
      publications,
      subjectId: idsOf(subjects, subject)[0]!,
      gradeId: idsOf(grades, grade)[0]!,
      makeType: 1,
      createStatus: 3,
      aid: aid ? { id: idOf(aid), name: aid } : undefined,
      handedIn,
      checked: daysAgo > 2 ? handedIn.slice(0, handedIn.length / 2) : [],
    });
    let firstNumber = 1;
    pages.forEach((sheet, index) => {
      const { name: organ } = db.organs.get(organId);
      // The id is built before pageId++ counts up, so both carry the same number. With the two
      // lines swapped, the id would be one ahead.
      db.pages.add({
        id: `${pageId}-${paper.paperTypeInt}`,
        pageId: pageId++,
        ...paper,
        pageNumber: index + 1,
        workId: work.id,
        sheet: { ...sheet, organ, page: index + 1, pages: pages.length, firstNumber },
      });
      // Adds up the exercises of all sections on the sheet: after a first page with 5, the next
      // starts at 6. This has to follow the add, which still needs the old number.
      firstNumber += sheet.sections.flatMap(({ exercises }) => exercises).length;
    });
  }
  db.notebooks.add({ id: db.newId(), name: '听课笔记', ownerId: teacherId('刘洋'), createTime: Date.now() - 20 * day });
  db.notebooks.add({ id: db.newId(), name: '教研笔记', ownerId: teacherId('王芳'), createTime: Date.now() - 40 * day });
}
