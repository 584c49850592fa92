/** @jest-environment node */
import { endpoints } from '../../entities/endpoints';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

/**
 * Checks who may ask for what: devices without a login, ordinary teachers, parents and
 * administrators send requests, and the errCode of the reply shows why one was refused. One school
 * serves the whole file, together with three signed-in devices, so what one test changes is still
 * changed for the tests after it. Tables of paths and bodies cover the broad refusals. The tests
 * after them follow single cases through several requests, such as a pupil who leaves a parent's
 * care, and many of them sign in devices of their own.
 */
const { first, second, small } = organIds;
/**
 * The tests compare codes, not just a failing status: this one answers a caller who is signed in
 * but lacks the right, the next one a caller without a login.
 */
const forbidden = 200403;
const signedOut = 241001;
const ownClass = classId(first, 35);
/**
 * Both classes are in the first school, where the ordinary teacher is signed in, so a refusal over
 * class 12 isn't about another school.
 */
const otherClass = classId(first, 12);

/**
 * These are set in beforeAll, which runs after the tables below were built. A table row can't use
 * them; only the body of a test can.
 */
let school: RunningSchool;
let administrator: TestDevice;
let ordinary: TestDevice;
let parent: TestDevice;

beforeAll(async () => {
  school = await startSchool();
  administrator = await new TestDevice(school).signIn('13800000001', first);
  ordinary = await new TestDevice(school).signIn('13800000002', first);
  parent = await new TestDevice(school, 'parent').signIn('13900000001', second);
});
afterAll(() => school.close());

/** Whatever else there is, nobody gets an answer before signing in. */
const openPaths = [
  ...[
    '/smsLogin',
    '/xqsmsLogin',
    '/upwLogin',
    '/xqupwLogin',
    '/getTmSmsCode',
    '/getXqSmsCode',
    '/isSmsCaptcha',
    '/isXqSmsCaptcha',
  ],
  ...[
    '/osmdb/ptvRest/getOnePtv',
    '/osmdb/ptvRest/checkPtvV2',
    '/osmdb/upgrade/queryAppApis',
    '/osmdb/upgrade/queryUpgrade',
  ],
  ...['/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion', '/osmdb/appMenuRest/queryTeacherAppMenus'],
  ...[
    '/osmdb/appMenuRest/queryStuAppMenus',
    '/osmdb/userRest/queryUserByMobile',
    '/xqdb/xquserRest/bindingExistXquserByMobile',
  ],
  // What a registration asks for.
  ...['/osmdb/organRest/queryOrgans', '/osmdb/organPrimary/queryOrganSubjects', '/osmdb/organPrimary/queryOrganGrades'],
  ...['/osmdb/organPrimary/queryOrganEditions', '/osmdb/subjectGrade/subjectGradeList', '/xqdb/class/listOrganClass'],
  ...['/osmdb/qrcodeRest/queryOneQrcodeFromRedis', '/qbms/smartPenRest/querySmartPens'],
];

it('answers nobody who has not signed in, but for signing in and registering', async () => {
  // This device never calls signIn, so whatever it is told, anybody would be told.
  const stranger = new TestDevice(school);
  const ask = async (path: string) => ({ path, ...(await stranger.post(path, { ptvWordDomains: [] })) });
  // All paths come from endpoints itself. A new endpoint that answers strangers therefore fails
  // here until openPaths lists it.
  const replies = await Promise.all(Object.keys(endpoints).map(ask));
  // Any reply other than signedOut counts as an answer, even an error about the nearly empty body.
  // An open path needn't succeed here, it only mustn't demand a login.
  const answered = replies.filter(({ errCode }) => errCode !== signedOut).map(({ path }) => path);
  // The equality holds both ways: a path that is open but not listed fails, and so does a listed
  // one that demands a login. Sorting removes the order, which means nothing.
  expect(answered.sort()).toEqual(openPaths.sort());
});

/**
 * The list of roles is left out, and both users of this form add an empty one.
 */
const form = {
  name: '钱进',
  mobile: '13811112222',
  sex: 1,
  status: 0,
  subjectIds: ['2'],
  gradeIds: [],
  editionIds: [],
};
const pen = 'AA:BB:CC:00:11:22';
const page = { pageId: 1201, paperType: 'Paper_A4P', pageTypeInt: 5 };
/**
 * A pupil of class 12, which others teach, so that the same rows can be refused to the ordinary
 * teacher and to the parent.
 */
