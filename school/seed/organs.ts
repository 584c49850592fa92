/*
 * Fills the organ and course tables that other seeders refer to. The ids of schools and courses
 * are made here and exported, so that a row can be named without looking it up. Each organ is put
 * together from shared defaults and its own entry; after that, one course is added for each pair
 * of a middle school grade and a subject.
 */
import { settings } from '@/config/build';
import { editions, grades, idsOf, subjects } from '../catalogues/lookups';
import { idOf, type Database } from '../records/database';
import type { Organ } from '../records/people';

export const organIds = {
  open: settings.defaultOrganId,
  open2: settings.defaultOrganId2,
  first: idOf('第一中学'),
  second: idOf('第二中学'),
  small: idOf('实验学校'),
};

const month = 30 * 24 * 3600_000;
const roleNames = ['校长', '教务主任', '年级组长', '班主任', '任课老师'];

const middleSchool = {
  subjectIds: subjects.map(({ id }) => id),
  gradeIds: idsOf(grades, '七年级', '八年级', '九年级'),
  editionIds: idsOf(editions, '人教版', '北师大版', '外研版', '浙教版'),
};

const organs: (Pick<Organ, 'id' | 'name' | 'studentPrefix'> & Partial<Organ>)[] = [
  { id: organIds.open, name: '禾川在线学校', studentPrefix: 'hc' },
  { id: organIds.open2, name: '禾川公开课堂', studentPrefix: 'gk' },
  { id: organIds.first, name: '第一中学', studentPrefix: 'yz', inviteCode: 1234, contactMobile: '0571-88000001' },
  {
    id: organIds.second,
    name: '第二中学',
    studentPrefix: 'ez',
    inviteCode: 5678,
    contactMobile: '0571-88000002',
    withoutFunctions: ['配答题卡'],
  },
  { id: organIds.small, name: '实验学校', studentPrefix: 'sy', contactMobile: '0571-88000003' },
];

export const courseId = (gradeId: string, subjectId: string) => idOf(`course ${gradeId} ${subjectId}`);

export function seedOrgans(db: Database) {
  for (const organ of organs) {
    // The organ's own entry is spread last so that it can replace a default, as 第二中学 does with
    // withoutFunctions. Role ids are made from the school's name too, which keeps the same role
    // apart in two schools. Without an inviteCode the expiry stays undefined; with one it lies 90
    // days ahead.
    db.organs.add({
      // The schools that anybody can join belong to no district.
      areaId: [organIds.open, organIds.open2].includes(organ.id) ? undefined : '330106',
      strokeManage: 0,
      isOcScore: 0,
      answerReportScore: 0,
      enrolled: 0,
      withoutFunctions: [],
      ...middleSchool,
      roles: roleNames.map((name) => ({ id: idOf(`${organ.name} ${name}`), name })),
      inviteExpireTime: organ.inviteCode && Date.now() + 3 * month,
      ...organ,
    });
  }
  for (const gradeId of middleSchool.gradeIds)
    for (const subjectId of middleSchool.subjectIds)
      db.courses.add({ id: courseId(gradeId, subjectId), gradeId, subjectId });
}
