/*
 * Runs logins, switches and restarts through the real modules, with only the HTTP request replaced
 * by a small server in memory. A test sets what that server replies, starts a run of the app,
 * sends mutations and then compares the requests that arrived with the login state or the storage.
 * Modules that belong to a run are imported after it has started, since each start empties the
 * module registry and an earlier import would hold another run's state. Storage is cleared between
 * tests but not between starts, which is how a restart is played.
 */
import { createDecipheriv } from 'node:crypto';
import type { HttpRequest } from '@/platform/net/http';

/** What the server answers, by the last segment of the path. A function may act first; an error is a refusal. */
let mockReplies: Record<string, unknown>;
const mockAsked = jest.fn<void, [name: string, body: string]>();

/**
 * There are three outcomes: a value becomes an envelope with status 0, an Error one with status 1,
 * and a function that rejects makes the request itself fail, as without a connection. The request
 * is recorded before the reply is worked out, so a reply function already finds its own body last
 * in `bodiesOf`.
 */
async function mockServer({ address, body }: HttpRequest) {
  const name = address.slice(address.lastIndexOf('/') + 1);
  mockAsked(name, String(body));
  const reply = mockReplies[name];
  const data: unknown = typeof reply === 'function' ? await (reply as () => unknown)() : reply;
  const envelope = data instanceof Error ? { status: 1, errMsg: data.message } : { status: 0, data };
  // Only paths that end in "login", in any case, hand out a token, as smsLogin and upwLogin do.
  return { status: 200, text: JSON.stringify(envelope), header: () => (/login$/i.test(name) ? 'token' : null) };
}
// Jest moves this call above the imports and lets the factory use outside variables only if their
// names begin with "mock". The record and the replies live in the test file, so they outlast the
// module resets.
jest.mock('@/platform/net/http', () => ({
  ...jest.requireActual('@/platform/net/http'),
  request: (given: HttpRequest) => mockServer(given),
}));

const organ = (id: string) => ({ organId: id, organDomain: { id, name: id } });
const child = { id: 'child', name: '小明' };

// With these replies a login runs through without a question: there is one school and one child to
// choose from. Tests replace single entries.
beforeEach(() => {
  localStorage.clear();
  mockAsked.mockClear();
  mockReplies = {
    queryUserOwnOrgan: [organ('school')],
    queryXquserOwnOrgan: [organ('school')],
    currentXqUserStudents: [child],
    queryLoginUserByUserId: { id: 'user', name: '王芳', mobile: '13800000001' },
    checkWsToken: { userOrganId: 'school', useOrganName: '第一中学' },
    xqUserHasStudentInCache: { student: child },
  };
});

const bodiesOf = (name: string) => mockAsked.mock.calls.filter((call) => call[0] === name).map(([, body]) => body);
/**
 * Gives time to work that no mutation waits for, such as the registration choices sent after a
 * completed login.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 50));

/** A new run of the app over what the runs before it have stored. */
async function start(appType: 'xq' | 'xqteacher' = 'xqteacher') {
  // Fresh modules forget everything held in memory, so the new run knows only what storage kept.
  // The app type is set before the imports, for code that reads it while loading.
  jest.resetModules();
  globalThis.appBuild = { package: { appType } };
  const { openStorage, storage } = await import('@/platform/storage/storage');
  await openStorage();
  const state = { ...(await import('@/store/loginState')), ...(await import('@/store/loginChanges')) };
  state.restoreLogin();
  const login = await import('./login');
  const { useReloadAtStartMutation } = await import('./useReloadUserInfo');
  return { storage, state, login, useReloadAtStartMutation };
}

test('a password leaves the device only as cipher text', async () => {
  const { login } = await start();
  await login.useUpwLoginMutation.send({ username: 'wangfang', password: '密码abc123' });
  const form = new URLSearchParams(bodiesOf('upwLogin')[0]);
  // Node's own cipher reads the field back, independently of the code that encrypted it. ECB takes
  // no initialisation vector, hence the null.
  const decipher = createDecipheriv('aes-128-ecb', 'school-pen-local', null);
  expect(decipher.update(form.get('password')!, 'base64', 'utf8') + decipher.final('utf8')).toBe('密码abc123');
});

