/*
 * Gives some seeded students fixed names and creates parents who are joined to their schools and
 * entrusted with their children. The students must be in the database already, since they are
 * looked up by class and number and changed in place; the parents' accounts are new.
 */
import type { Database } from '../records/database';
import { entrust } from '../rules/account/families';
import { join, makeAccount } from '../rules/account/people';
import { studentId } from './classes';
import { organIds } from './organs';
import { seededHash } from './teachers';

const { first, second } = organIds;

/** Students of the journeys and demonstrations, by class and number. */
const renamed: [organId: string, classNum: number, studentNum: number, name: string, sex: number][] = [
  [first, 35, 7, '陈晨', 1],
  [first, 35, 12, '张三', 1],
  [first, 35, 13, '李四', 1],
  [second, 21, 5, '小明', 1],
  [second, 21, 6, '小红', 0],
];

const parents: { name: string; mobile: string; sex: number; organs: string[]; children: string[] }[] = [
  {
    name: '陈静',
    mobile: '13900000001',
    sex: 0,
    organs: [first, second],
    children: [studentId(second, 21, 5), studentId(second, 21, 6)],
  },
  { name: '陈建华', mobile: '13800000002', sex: 1, organs: [first], children: [studentId(first, 35, 7)] },
];

export function seedFamilies(db: Database) {
  for (const [organId, classNum, studentNum, name, sex] of renamed) {
    const student = db.students.get(studentId(organId, classNum, studentNum));
    Object.assign(student, { name, sex });
    // Name and sex are kept on the student and on the account alike, so both are changed. The
    // username links the two, and a student without an account is passed over.
    const own = db.accounts.first(({ username }) => username === student.username);
    if (own) Object.assign(own, { name, sex });
  }
  for (const { name, mobile, sex, organs, children } of parents) {
    // The new account's id is needed for joining the schools and for entrusting the children.
    const { id } = makeAccount(db, { realm: 'parent', name, mobile, sex, password: seededHash });
    for (const organId of organs) join(db, id, organId);
    for (const child of children) entrust(db, id, child);
  }
}
