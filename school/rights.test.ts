/** @jest-environment node */
import { classId, studentId } from './seed/classes';
import { organIds } from './seed/organs';
import { teacherId } from './seed/teachers';
import { startSchool, type RunningSchool } from './startSchool';
import { TestDevice } from './testDevice';

/**
 * Checks over the running school's own calls that a missing right gets refused. One school is
 * started for the whole file, and three signed-in devices, an administrator, a teacher and a
 * parent, are shared by the tests. Tables of calls run through one body each, which posts and
 * expects the refusal code; the later tests also look at what a reply leaves out and at what
 * remains after a membership is deleted. Data changed by one test stays for the next.
 */
const { first, second, small } = organIds;
/**
 * Tells a missing right from a missing sign-in, for which the account test below expects 241001.
 */
const forbidden = 200403;
const ownClass = classId(first, 35);
const otherClass = classId(first, 12);

/**
 * Assigned in beforeAll, so these are still undefined while the tables of it.each are built; rows
 * can use only the constants above.
 */
let school: RunningSchool;
let administrator: TestDevice;
let ordinary: TestDevice;
let parent: TestDevice;

// The parent signs in at the second school, while the child in the parent's table belongs to the
// first.
beforeAll(async () => {
  school = await startSchool();
  administrator = await new TestDevice(school).signIn('13800000001', first);
  ordinary = await new TestDevice(school).signIn('13800000002', first);
  parent = await new TestDevice(school, 'parent').signIn('13900000001', second);
});
// Handing back the result of close lets Jest wait for it if it is a promise.
afterAll(() => school.close());

const form = { name: '钱进', mobile: '13811112222', sex: 1, status: 0, subjectIds: ['2'], gradeIds: [], editionIds: [] };
const teacherForm = { ...form, organRoleDomainList: [] };

// The first entry of a row completes the test's title, the others are path and body. An expiry of
// 9e12 milliseconds falls in the year 2255, so these codes are not refused for being out of date.
it.each<[string, string, object]>([
  ['add a teacher', '/osmdb/userRest/addUser', teacherForm],
  ['set an invitation code', '/osmdb/organRest/updateOrganInviteCode', { id: first, inviteCode: 4321, inviteExpireTime: 9e12 }],
  ['make a registration code', '/osmdb/qrcodeRest/queryAndAddQrcodeDomain', { type: '61', organId: first, expirationTime: 9e12 }],
  ['appoint a course teacher', '/xqdb/class/setClassCourseTeacherRelation', { classId: ownClass, ccts: [] }],
  ['read the classes of the school', '/xqdb/class/queryClasses', { gradeIds: ['109'] }],
  ['search the students of the school', '/xqdb/student/queryOrganStudents', { nameLike: '张' }],
  ['search the pens of the school', '/qbms/smartPenRest/listSmartPens', { groupNum: '12345' }],
  ['unbind pens of others', '/qbms/smartPenRest/unbindSmartPens', { ids: ['AA:BB:CC:00:11:22'] }],
  ['read the students of a class of others', '/qbms/qbRest/queryOneManagerClassStudentV2s', { classId: otherClass }],
  ['add a student to a class of others', '/xqdb/student/addStudent2Class', { classId: otherClass, name: '甲', studentNum: '99' }],
  ['choose a class after the registration', '/osmdb/userOrganPrimary/setUserOrganPrimaries', { organId: first, classId: otherClass }],
])('lets no ordinary teacher %s', async (_, path, body) => {
  // Only the two named fields are compared, so the wording of a refusal may change freely.
  expect(await ordinary.post(path, body)).toMatchObject({ status: 1, errCode: forbidden });
});

it('gives an administrator no rights at another school', async () => {
  const update = { id: second, inviteCode: 4321, inviteExpireTime: 9e12 };
  expect(await administrator.post('/osmdb/organRest/updateOrganInviteCode', update)).toMatchObject({ errCode: forbidden });
  expect(await administrator.post('/xqdb/student/queryOrganStudents', { organId: second })).toMatchObject({ errCode: forbidden });
  // Reading another school is answered, but without its code.
  expect(await administrator.get('/osmdb/organRest/queryOneOrgan', { id: second })).not.toHaveProperty('inviteCode');
  // Proves that the field exists under this name, without which the line above would pass for a
  // misspelt one too. The value 1234 also shows that the teacher's refused attempt to set 4321
  // left no trace.
  expect(await administrator.get('/osmdb/organRest/queryOneOrgan', { id: first })).toHaveProperty('inviteCode', 1234);
});

it.each<[string, string, object]>([
  ['choose', '/xqdb/student/addUserUseStudent', { studentId: studentId(first, 35, 12) }],
  ['rename', '/xqdb/student/updateStudent', { id: studentId(first, 35, 12), name: '甲' }],
  ['delete', '/xqdb/xqUserStudent/xqUserDeleteStudent', { studentId: studentId(first, 35, 12) }],
  ['associate, without a proven number,', '/xqdb/xqUserStudent/xqUserReferenceStudent', { studentId: studentId(first, 35, 12) }],
  ['read the class of', '/qbms/qbRest/queryOneManagerClassStudentV2s', { classId: ownClass }],
])('lets no parent %s a child of others', async (_, path, body) => {
  expect(await parent.post(path, body)).toMatchObject({ errCode: forbidden });
});

// The first two calls come from a signed-in teacher but name somebody else's id and the
// administrator's number; the third comes from a device that never signed in.
it('keeps an account to itself', async () => {
  const rename = { id: teacherId('王芳'), name: '甲' };
  expect(await ordinary.post('/osmdb/userRest/updateOwnUser', rename)).toMatchObject({ errCode: forbidden });
  const code = { mobile: '13800000001' };
  expect(await ordinary.post('/getInitOemPasswordSmsCode', code)).toMatchObject({ errCode: forbidden });
  expect(await new TestDevice(school).post('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ errCode: 241001 });
});

it('takes the school from a teacher who was deleted there, but not the account', async () => {
  // Both sign in at the small school, which no other test here uses, so the deletion does not
  // disturb them.
  const head = await new TestDevice(school).signIn('13800000003', small);
  const colleague = await new TestDevice(school).signIn('13800000004', small);
  const rows = await head.get<{ id: string; userId: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser');
  // The deletion takes the id of the membership row, not the user's. If no row matches,
  // destructuring throws and the test fails here.
  const { id } = rows.find(({ userId }) => userId === teacherId('吴强'))!;
  await head.get('/osmdb/userOrganRest/deleteUserOrgans', [{ id }]);
  // The colleague's session dates from before the deletion and still gets an answer, an empty list
  // instead of a refusal.
  expect(await colleague.get('/xqdb/class/queryManagedClasses')).toEqual([]);
  expect(await colleague.get('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ name: '吴强' });
});