test.each([
  ['a logout', '', undefined],
  ['another login', 'other', 'other'],
])('%s ends a login under way', async (_, nextToken, keptToken) => {
  const { login, state, storage } = await start();
  // The session ends while the list of schools is on its way, after the form was accepted and
  // before a school is chosen. The login must then stop without choosing one, and must not remove
  // the token of a session that began meanwhile.
  mockReplies.queryUserOwnOrgan = () => {
    state.logout();
    if (nextToken) state.beginSession(nextToken);
    return [organ('school')];
  };
  await expect(login.useLoginMutation.send({ mobile: '13800000001', smsCode: '1' })).rejects.toBeDefined();
  expect(bodiesOf('addUserUseOrgan')).toEqual([]);
  expect(state.getLoginStatus().isLogin).toBeFalsy();
  expect(storage.getString('storage_user_login_token_key')).toBe(keptToken);
});

test.each([
  ['children', 'xq', 'student', 'addUserUseStudent'],
  ['schools', 'xqteacher', 'organ', 'addUserUseOrgan'],
] as const)(
  'of two %s chosen in a login the last is remembered, though the first answer comes late',
  async (_, appType, kind, path) => {
    const { login, state } = await start(appType);
    const { lastChoices } = await import('@/store/lastChoices');
    // No login form is sent here, so the session and the number under which choices are remembered
    // have to be set by hand.
    state.beginSession('token');
    lastChoices.beginUnder('13800000001');
    // The first request is answered after 30 ms and the second at once, so remembering choices in
    // the order of the answers would leave 'first'.
    const delays = [30, 0];
    mockReplies[path] = () => new Promise((answered) => setTimeout(answered, delays.shift()));
    const choose = (id: string) =>
      kind === 'student'
        ? login.useLoginAddStudentMutation.send({ studentId: id })
        : login.useLoginAddOrganMutation.send({ userOrganId: id });
    await Promise.all([choose('first'), choose('last')]);
    expect(lastChoices.get(kind)).toBe('last');
  },
);

const refusal = new Error('服务繁忙');

test.each([
  ['completes a login whose school was chosen', 'xqteacher', false, {}, { isLogin: true, hasToken: true }],
  ['ends a login without a school', 'xqteacher', false, { checkWsToken: {} }, { isLogin: false, hasToken: false }],
  ['ends a login without a child', 'xq', false, { xqUserHasStudentInCache: {} }, { isLogin: false, hasToken: false }],
  [
    'leaves a login alone that it cannot read',
    'xqteacher',
    false,
    { checkWsToken: refusal },
    { isLogin: false, hasToken: true },
  ],
  [
    'keeps a parent whose child is gone',
    'xq',
    true,
    { xqUserHasStudentInCache: {} },
    { isLogin: true, hasToken: true },
  ],
] as const)('a new start %s', async (_, appType, wasLogin, replies, expected) => {
  // This run only provides the storage. The token is written after its restore, so the start below
  // is the first to find it, and without user info it looks like a login that broke off before its
  // end.
  const before = await start(appType);
  before.storage.set('storage_user_login_token_key', 'token');
  if (wasLogin) before.storage.set('storage_user_login_info_key', '{"id":"user"}');
  Object.assign(mockReplies, replies);

  const { useReloadAtStartMutation, state, storage } = await start(appType);
  // A refused reload may reject; what counts is the state it leaves behind.
  await useReloadAtStartMutation.send().catch(() => undefined);
  const { isLogin } = state.getLoginStatus();
  expect({ isLogin: isLogin === true, hasToken: storage.contains('storage_user_login_token_key') }).toEqual(expected);
});

/**
 * No reply at all, unlike `refusal`: the app can't tell whether the server carried out the
 * request.
 */
const lost = () => Promise.reject(new Error('No connection'));

