/** @jest-environment node */
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

const { first } = organIds;
const ownClass = classId(first, 34);

interface Student {
  studentNum: string;
  smartPen?: { mac: string };
}

let school: RunningSchool;
let teacher: TestDevice;
// A school is started before each test and closed after it, since tests change classes and seats
// that others read.
beforeEach(async () => {
  school = await startSchool();
  teacher = await new TestDevice(school).signIn('13800000002', first);
});
afterEach(() => school.close());

it('gives the pens of a group to the students of their numbers, and knows the groups', async () => {
  const unknown = { groupNum: '99999', classId: ownClass };
  expect(await teacher.post('/qbms/smartPenRest/bindSmartPenToClass', unknown)).toMatchObject({
    errMsg: '没有搜到该组号，请重新输入',
  });
  await teacher.get('/qbms/smartPenRest/bindSmartPenToClass', { groupNum: '12345', classId: ownClass });
  const { dateList } = await teacher.get<{ dateList: Student[] }>('/qbms/qbRest/queryOneManagerClassStudentV2s', {
    classId: ownClass,
  });
  expect(dateList).toHaveLength(40);
  // The last two digits of the pen's address are hexadecimal, so the pen of student 26 ends in 1a.
  // Without the radix 16, parseInt would read such digits as decimal or stop at the letter.
  for (const { studentNum, smartPen } of dateList)
    expect(parseInt(smartPen!.mac.slice(-2), 16)).toBe(Number(studentNum));
});

it('opens every class to an administrator, whose own list holds only classes of their own', async () => {
  const administrator = await new TestDevice(school).signIn('13800000001', first);
  const managed = await administrator.get<{ name: string }[]>('/xqdb/class/queryManagedClasses');
  expect(managed.map(({ name }) => name)).toEqual(['35班', '34班', '24班', '合唱团']);
  const foreign = { classId: classId(first, 12) };
  // The path dateList.39 exists only with at least 40 students, so this shows a whole class
  // although class 12 is not in the administrator's own list.
  expect(await administrator.get('/qbms/qbRest/queryOneManagerClassStudentV2s', foreign)).toHaveProperty('dateList.39');
});

it('makes a class for its creator alone, in a course of its grade', async () => {
  const [course] = await teacher.get<{ id: string }[]>('/xqdb/course/queryCourses', { gradeIds: ['108'] });
  const form = { gradeId: '108', semester: 1, seriesName: '2025', name: '诗社', courseId: course!.id };
  // The course was asked for under grade 108, so the same form with grade 109 has to fail. Sent
  // with its own grade afterwards, the form makes the class.
  expect(await teacher.post('/xqdb/class/teacherCreateClass', { ...form, gradeId: '109' })).toMatchObject({
    status: 1,
  });
  const { id } = await teacher.get<{ id: string }>('/xqdb/class/teacherCreateClass', form);
  expect((await teacher.get<{ id: string }[]>('/xqdb/class/queryManagedClasses')).at(-1)).toMatchObject({
    id,
    studentCount: 0,
  });
  // Some keyboards end a word with a blank.
  expect(await teacher.post('/xqdb/class/teacherCreateClass', { ...form, name: '诗社 ' })).toMatchObject({ status: 1 });
  // The colleague is signed in at the same school, so the refusal comes from not having made the
  // class and not from being a stranger.
  const colleague = await new TestDevice(school).signIn('13800000006', first);
  expect(await colleague.post('/qbms/qbRest/queryOneManagerClassStudentV2s', { classId: id })).toMatchObject({
    errCode: 200403,
  });
});

