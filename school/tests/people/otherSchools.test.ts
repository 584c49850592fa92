/** @jest-environment node */
import type { OrganClass } from '../../records/classes';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { ask, familyOf, herThings, sweptSchool, teacher, type Person } from '../sweep/sweep';

const school = sweptSchool();
const read = async <Reply>(person: Person, path: string, body: object) =>
  JSON.parse(String(await ask(school, person, path, body))) as Reply;

it('tells a teacher nothing of what her student got wrong at another school', async () => {
  const { db } = school;
  const { child } = herThings(school);
  const group = classId(organIds.small, 11);
  db.classStudents.add({ id: db.newId(), classId: group, studentId: child, studentNum: '99' });
  async function wrongSeenBy(person: Person, classId: string) {
    const found = await read<number>(person, '/qbms/qbRest/checkAndGetReelCounts', { ctchClassIds: [classId] });
    const path = '/qbms/qbRest/queryOneManagerClassStudentV2s';
    const { dateList } = await read<{ dateList: { id: string; allSfsCount: number }[] }>(person, path, { classId });
    return { found, ofChild: dateList.find(({ id }) => id === child)!.allSfsCount };
  }
  const { found, ofChild } = await wrongSeenBy(teacher('王芳'), classId(organIds.first, 35));
  expect(Math.min(found, ofChild)).toBeGreaterThan(0);
  expect(await wrongSeenBy(teacher('周敏', organIds.small), group)).toEqual({ found: 0, ofChild: 0 });
});

it('leaves a child at its school when it joins a study group of another', async () => {
  const { db, qrRecords } = school;
  const family = familyOf(school, '小明');
  const joining = async (group: OrganClass) => {
    const otherParameters = `organClassId=${group.id}`;
    qrRecords.scan(qrRecords.make({ type: '38', otherParameters, expirationTime: Infinity }).id, '');
    const form = { classId: group.id, studentId: family.studentId, studentName: '小明', studentNum: '99' };
    await read(family, '/xqdb/classStudent/xqUserAddStudentToClass', form);
    return db.students.get(family.studentId).organId;
  };
  const choir = db.classes.first(({ name }) => name === '合唱团')!;
  expect(await joining(choir)).toBe(organIds.second);
  expect(await joining(db.classes.get(classId(organIds.first, 35)))).toBe(organIds.first);
});

it('keeps what a teacher recorded of her students from her once she has left', async () => {
  const { her, child } = herThings(school);
  const kept = () =>
    Promise.all([
      read(teacher('王芳'), '/qbms/microLesson/queryMicroLessonsWithTeacher', { studentId: child }),
      read(teacher('王芳'), '/qbms/classRecordRest/queryOwnClassRecordDetails', {}),
    ]);
  expect(await kept()).toEqual([expect.objectContaining({ total: 1 }), [expect.anything()]]);
  school.db.memberships.removeWhere(({ userId, organId }) => userId === her && organId === organIds.first);
  expect(await kept()).toEqual([expect.objectContaining({ total: 0 }), []]);
});