test.each([
  ['once, and for that number only', {}, [0, 1, 1, 1]],
  ['after the reply to the registration was lost', { smsLogin: lost }, [0, 0, 1, 1]],
  ['again until a reply comes', { setUserOrganPrimaries: lost }, [0, 1, 2, 2]],
  ['no more once it has refused that', { setUserOrganPrimaries: refusal }, [0, 1, 1, 1]],
])('what was chosen while registering reaches the server %s', async (_, atFirst, counts) => {
  const teacherRegisterParams = {
    organId: 'school',
    classId: 'class',
    isHeaderTeacher: true,
    subjectIds: ['s'],
    gradeIds: ['g'],
    editionIds: ['e'],
  };
  // Each sign-in is a new run, so choices that still wait must come out of storage. The user's id
  // follows the number, which makes another number another account.
  async function signIn(mobile: string, choices?: typeof teacherRegisterParams) {
    mockReplies.queryLoginUserByUserId = { id: mobile, name: '王芳', mobile };
    const { login } = await start();
    await login.useLoginMutation.send({ mobile, smsCode: '1', teacherRegisterParams: choices }).catch(() => undefined);
    await settled();
    return bodiesOf('setUserOrganPrimaries').length;
  }
  // `counts` is a running total over four sign-ins: another number, the registering one, and that
  // one twice more. `atFirst` applies to the second only. In the third row its request arrives but
  // the reply is lost (1), the next sign-in repeats it (2), and the last has nothing left to send
  // (2).
  const after = [await signIn('13800000002')];
  const usual = mockReplies;
  mockReplies = { ...usual, ...atFirst };
  after.push(await signIn('13800000001', teacherRegisterParams));
  // The form itself carries the field empty, even when choices were given.
  expect(bodiesOf('smsLogin').at(-1)).toMatch(/&teacherRegisterParams=$/);
  mockReplies = usual;
  for (const mobile of ['13800000001', '13800000001']) after.push(await signIn(mobile));
  expect(after).toEqual(counts);
  for (const sent of bodiesOf('setUserOrganPrimaries')) expect(JSON.parse(sent)).toEqual(teacherRegisterParams);
});

const refusedJoining = new Error('您已加入该学校');

// A plain refusal drops the choices. After a lost reply the teacher may have been taken in, so a
// refusal that follows leaves them waiting and the reload sends them. In the last row the list of
// own schools already names 'school', so the mutation sends the registration without keeping any
// choices.
test.each([
  ['a refusal', 'other', [refusedJoining], 0],
  ['a lost reply and a refusal', 'other', [lost, refusedJoining], 1],
  ['a lost reply and a refusal of a member', 'school', [lost, refusedJoining], 0],
])('what a teacher chose to join a school with, after %s', async (_, organId, replies, sent) => {
  const { login, useReloadAtStartMutation } = await signedIn();
  const choices = { organId, isHeaderTeacher: false, subjectIds: ['s'], gradeIds: ['g'], editionIds: ['e'] };
  const registration = { name: '王芳', mobile: '13800000001', organId, needSmsCode: false as const };
  for (const reply of replies) {
    mockReplies.addUserReg = reply;
    const joining = login.useuserRegisterMutation.send({ ...registration, teacherRegisterParams: choices });
    await expect(joining).rejects.toBeDefined();
  }
  await useReloadAtStartMutation.send();
  await settled();
  expect(bodiesOf('setUserOrganPrimaries')).toHaveLength(sent);
});

test("the operator's token is stored nowhere, and the chosen school is remembered under the account's number", async () => {
  const { login, storage } = await start();
  // The token travels in the form's field for the number, and the real number is known only once
  // the user has been read. The school must end up under that one.
  await login.useOperatorLoginMutation.send('operator-token');
  const stored = storage.keys().map((key) => `${key}=${storage.getString(key)}`);
  expect(stored.join()).not.toContain('operator-token');
  expect(stored).toContain('storage_last_login_organ_key_13800000001=school');
});

test('of two answers about the school the one asked for earlier never stays', async () => {
  const { state, storage } = await start();
  storage.set('storage_user_login_token_key', 'token');
  state.restoreLogin();
  const { reloadLogin } = await import('@/api/account/loginRecords');
  const schools = [
    ['old', 40],
    ['new', 0],
  ] as const;
  // The first request gets 'old' after 40 ms and the second gets 'new' at once. Taking answers as
  // they arrive would end with 'old'.
  let turn = 0;
  mockReplies.checkWsToken = async () => {
    const [userOrganId, delay] = schools[turn++]!;
    await new Promise((resolve) => setTimeout(resolve, delay));
    return { userOrganId, useOrganName: userOrganId };
  };
  await Promise.all([reloadLogin(), reloadLogin()]);
  expect(state.getLoginStatus().orgin?.id).toBe('new');
});

/**
 * Without an argument the run is a teacher's, by the default of `start`.
 */
async function signedIn(appType?: 'xq') {
  const run = await start(appType);
  await run.login.useLoginMutation.send({ mobile: '13800000001', smsCode: '1' });
  return run;
}

