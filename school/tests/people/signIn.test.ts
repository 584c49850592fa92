/** @jest-environment node */
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

/**
 * Tests signing in and registering by code, password, invitation and QR code. Each test starts its
 * own school, so spent codes and changed passwords don't reach the next one. Usually one request
 * has a code sent and another spends it; the code is 123456 throughout, so what decides is the
 * number, the purpose and whether it was used. The tests call post where they need the status or
 * errCode of a reply, and get where its data is enough.
 */
const { first, second } = organIds;

let school: RunningSchool;
// The void keeps the assigned school from becoming the hook's return value.
beforeEach(async () => void (school = await startSchool()));
afterEach(() => school.close());

describe('a verification code', () => {
  // The login that signIn has already completed in the tests that send this, so it can only pass
  // if a spent code, or one meant for something else, were accepted.
  const login = 'mobile=13800000001&smsCode=123456';

  it('is good once', async () => {
    const device = await new TestDevice(school).signIn('13800000001');
    expect(await device.post('/smsLogin', login)).toMatchObject({ status: 1 });
  });

  it('is not used up by a wrong invitation code', async () => {
    const device = new TestDevice(school);
    await device.get('/getTmSmsCode', { mobile: '13811112222' });
    // Only the invitation code changes between the two tries. No new code is requested, so the
    // second try succeeds only if the failed one left the first code unspent.
    const register = (code: string) =>
      device.post('/smsLogin', `mobile=13811112222&smsCode=123456&organId=${first}&inviteCode=${code}`);
    expect(await register('9999')).toMatchObject({ errCode: 221050 });
    expect(await register('1234')).toMatchObject({ status: 0 });
  });

  it('is good only for the number and the purpose that it was sent for', async () => {
    const device = await new TestDevice(school).signIn('13800000001');
    // The code of the first number is spent by now. A code for another number comes first, then
    // one for the right number but for a password, and neither may open the login.
    await device.get('/getTmSmsCode', { mobile: '13800000002' });
    expect(await device.post('/smsLogin', login)).toMatchObject({ status: 1 });
    await device.get('/getInitOemPasswordSmsCode', { mobile: '13800000001' });
    expect(await device.post('/smsLogin', login)).toMatchObject({ status: 1 });
  });

  it('changes the password, which a login then needs', async () => {
    const device = await new TestDevice(school).signIn('13800000001');
    await device.get('/getInitOemPasswordSmsCode', { mobile: '13800000001' });
    const change = { password: 'newpass1', initOemPasswordMsg: '123456' };
    await device.get('/osmdb/userRest/initOwnOemUserPassword', change);
    // The old password is tried first: accepting both would mean that the change added a password
    // instead of replacing it.
    expect(await device.signInByPassword('wangfang', 'abc123')).toMatchObject({ status: 1 });
    expect(await device.signInByPassword('wangfang', 'newpass1')).toMatchObject({ status: 0 });
  });

  it('counts again for the login that used it, whose reply may have been lost, and for no other', async () => {
    // Two separate logins of the same account, so the last refusal can't be about whose account it
    // is.
    const [device, other] = [
      await new TestDevice(school).signIn('13800000001'),
      await new TestDevice(school).signIn('13800000001'),
    ];
    await device.get('/getInitOemPasswordSmsCode', { mobile: '13800000001' });
    const change = { password: 'newpass1', initOemPasswordMsg: '123456' };
    // These are functions, not requests under way. The loop awaits each before it starts the next,
    // because whoever uses the code first decides who may repeat it.
    const tries = [device, device, other].map(
      (one) => () => one.post('/osmdb/userRest/initOwnOemUserPassword', change),
    );
    const statuses = [];
    for (const post of tries) statuses.push((await post()).status);
    // The first use, its repetition by the same login, and the try of the other login, in this
    // order.
    expect(statuses).toEqual([0, 0, 1]);
  });

  it('goes to no unknown teacher unless for a registration', async () => {
    const device = new TestDevice(school);
    const unknown = { mobile: '13877778888' };
    const refusal = { errCode: 221066, data: expect.stringContaining('未注册') as string };
    // An explicit false makes the unknown number an error; with the field left out, as in the next
    // line, the code is sent.
    expect(await device.post('/getTmSmsCode', { ...unknown, isRegister: false })).toMatchObject(refusal);
    expect(await device.post('/getTmSmsCode', unknown)).toMatchObject({ status: 0 });
  });
});