const child = studentId(first, 12, 1);
const strokes = { userOrStudentId: child, studentStrokes: [] };
/**
 * The pupil stands inside a list here, but at the top level in strokes. Whoever puts another
 * person in has to replace a different field in each.
 */
const clean = { userOrStudentDomains: [{ userOrStudentId: child }], maskPageDomains: [page], isHistory: false };

/** Questions about a child, and writing in its name: for its parents and its teachers. */
const aboutChildren: [path: string, body: object][] = [
  ['/qbms/strokeRest/queryComplexStrokeV3s', { userId: child, ...page }],
  ['/qbms/strokeRest/addStudentStrokes', strokes],
  ['/qbms/strokeRest/addTeacherStrokes', strokes],
  ['/qbms/strokeFileRest/cleanStrokeFileV3', clean],
  ['/qbms/bbbRest/queryRecentlyMaskPages', { userOrStudentId: child }],
  ['/qbms/bbbRest/queryOwnQbMaskPages', { qbId: '1', studentId: child }],
  ['/qbms/userMarkCanvasData/queryUserMarkCanvasDatas', { ...page, userOrStudentId: child }],
  ['/xqdb/student/updateStudent', { id: child, name: '甲' }],
];

// The rows of one's own school show that teaching a class isn't enough: setting the teachers of
// ownClass is refused as well. Where a row names both classes, the one that others teach is enough
// to refuse the whole request.
it.each<[path: string, body: object]>([
  ...aboutChildren,
  // Of the school.
  ['/osmdb/userRest/addUser', { ...form, organRoleDomainList: [] }],
  ['/osmdb/organRest/queryOrganDetail', {}],
  ['/osmdb/organRest/updateOrganInviteCode', { id: first, inviteCode: 4321, inviteExpireTime: 9e12 }],
  ['/osmdb/qrcodeRest/queryAndAddQrcodeDomain', { type: '61', organId: first, expirationTime: 9e12 }],
  ['/xqdb/class/queryClasses', { gradeIds: ['109'] }],
  ['/xqdb/class/listSeriesYear', { type: 1 }],
  ['/xqdb/class/setClassCourseTeacherRelation', { classId: ownClass, ccts: [] }],
  ['/xqdb/student/queryOrganStudents', { nameLike: '张' }],
  ['/qbms/smartPenRest/listSmartPens', { groupNum: '12345' }],
  ['/qbms/smartPenRest/querySmartPens', { mac: '00:11:22' }],
  ['/qbms/smartPenRest/forceBindSmartPen', { mac: pen, userOrStudentId: studentId(first, 35, 1), userType: 4 }],
  ['/qbms/smartPenRest/unbindSmartPens', { ids: [pen] }],
  ['/qbms/smartPenRest/unbindSmartPen2', { mac: pen, mobile: '0001' }],
  ['/osmdb/userRest/addUserUseOrgan', { userOrganId: small }],
  // Of a class that others teach.
  ['/qbms/qbRest/queryOneManagerClassStudentV2s', { classId: otherClass }],
  ['/qbms/qbRest/queryStudentWeeksReport', { classId: otherClass, userOrStudentId: child }],
  ['/qbms/smartPenRest/listStudentsSmartPenByClassId', { classId: otherClass }],
  ['/qbms/smartPenRest/bindSmartPenToClass', { groupNum: '12345', classId: otherClass }],
  ['/qbms/maskPageRest/bindClassToMaskPage', { classId: otherClass, qbId: '1' }],
  ['/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl', { otherParameters: `organClassId=${otherClass}` }],
  ['/osmdb/userOrganPrimary/setUserOrganPrimaries', { organId: first, classId: otherClass }],
  ['/xqdb/class/queryClassCourseTeacherRelation', { classId: otherClass }],
  ['/xqdb/classStudent/queryClassStudentsWithTeacher', { classIds: [ownClass, otherClass] }],
  ['/xqdb/student/addStudent2Class', { classId: otherClass, name: '甲', studentNum: '99' }],
  ['/xqdb/student/removeStudentFromClass', { classId: otherClass, studentIds: [child] }],
  ['/xqdb/student/updateStudent', { classId: otherClass, id: child, name: '甲' }],
])('refuses an ordinary teacher %s %j', async (path, body) => {
  // The errCode matters: a body that failed for some other reason, such as a missing field, would
  // also give status 1 and would prove nothing about rights.
  expect(await ordinary.post(path, body)).toMatchObject({ status: 1, errCode: forbidden });
});