test.each([
  ['the previous school', 3, refusal, 'school'],
  ['the new school, where there is no way back', 1, refusal, 'other'],
  ['the new school, where the way back gets no answer', 1, lost, 'other'],
])('a switch whose reload fails leaves app and server in %s', async (_, switchesLeft, noMore, expected) => {
  const { state } = await signedIn();
  let inUse = 'school';
  // The server carries out `switchesLeft` more switches and answers later ones with `noMore`. With
  // 3, both the switch and the way back succeed, so 'school' is in use again. With 1, the way back
  // fails and 'other' stays.
  mockReplies.addUserUseOrgan = () => {
    if (switchesLeft-- > 0) inUse = JSON.parse(bodiesOf('addUserUseOrgan').at(-1)!).userOrganId;
    else return noMore instanceof Error ? noMore : noMore();
  };
  // Only the first reload after the switch fails; later ones report the school that the server
  // really has in use.
  let failures = 1;
  mockReplies.checkWsToken = () => (failures-- > 0 ? refusal : { userOrganId: inUse, useOrganName: inUse });
  const { useSwitchAddOrganMutation } = await import('@/api/account/switches');
  const { postAPI } = await import('@/api/core/client');
  await expect(useSwitchAddOrganMutation.send({ userOrganId: 'other' })).rejects.toMatchObject({ errMsg: '服务繁忙' });
  await settled();
  // An ordinary request is held until app and server agree on the school, so awaiting one also
  // awaits the recovery.
  await postAPI('/addClass');
  expect([inUse, state.getLoginStatus().orgin?.id]).toEqual([expected, expected]);
});

test('what waits for the school in use is not sent in another one', async () => {
  await signedIn();
  // The switch gets no answer, and neither would a way back, so only the reload can tell that the
  // server is in 'other'. The request was meant for 'school' and has to be dropped.
  mockReplies.addUserUseOrgan = lost;
  mockReplies.checkWsToken = { userOrganId: 'other', useOrganName: 'other' };
  const { useSwitchAddOrganMutation } = await import('@/api/account/switches');
  const { postAPI } = await import('@/api/core/client');
  const { OutdatedAnswer } = await import('@/store/session');
  await expect(useSwitchAddOrganMutation.send({ userOrganId: 'other' })).rejects.toThrow('No connection');
  await expect(postAPI('/addClass')).rejects.toThrow(OutdatedAnswer);
  expect(bodiesOf('addClass')).toEqual([]);
});

test('after a switch that got no answer nothing else is sent before app and server agree, but the user is told', async () => {
  await signedIn();
  const { useSwitchAddOrganMutation } = await import('@/api/account/switches');
  const { postAPI } = await import('@/api/core/client');
  let answer!: () => void;
  // The switch is lost at once, the second request hangs until `answer` is called and is then lost
  // too, and from the third on the server accepts.
  const answers = [lost, () => new Promise<void>((resolve) => (answer = resolve)).then(lost)];
  mockReplies.addUserUseOrgan = () => answers.shift()?.();
  const usual = mockReplies.checkWsToken;
  mockReplies.checkWsToken = lost;
  await expect(useSwitchAddOrganMutation.send({ userOrganId: 'other' })).rejects.toThrow('No connection');
  // Sent while the second request still hangs: it must wait for that outcome and then fail with
  // it, without reaching the server.
  const early = postAPI('/addClass');
  answer();
  await expect(early).rejects.toThrow('No connection');
  expect(bodiesOf('addClass')).toEqual([]);
  mockReplies.checkWsToken = usual;
  await Promise.all([postAPI('/addClass'), postAPI('/addClass')]);
  // Two requests at once share a single way back to 'school', and both go out only after it.
  expect(mockAsked.mock.calls.slice(-3)).toEqual([
    ['addUserUseOrgan', '{"userOrganId":"school"}'],
    ['addClass', '{}'],
    ['addClass', '{}'],
  ]);
});

test.each([
  ['stays where it is for a child of the same school', 'school', []],
  ['follows a child to another one', 'other', ['{"userOrganId":"other"}']],
])('the school in use %s', async (_, organId, sent) => {
  await signedIn('xq');
  // Forgets the requests of the sign-in, so that only those of the switch are compared.
  mockAsked.mockClear();
  mockReplies.xqUserHasStudentInCache = { student: { id: 'sister', organDomain: { id: organId } } };
  const { useSwitchAddStudentMutation } = await import('@/api/account/switches');
  await useSwitchAddStudentMutation.send({ studentId: 'sister' });
  expect(bodiesOf('addXquserUseOrgan')).toEqual(sent);
});

