/*
 * Fills the database with classes, their subject teachers and their students, then adds one choir
 * drawn from several classes. Each entry of `rows` becomes a class record, a course teacher for
 * each subject and a run of enrolled students. Ids are computed from organ, class and number, so
 * other seeds can name a student without a query. The choir comes last because it picks from the
 * students that the loop has enrolled.
 */
import { grades, idsOf, subjects } from '../catalogues/lookups';
import { idOf, type Database } from '../records/database';
import { enrol } from '../rules/account/people';
import { currentWeek } from '../rules/time/terms';
import { courseId, organIds } from './organs';
import { studentNames } from './studentNames';
import { seededHash, teacherId } from './teachers';

/**
 * The teaching organs are unpacked here because `rows` below names them in each entry.
 */
const { first, second, small } = organIds;

type Row = [
  organId: string,
  /** Written before a student number; its first digit is the year of middle school. */
  classNum: number,
  students: number,
  headTeacher: string | undefined,
  /** Subject and teacher. */
  taught: Record<string, string>,
];

/**
 * Order matters: all classes draw from one run of student names, so a new row or a changed count
 * shifts the names of every student after it.
 */
const rows: Row[] = [
  [first, 35, 42, '王芳', { 数学: '王芳', 语文: '刘洋', 物理: '陈立新', 英语: '赵雪梅', 化学: '孙国平' }],
  [first, 34, 40, '陈立新', { 数学: '王芳', 语文: '刘洋', 物理: '陈立新', 英语: '赵雪梅' }],
  [first, 33, 38, '赵雪梅', { 英语: '赵雪梅', 化学: '孙国平', 物理: '陈立新' }],
  [first, 32, 36, '孙国平', { 化学: '孙国平', 英语: '赵雪梅' }],
  [first, 24, 41, '林晓燕', { 数学: '王芳', 语文: '林晓燕', 历史: '何志远', 地理: '徐静', 生物: '马丽华' }],
  [first, 23, 39, '何志远', { 语文: '刘洋', 历史: '何志远', 生物: '马丽华' }],
  [first, 22, 37, undefined, { 生物: '马丽华', 语文: '林晓燕' }],
  [first, 21, 38, '徐静', { 地理: '徐静', 历史: '何志远' }],
  [first, 12, 40, '黄建国', { 数学: '黄建国', 语文: '林晓燕', 英语: '赵雪梅' }],
  [first, 11, 39, '赵雪梅', { 数学: '黄建国', 英语: '赵雪梅' }],
  [second, 21, 30, '高翔', { 语文: '高翔' }],
  [small, 11, 24, '吴强', { 数学: '吴强', 英语: '周敏' }],
];

/**
 * The organ is part of the id because class numbers repeat: 21 and 11 each occur in two organs.
 */
export const classId = (organId: string, classNum: number) => idOf(`class ${organId} ${classNum}`);
/**
 * Takes the plain number, such as 7, not the padded '07' that is stored as `studentNum`.
 */
export const studentId = (organId: string, classNum: number, studentNum: number) =>
  idOf(`student ${organId} ${classNum} ${studentNum}`);

const choirSize = 200;

export function seedClasses(db: Database) {
  const yearNow = currentWeek().schoolYear;
  const names = studentNames();
  for (const [organId, classNum, students, headTeacher, taught] of rows) {
    // Class 35 gives year 3, so 九年级, and the series began two years before the current school
    // year. Only tens digits 1 to 3 have a grade in the list.
    const year = Math.floor(classNum / 10);
    const [gradeId = ''] = idsOf(grades, ['七年级', '八年级', '九年级'][year - 1]!);
    const seriesName = String(yearNow - year + 1);
    const { id } = db.classes.add({
      id: classId(organId, classNum),
      name: `${classNum}班`,
      classNum,
      organId,
      gradeId,
      seriesName,
      type: 1,
      createTime: new Date(Number(seriesName), 7, 28, 9).getTime(),
      headTeacherId: headTeacher && teacherId(headTeacher),
      chosenBy: [],
    });
    // Each subject name must be known to the catalogue, since the first id found is used
    // unchecked.
    for (const [subject, teacher] of Object.entries(taught))
      db.courseTeachers.add({
        id: db.newId(),
        classId: id,
        teacherId: teacherId(teacher),
        courseId: courseId(gradeId, idsOf(subjects, subject)[0]!),
      });
    // Numbers start at 1 and have no gaps, which the loop in `seedExerciseBooks` relies on.
    for (let number = 1; number <= students; number++) {
      const child = { id: studentId(organId, classNum, number), ...names.next().value };
      enrol(db, db.organs.get(organId), child, seededHash);
      db.classStudents.add({
        id: db.newId(),
        classId: id,
        studentId: child.id,
        studentNum: String(number).padStart(2, '0'),
      });
    }
  }
  seedChoir(db, String(yearNow));
}

/** A study group across the classes, as large as they come. */
function seedChoir(db: Database, seriesName: string) {
  // Added apart from `rows` because 99 would give year 9, which has no grade.
  const [gradeId = ''] = idsOf(grades, '八年级');
  const { id } = db.classes.add({
    id: classId(first, 99),
    name: '合唱团',
    classNum: 99,
    organId: first,
    gradeId,
    seriesName,
    type: 0,
    createTime: new Date(Number(seriesName), 8, 12, 16).getTime(),
    creatorId: teacherId('王芳'),
    chosenBy: [],
  });
  // The rows enrol 390 students in this organ, so there are enough for all 200 places. Singers
  // keep their own class and gain a second `classStudents` row here.
  const singers = db.students.where(({ organId }) => organId === first).slice(0, choirSize);
  singers.forEach((singer, index) =>
    db.classStudents.add({ id: db.newId(), classId: id, studentId: singer.id, studentNum: String(index + 1) }),
  );
}