// The parent gets the same rows about the pupil as the teacher did, and then those that belong to
// families but need a tie to this child. Rows with ownClass would be fine for a teacher of that
// class, yet not for a parent.
it.each<[path: string, body: object]>([
  ...aboutChildren,
  ['/xqdb/student/addUserUseStudent', { studentId: child }],
  ['/xqdb/student/queryStudentGrades', { id: child }],
  ['/xqdb/student/changeStudentEmail', { id: child, email: 'a@b.cn', code: '123456' }],
  ['/xqdb/xqUserStudent/xqUserDeleteStudent', { studentId: child }],
  // Without the proven number of another parent, or the class's QR code.
  ['/xqdb/xqUserStudent/xqUserReferenceStudent', { studentId: child }],
  ['/xqdb/classStudent/xqUserAddStudentToClass', { classId: otherClass, studentName: '甲', studentNum: '99' }],
  ['/qbms/maskPageRest/bindStudentToMaskPage', { ...page, classId: otherClass }],
  // Of teachers.
  ['/qbms/qbRest/queryOneManagerClassStudentV2s', { classId: ownClass }],
  ['/xqdb/classStudent/queryClassStudentsWithTeacher', { classIds: [ownClass] }],
  ['/osmdb/userOrganRest/queryOrganOwnUser', {}],
  ['/qbms/smartPenRest/unbindSmartPens', { ids: [pen] }],
  ['/xqdb/student/queryOrganStudents', { nameLike: '张' }],
])('refuses a parent %s %j', async (path, body) => {
  expect(await parent.post(path, body)).toMatchObject({ status: 1, errCode: forbidden });
});