test("a child's school that refuses the parent stands in no login's way, and is heard of", async () => {
  const { login, state } = await start('xq');
  const { Toast } = await import('@/popup/Toast');
  const told = jest.spyOn(Toast, 'error');
  mockReplies.xqUserHasStudentInCache = { student: { ...child, organDomain: { id: 'other' } } };
  // The first request is accepted, though `checkWsToken` goes on naming 'school', and any further
  // one is refused. The login still completes, and the refusal shows up in exactly one toast.
  mockReplies.addXquserUseOrgan = () => (bodiesOf('addXquserUseOrgan').length > 1 ? refusal : null);
  expect(await login.useLoginMutation.send({ mobile: '13800000001', smsCode: '1' })).toBe(true);
  await settled();
  expect(told.mock.calls).toEqual([['服务繁忙', undefined]]);
  const { isLogin, orgin } = state.getLoginStatus();
  expect([isLogin, orgin?.id]).toEqual([true, 'school']);
});

test('a switch goes on until the school names the child that was chosen', async () => {
  const { state } = await signedIn('xq');
  const { useSwitchAddStudentMutation } = await import('@/api/account/switches');
  // The first two reads still name the old child and the third names the sister.
  const named = [child, child, { id: 'sister' }];
  mockReplies.xqUserHasStudentInCache = () => ({ student: named.shift() });
  await useSwitchAddStudentMutation.send({ studentId: 'sister' });
  expect(state.getLoginStatus().student?.id).toBe('sister');
  // One request is from the sign-in and one from the switch: the child is read again, but not
  // chosen again.
  expect(bodiesOf('addUserUseStudent')).toHaveLength(2);
});

test('the school in use can be chosen again, in whatever form the lists have its id', async () => {
  // The server reports the number 7 while the choice is the text '7'. Two reads, one for the login
  // and one for the switch, show that the two forms count as equal and cause no repeated reading.
  mockReplies.checkWsToken = { userOrganId: 7, useOrganName: '第一中学' };
  await signedIn();
  const { useSwitchAddOrganMutation } = await import('@/api/account/switches');
  await useSwitchAddOrganMutation.send({ userOrganId: '7' });
  expect(bodiesOf('checkWsToken')).toHaveLength(2);
});

test.each<[when: string, studentId: string | undefined, lists: object[][]]>([
  ['though the list never names it', 'child', []],
  ['once the list names it', undefined, [[]]],
  ['though the list has its id as a number', '7', [[{ id: 7 }]]],
])("a parent's first child is logged in with, %s", async (_, studentId, lists) => {
  const { login, state } = await start('xq');
  state.beginSession('token');
  // The prepared lists come first. After them the list stays empty where the id was given, and
  // names the child where it wasn't. In the second row the empty first list therefore has to be
  // asked for again; in the third, 7 and '7' must count as one child, or there would seem to be
  // two.
  mockReplies.currentXqUserStudents = () => lists.shift() ?? (studentId ? [] : [child]);
  expect(await login.useCheckAutoLoginStudentMutation.send({ studentId })).toBe(true);
  expect(bodiesOf('addUserUseStudent')).toEqual([JSON.stringify({ studentId: studentId ?? child.id })]);
});

test('a switch of the child that fails half way is taken back', async () => {
  const { state } = await signedIn('xq');
  // The server already names the sister when the reading of the school is refused, so the switch
  // fails after the child has changed there. The last request must choose the old child again.
  mockReplies.xqUserHasStudentInCache = { student: { id: 'sister' } };
  mockReplies.checkWsToken = refusal;
  const { useSwitchAddStudentMutation } = await import('@/api/account/switches');
  await expect(useSwitchAddStudentMutation.send({ studentId: 'sister' })).rejects.toBeDefined();
  expect(bodiesOf('addUserUseStudent').at(-1)).toBe('{"studentId":"child"}');
  expect(state.getLoginStatus().student).toEqual(child);
});