describe('a registration', () => {
  const mobile = '13877778888';

  // Requests a fresh code before every try, so that a refusal is never due to a spent one. The
  // given fields come last and would override the defaults.
  async function register(device: TestDevice, fields: Record<string, string>) {
    await device.get('/getTmSmsCode', { mobile });
    return device.post(
      '/smsLogin',
      String(new URLSearchParams({ mobile, smsCode: '123456', name: '钱进', ...fields })),
    );
  }

  it('needs the invitation code of that very school', async () => {
    const device = new TestDevice(school);
    expect(await register(device, { organId: first })).toMatchObject({ status: 1 });
    // 1234 is the code of the first school, as the next line shows, and so it opens nothing at the
    // second.
    expect(await register(device, { organId: second, inviteCode: '1234' })).toMatchObject({ status: 1 });
    expect(await register(device, { organId: first, inviteCode: '1234' })).toMatchObject({ status: 0 });
    const organs = await device.get('/osmdb/userOrganRest/queryUserOwnOrgan');
    expect(organs).toMatchObject([{ organId: first }]);
  });

  it('follows the QR code that it names, with one class to choose', async () => {
    const head = await new TestDevice(school).signIn('13800000001', first);
    // 1e6 milliseconds are nearly 17 minutes, so the QR code stays good for the whole test.
    const wanted = { type: '61', organId: first, expirationTime: Date.now() + 1e6 };
    const { simpleQrcodeUrl } = await head.get<{ simpleQrcodeUrl: string }>(
      '/osmdb/qrcodeRest/queryAndAddQrcodeDomain',
      wanted,
    );
    const device = new TestDevice(school);
    // The id is the name of the picture without its ending: a URL that ends in /ab12.png gives
    // ab12.
    const id = /(\w+)\.png$/.exec(simpleQrcodeUrl)![1]!;
    expect(await device.get('/osmdb/qrcodeRest/queryOneQrcodeFromRedis', { id })).toMatchObject({ type: 61 });
    // Somebody else on the network of a school where a code was just scanned has none.
    expect(await register(device, { organId: first })).toMatchObject({ status: 1 });
    // The QR code was made for the first school and must not let anybody into the second.
    expect(await register(device, { organId: second, qrcodeId: id })).toMatchObject({ status: 1 });
    expect(await register(device, { organId: first, qrcodeId: id })).toMatchObject({ status: 0 });
    await device.get('/osmdb/userRest/addUserUseOrgan', { userOrganId: first });
    const choices = {
      organId: first,
      classId: classId(first, 12),
      subjectIds: ['1'],
      gradeIds: ['107'],
      editionIds: ['201'],
    };
    const choose = '/osmdb/userOrganPrimary/setUserOrganPrimaries';
    // A class that is no longer there, or of another school, doesn't use the choice up.
    for (const wrong of ['none', classId(second, 21)])
      expect(await device.post(choose, { ...choices, classId: wrong })).toMatchObject({ status: 1 });
    await device.get(choose, choices);
    // An array is matched with its length, so this also shows that neither of the wrong choices
    // has left a class behind.
    expect(await device.get('/xqdb/class/queryManagedClasses')).toMatchObject([{ name: '12班' }]);
  });
});

it('signs a new student in with the account that the teacher hands over, and gives it to the parent named', async () => {
  const teacher = await new TestDevice(school).signIn('13800000001', first);
  // The number is that of the parent who signs in at the end and has to find the pupil there.
  const added = { classId: classId(first, 35), name: '钱多多', studentNum: '77', mobile: '13900000001' };
  const add = () => teacher.get<{ username: string; password: string }>('/xqdb/student/addStudent2Class', added);
  // The first reply may have been lost.
  const account = await add();
  // The same username and password come back, so the repetition has neither made a second pupil
  // nor a new password.
  expect(await add()).toEqual(account);
  const device = new TestDevice(school, 'parent');
  expect(await device.signInByPassword(account.username, account.password)).toMatchObject({ status: 0 });
  const childrenOf = (of: TestDevice) => of.get<object[]>('/xqdb/student/currentXqUserStudents');
  // Signed in with the pupil's own account, the list holds this pupil and nobody else.
  expect(await childrenOf(device)).toMatchObject([{ name: '钱多多' }]);
  const parent = await new TestDevice(school, 'parent').signIn('13900000001');
  // This parent has other children too, so the list is only searched for the new one.
  expect(await childrenOf(parent)).toContainEqual(expect.objectContaining({ name: '钱多多' }));
});

it('lets a parent associate a child once the other number is proven', async () => {
  const device = await new TestDevice(school, 'parent').signIn('13900000001');
  await device.get('/relevanceOtherStudentSmsCode', { mobile: '13800000002' });
  // The lookup takes the code sent to the other number, and this is what proves it; the
  // association below carries no code of its own.
  const found = await device.get('/xqdb/student/queryStudentsByMobile', { mobile: '13800000002', code: '123456' });
  expect(found).toMatchObject([{ name: '陈晨' }]);
  await device.get('/xqdb/xqUserStudent/xqUserReferenceStudent', { studentId: studentId(first, 35, 7) });
  // The association adds one child to the two that this parent had.
  expect(await device.get('/xqdb/student/currentXqUserStudents')).toHaveLength(3);
});
