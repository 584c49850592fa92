/*
 * Creates the teachers' accounts and their memberships in schools. A row describes one person: the
 * account is made once and then joined to each school of the row, with the same subject, grades
 * and role names. Organs must be seeded before, because the role ids are looked up in the organ
 * itself.
 */
import { editions, grades, idsOf, subjects } from '../catalogues/lookups';
import { idOf, type Database } from '../records/database';
import { hashPassword } from '../rules/account/passwords';
import { join, makeAccount } from '../rules/account/people';
import { organIds } from './organs';

/** Of every seeded account. */
const seededPassword = 'abc123';
/**
 * Computed once when the module loads and shared by the accounts, so they need no hashing one by
 * one.
 */
export const seededHash = hashPassword(seededPassword);

type Row = [
  name: string,
  mobile: string,
  username: string,
  sex: number,
  subject: string,
  grades: string[],
  roles: string[],
  organs: string[],
  /** The school that the teacher administers. */
  administers?: string,
];

const { open, first, second, small } = organIds;

/**
 * Subjects, grades and roles are turned into ids by name, so they must be spelled as in the
 * lookups and in the organs' roles.
 */
const rows: Row[] = [
  ['王芳', '13800000001', 'wangfang', 0, '数学', ['八年级', '九年级'], ['教务主任', '班主任'], [open, first], first],
  ['刘洋', '13800000002', 'liuyang', 1, '语文', ['八年级', '九年级'], ['任课老师'], [first, second]],
  ['周敏', '13800000003', 'zhoumin', 0, '英语', ['七年级'], ['校长'], [small], small],
  ['吴强', '13800000004', 'wuqiang', 1, '数学', ['七年级'], ['班主任'], [small]],
  ['陈立新', '13800000005', 'chenlixin', 1, '物理', ['八年级', '九年级'], ['年级组长', '班主任'], [first]],
  ['赵雪梅', '13800000006', 'zhaoxuemei', 0, '英语', ['七年级', '九年级'], ['班主任'], [first]],
  ['孙国平', '13800000007', 'sunguoping', 1, '化学', ['九年级'], ['任课老师'], [first]],
  ['林晓燕', '13800000008', 'linxiaoyan', 0, '语文', ['七年级', '八年级'], ['班主任'], [first]],
  ['何志远', '13800000009', 'hezhiyuan', 1, '历史', ['七年级', '八年级'], ['任课老师'], [first]],
  ['马丽华', '13800000010', 'malihua', 0, '生物', ['七年级', '八年级'], ['任课老师'], [first]],
  ['黄建国', '13800000011', 'huangjianguo', 1, '数学', ['七年级'], ['班主任'], [first]],
  ['徐静', '13800000012', 'xujing', 0, '地理', ['七年级', '八年级'], ['任课老师'], [first]],
  ['郑凯', '13800000019', 'zhengkai', 1, '', [], ['任课老师'], [first]],
  ['高翔', '13800000013', 'gaoxiang', 1, '语文', ['八年级'], ['校长'], [second], second],
];

/**
 * Made from the name alone, so two teachers must not share one. Other seeders refer to teachers
 * through this.
 */
export const teacherId = (name: string) => idOf(`teacher ${name}`);

export function seedTeachers(db: Database) {
  for (const [name, mobile, username, sex, subject, taught, roles, organs, administers] of rows) {
    const { id } = makeAccount(db, {
      id: teacherId(name),
      realm: 'teacher',
      name,
      mobile,
      username,
      sex,
      password: seededHash,
    });
    // A teacher of open and first who administers first becomes admin in first only; a row that
    // administers nothing gives false everywhere. Without a subject the list of subject ids is
    // empty.
    for (const organId of organs)
      join(db, id, organId, {
        isAdmin: organId === administers,
        isUsed: true,
        roleIds: idsOf(db.organs.get(organId).roles, ...roles),
        subjectIds: subject ? idsOf(subjects, subject) : [],
        gradeIds: idsOf(grades, ...taught),
        editionIds: idsOf(editions, '人教版'),
      });
  }
}