test('of two switches at once the later stays, though the first one fails', async () => {
  const { state } = await signedIn();
  let inUse = 'school';
  mockReplies.addUserUseOrgan = () => void (inUse = JSON.parse(bodiesOf('addUserUseOrgan').at(-1)!).userOrganId);
  // The one refused reload falls to the first switch. Its failure must not lead back to 'school'
  // once the second switch has been asked for.
  let failures = 1;
  mockReplies.checkWsToken = () => (failures-- > 0 ? refusal : { userOrganId: inUse, useOrganName: inUse });
  const { useSwitchAddOrganMutation } = await import('@/api/account/switches');
  const switches = ['first', 'second'].map((userOrganId) => useSwitchAddOrganMutation.send({ userOrganId }));
  const outcomes = await Promise.allSettled(switches);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'fulfilled']);
  expect([inUse, state.getLoginStatus().orgin?.id]).toEqual(['second', 'second']);
});

test('a school that has removed the teacher leaves the device', async () => {
  const { useReloadAtStartMutation } = await signedIn();
  mockReplies.checkWsToken = {};
  await useReloadAtStartMutation.send();
  // A new start over the same storage shows that the school is gone from the device and not just
  // from memory.
  expect((await start()).state.getLoginStatus().orgin).toBeUndefined();
});

test('choices in the profile supersede those of a registration that still wait', async () => {
  const { useReloadAtStartMutation } = await signedIn();
  const choices = { subjectIds: ['s'], gradeIds: ['g'], editionIds: ['e'] };
  const { register } = await import('./pendingRegistration');
  const registered = { ...choices, organId: 'school', classId: 'class', isHeaderTeacher: true };
  // Registers with a request that succeeds at once, which leaves the choices waiting without
  // another login. The reload would send them, had the change in the profile not replaced them.
  await register('13800000001', registered, () => Promise.resolve());
  await (await import('@/api/account/account')).useUpdateGradeEditionSubjectMutation.send(choices);
  await useReloadAtStartMutation.send();
  await settled();
  expect(bodiesOf('setUserOrganPrimaries')).toEqual([]);
});

test('a new name shows, though the user can’t be read right after the change', async () => {
  const { state } = await signedIn();
  const { useUpdateOwnUserMutation } = await import('@/api/account/account');
  // The first read after the change is refused and later ones succeed. The wait of 3.5 seconds
  // leaves room for another read and stays within Jest's default limit of five seconds.
  let failures = 1;
  mockReplies.queryLoginUserByUserId = () => (failures-- > 0 ? refusal : { id: 'user', name: '王小芳' });
  await useUpdateOwnUserMutation.send({ id: 'user', name: '王小芳' });
  await new Promise((resolve) => setTimeout(resolve, 3500));
  expect(state.getLoginStatus().user?.name).toBe('王小芳');
});

test('a second tap joins a login whose form has been accepted', async () => {
  const { login } = await start();
  const logIn = () => login.useLoginMutation.send({ mobile: '13800000001', smsCode: '1' });
  // Taps again while the school is being chosen, when the code has already been used up. The
  // condition ends the tapping as soon as a second form has gone out, so a failure shows as a
  // wrong count and not as an endless loop.
  mockReplies.addUserUseOrgan = () => {
    if (bodiesOf('smsLogin').length === 1) logIn();
  };
  await logIn();
  expect(bodiesOf('smsLogin')).toHaveLength(1);
});

const form = { mobile: '13800000001', smsCode: '1' };

// A code counts only once, so the same form must not go out twice within its session. The other
// rows each change one thing that makes the form count as new: its fields, a scanned invitation in
// storage, or the session.
test.each([
  ['goes on with the same form', form, () => undefined, 1],
  ['sends another form with the same code', { ...form, organId: 'school', name: '王芳' }, () => undefined, 2],
  ['sends the form anew with an invitation', form, ({ storage }) => storage.set('storage_scan_qrcode_id_key', 'q'), 2],
  ['sends the form anew after a logout', form, ({ state }) => state.logout(), 2],
] satisfies [string, object, (run: Awaited<ReturnType<typeof start>>) => void, number][])(
  'a login that broke off once its code was accepted %s',
  async (_, next, meanwhile, sent) => {
    const run = await start();
    const organs = mockReplies.queryUserOwnOrgan;
    // The form is accepted before the list of schools is lost, so the login breaks off with a
    // session already begun.
    mockReplies.queryUserOwnOrgan = lost;
    await expect(run.login.useLoginMutation.send(form)).rejects.toThrow('No connection');
    mockReplies.queryUserOwnOrgan = organs;
    meanwhile(run);
    expect(await run.login.useLoginMutation.send(next)).toBe(true);
    expect(bodiesOf('smsLogin')).toHaveLength(sent);
    expect(run.state.getLoginStatus().isLogin).toBe(true);
  },
);