it('lets a teacher neither change nor remove colleagues', async () => {
  const staff = await ordinary.get<{ id: string; userId: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser');
  // A row has two ids: userId tells whose it is and serves to find the colleague, while id names
  // the row itself and is what updating and deleting take.
  const { id } = staff.find(({ userId }) => userId === teacherId('陈立新'))!;
  const change = { ...form, id, organRoleDomainList: [] };
  expect(await ordinary.post('/osmdb/userOrganRest/updateUserOrganV2', change)).toMatchObject({ errCode: forbidden });
  expect(await ordinary.post('/osmdb/userOrganRest/deleteUserOrgans', [{ id }])).toMatchObject({ errCode: forbidden });
});

it('lets an administrator read a colleague’s writing, which only she adds to and clears', async () => {
  // This is the account behind the ordinary device, which is why the loop below expects her
  // changes to pass.
  const userOrStudentId = teacherId('刘洋');
  expect(
    await administrator.post('/qbms/strokeRest/queryComplexStrokeV3s', { userId: userOrStudentId, ...page }),
  ).toMatchObject({ status: 0 });
  // Spreading first and naming the person afterwards replaces the pupil of the shared bodies; in
  // the other order the pupil would win.
  const changes = {
    '/qbms/strokeRest/addTeacherStrokes': { ...strokes, userOrStudentId },
    '/qbms/strokeFileRest/cleanStrokeFileV3': { ...clean, userOrStudentDomains: [{ userOrStudentId }] },
  };
  // The administrator is refused first, then the owner succeeds with the very same body. So the
  // refusal came from who asked and not from what was sent.
  for (const [path, body] of Object.entries(changes)) {
    expect(await administrator.post(path, body)).toMatchObject({ errCode: forbidden });
    expect(await ordinary.post(path, body)).toMatchObject({ status: 0 });
  }
});

it('gives a work’s pages to nobody of another school', async () => {
  const [work] = await administrator.get<{ id: string }[]>('/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2', {
    isPenWrite: 0,
  });
  // Everybody asks with the same valid id of the work, so only the device makes a difference.
  const pagesFor = (device: TestDevice) => device.post('/qbms/bbbRest/queryOwnQbMaskPages', { qbId: work!.id });
  const family = await new TestDevice(school, 'parent').signIn('13900000001', second);
  const [own] = await family.get<{ id: string }[]>('/xqdb/student/currentXqUserStudents');
  // The family chooses a child first, so that the refusal below doesn't merely come from having
  // none in use.
  await family.get('/xqdb/student/addUserUseStudent', { studentId: own!.id });
  expect(await pagesFor(administrator)).toMatchObject({ status: 0 });
  // One stranger is a family, the other a teacher signed in at the small school; the work was
  // found by an administrator of the first.
  for (const stranger of [family, await new TestDevice(school).signIn('13800000003', small)])
    expect(await pagesFor(stranger)).toMatchObject({ errCode: forbidden });
});

it('tells strangers half of a name: whoever guesses addresses of pens learns of no child', async () => {
  const [found] = await new TestDevice(school).get<object[]>('/qbms/smartPenRest/querySmartPens', { mac: pen });
  // The comparison is exact, so any further field, such as the pupil's id, would fail the test. Of
  // the name, one character and a star remain.
  expect(found).toEqual({ id: pen, mac: pen, bind: true, userOrStudentName: '李*' });
});

it('gives an administrator no rights at another school', async () => {
  const update = { id: second, inviteCode: 4321, inviteExpireTime: 9e12 };
  expect(await administrator.post('/osmdb/organRest/updateOrganInviteCode', update)).toMatchObject({
    errCode: forbidden,
  });
  // The school is named in the body, and the rights have to be judged for that one, not for the
  // school where the login is.
  expect(await administrator.post('/xqdb/student/queryOrganStudents', { organId: second })).toMatchObject({
    errCode: forbidden,
  });
  // Reading another school is allowed, but the code must be missing from the reply altogether; a
  // null in its place would fail too.
  expect(await administrator.get('/osmdb/organRest/queryOneOrgan', { id: second })).not.toHaveProperty('inviteCode');
  // The code is still 1234, although the ordinary teacher's table tried to set 4321 for this
  // school: the refused update changed nothing.
  expect(await administrator.get('/osmdb/organRest/queryOneOrgan', { id: first })).toHaveProperty('inviteCode', 1234);
});

it('keeps an account to itself', async () => {
  // The id is that of another account, and naming it is enough to have a change of one's own
  // account refused.
  const rename = { id: teacherId('王芳'), name: '甲' };
  expect(await ordinary.post('/osmdb/userRest/updateOwnUser', rename)).toMatchObject({ errCode: forbidden });
  // Without an id this concerns her own account. What fails is the portrait's address on a foreign
  // host, so only the status is compared, not the code for missing rights.
  const portrait = { headPortraitUrl: 'http://elsewhere/who-looks.png' };
  expect(await ordinary.post('/osmdb/userRest/updateOwnUser', portrait)).toMatchObject({ status: 1 });
  // The administrator's number: no code for a password may be requested for an account other than
  // one's own.
  const code = { mobile: '13800000001' };
  expect(await ordinary.post('/getInitOemPasswordSmsCode', code)).toMatchObject({ errCode: forbidden });
  expect(await new TestDevice(school).post('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({
    errCode: signedOut,
  });
});

it('tells a parent no more of a child that has left their care', async () => {
  // Another pupil than the one of the tables, whose name this hides inside the test.
  const child = studentId(first, 35, 7);
  const carer = await new TestDevice(school, 'parent').signIn('13900000001', second);
  // The order counts. The code is requested, the lookup then proves the number with it, and only
  // after that may the child be associated; the parent's table expects the same association
  // without these steps to be refused.
  await carer.get('/relevanceOtherStudentSmsCode', { mobile: '13800000002' });
  await carer.get('/xqdb/student/queryStudentsByMobile', { mobile: '13800000002', code: '123456' });
  await carer.get('/xqdb/xqUserStudent/xqUserReferenceStudent', { studentId: child });
  await carer.get('/xqdb/student/addUserUseStudent', { studentId: child });
  // No pupil is passed, so the answer depends on the child that the login has in use.
  const recentWorks = () => carer.get('/qbms/userPeriodRest/queryOwnRecentlyQbsV2');
  // There must be works before the child leaves, or the empty list afterwards would prove nothing.
  expect(await recentWorks()).not.toEqual([]);
  await carer.get('/xqdb/xqUserStudent/xqUserDeleteStudent', { studentId: child });
  expect(await recentWorks()).toEqual([]);
});

it('takes the school from a teacher who was deleted there, but not the account', async () => {
  const head = await new TestDevice(school).signIn('13800000003', small);
  // Signed in before the deletion, so the test follows a login that is already open when its owner
  // loses the school.
  const colleague = await new TestDevice(school).signIn('13800000004', small);
  const rows = await head.get<{ id: string; userId: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser');
  const { id } = rows.find(({ userId }) => userId === teacherId('吴强'))!;
  // The school is shared, so this teacher stays deleted for any test that is added below.
  await head.get('/osmdb/userOrganRest/deleteUserOrgans', [{ id }]);
  expect(await colleague.get('/xqdb/class/queryManagedClasses')).toEqual([]);
  // The same login still answers for the account, while the classes above have become an empty
  // list instead of an error.
  expect(await colleague.get('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ name: '吴强' });
});