it('refuses half of a form, and has then written nothing', async () => {
  const administrator = await new TestDevice(school).signIn('13800000001', first);
  await administrator.get('/osmdb/userRest/addUserUseOrgan', { userOrganId: first });
  const teachersOf = () => administrator.get('/xqdb/class/queryClassCourseTeacherRelation', { classId: ownClass });
  const before = await teachersOf();
  const [own] = await administrator.get<{ id: string }[]>('/xqdb/course/queryCourses', { gradeIds: ['109'] });
  const appointment = { courseId: own!.id, teacherId: teacherId('王芳') };
  for (const wrong of [{ courseId: 'none' }, { teacherId: teacherId('周敏') }]) {
    // The first appointment is valid and only the second is wrong. A server that wrote them one
    // after another would keep the first, which the comparison with before would show.
    const ccts = [appointment, { ...appointment, ...wrong }];
    const path = '/xqdb/class/setClassCourseTeacherRelation';
    expect(await administrator.post(path, { classId: ownClass, ccts })).toMatchObject({ status: 1 });
  }
  expect(await teachersOf()).toEqual(before);

  const nameless = { gradeId: '109', seriesName: '2025', courseId: own!.id };
  // A name that is only a blank counts like no name at all.
  for (const form of [nameless, { ...nameless, name: ' ' }])
    expect(await teacher.post('/xqdb/class/teacherCreateClass', form)).toMatchObject({ status: 1 });
});

it('lets a child change its class that also sings in a choir', async () => {
  const parent = await new TestDevice(school, 'parent').signIn('13800000002');
  const classes = async () =>
    (await parent.get<{ classes: object[] }[]>('/xqdb/student/currentXqUserStudents'))[0]!.classes;
  // The choir is left out of the child's classes from the start. Once class 35 is gone the list is
  // empty, so the choir does not stand in for a class.
  expect(await classes()).toEqual([expect.objectContaining({ name: '35班' })]);
  const administrator = await new TestDevice(school).signIn('13800000001', first);
  const removal = { classId: classId(first, 35), studentIds: [studentId(first, 35, 7)] };
  await administrator.get('/xqdb/student/removeStudentFromClass', removal);
  expect(await classes()).toEqual([]);
});

it('seats nobody without a name or a number, nor anew whom the teacher has entered', async () => {
  const classCode = { otherParameters: `organClassId=${ownClass}` };
  const picture = await teacher.get<string>('/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl', classCode);
  const parent = await new TestDevice(school, 'parent').signIn('13900000001');
  // The parent looks the code up before trying to join; its id is the file name of the picture,
  // without the ending.
  await parent.get('/osmdb/qrcodeRest/queryOneQrcodeFromRedis', { id: /(\w+)\.png$/.exec(picture)![1] });
  const join = (form: object) =>
    parent.post('/xqdb/classStudent/xqUserAddStudentToClass', { classId: ownClass, ...form });
  expect(await join({ studentNum: '77' })).toMatchObject({ errMsg: '请求参数有误：studentName' });
  expect(await join({ studentName: '小刚', studentNum: '七' })).toMatchObject({ errMsg: '学号只能是数字' });
  expect(await join({ studentName: '小刚', studentNum: '77' })).toMatchObject({ status: 0 });

  const path = '/qbms/qbRest/queryOneManagerClassStudentV2s';
  const { dateList } = await teacher.get<{ dateList: { name: string }[] }>(path, { classId: ownClass });
  const { name } = dateList[0]!;
  // The name is that of a student already listed while the number is a new one, so it is the name
  // that leads to the refusal.
  expect(await join({ studentName: name, studentNum: '78' })).toMatchObject({
    errMsg: `班级中已有学生${name}，请用老师提供的账号登录`,
  });
});

it.each([
  ['abc', 1],
  ['-3', 1],
  ['02', 1],
  ['1', 0],
  ['99', 0],
])('answers the change of student number 1 to %s with status %i', async (studentNum, status) => {
  // Number 1 is what the student has already; sending it again must succeed and not count as
  // taken.
  const change = { id: studentId(first, 34, 1), classId: ownClass, studentNum };
  expect(await teacher.post('/xqdb/student/updateStudent', change)).toMatchObject({ status });
});
