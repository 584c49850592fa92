/*
 * Tests what runs behind the screens: the choice of a host, consent and update notices, the return
 * of the network, the upload of logs, the reports of failures, and a login that the server ends.
 * Replies are queued on the school before the step that asks for them, and what the app sent is
 * read back from the requests that arrived there. The phone object in the page gives access to
 * stored values, files and the state of the network.
 */
import { expect, test } from '../fixtures';
import { maintenance, updateCheck } from './startPaths';

test('a dead host is passed over, and nothing is kept without consent', async ({ device, school, page }) => {
  const { port } = new URL(school.address);
  const live = `//127.0.0.1:${port}`;
  await school.next({
    path: '/osmdb/upgrade/queryAppApis',
    reply: { status: 0, data: { apis: ['//localhost:1', live] } },
  });
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });

  await expect(device.text('服务协议和隐私政策')).toBeVisible();
  await expect(device.text('欢迎使用禾川学伴老师！')).toBeVisible();
  // The comparison is exact, so any further field sent before consent would fail it.
  expect((await school.asked('queryAppApis'))[0]!.body).toEqual({ loginType: 'XqtchmToken' });
  expect((await school.asked(updateCheck))[0]!.body).toEqual({
    versionStr: '0.0.0',
    appId: 'hcxbApp',
    marketType: '3',
  });
  expect(await page.evaluate(() => phone.storage.get('random_api_key'))).toBe(live);
  // Both names lead to one server, so only the Host header tells them apart. The menus have to go
  // to the host that was found, while the maintenance query goes to localhost.
  const hosts = async (ending: string) => (await school.asked(ending)).map(({ headers }) => `//${headers.host}`);
  await expect.poll(() => hosts('AppMenus')).toEqual([live]);
  await expect.poll(() => hosts(maintenance)).toEqual([`//localhost:${port}`]);

  await device.tap('《用户隐私政策》');
  await expect(device.text('用户隐私政策')).toBeVisible();
  await device.button('关闭').first().click();
  await expect(device.text('用户隐私政策')).toBeHidden();
  await device.button('同意').click();
  await expect(device.text('服务协议和隐私政策')).toBeHidden();
  expect(await page.evaluate(() => phone.storage.get('verty_privacy_show_key_7'))).toBe('1');

  // After a new start the consent has to hold without being asked for again.
  await page.reload();
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text('服务协议和隐私政策')).toBeHidden();
});

test('on a phone held sideways the notices keep their buttons in sight, the one that asks for consent first', async ({
  device,
  school,
  page,
}) => {
  await page.setViewportSize({ width: 740, height: 360 });
  // Twenty times eight characters make a hint of 160, which would push the buttons out of a screen
  // 360 pixels high if the notice didn't make room for them.
  const data = { appUpgrade: true, appUpdateType: 1, hint: '修复了若干问题。'.repeat(20) };
  // The probe of the host asks the same.
  await school.next({ path: updateCheck, times: 2, reply: { status: 0, data } });
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });
  for (const [notice, answer] of [
    ['服务协议和隐私政策', '同意'],
    ['版本更新啦！', '关闭'],
  ] as const) {
    await device.sees(notice);
    // Both notices are due, yet only one may be open at a time; the second has to wait until
    // consent is given.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await expect(device.button(answer)).toBeInViewport({ ratio: 1 });
    await device.press(answer);
    await expect(device.text(notice)).toBeHidden();
  }
});

test('what could not be read without a network comes as soon as there is one', async ({ device, page }) => {
  await device.openAsTeacher();
  await device.tap('班级管理');
  await page.evaluate(() => phone.network.set({ reachable: false }));
  // Only one request is aborted, so the read that follows the return of the network gets through.
  // Nothing is tapped for it.
  await page.route(/queryOneManagerClassStudent/, (route) => route.abort(), { times: 1 });
  await device.tap('34班');
  await expect(device.text('请检查网络后重试')).toBeVisible();
  await page.evaluate(() => phone.network.set({ reachable: true }));
  await expect(device.text('01 苏欣怡')).toBeVisible();
});

test('errors reach the support once, and no log holds a secret', async ({ device, school, page }) => {
  const password = 'Secret#123';
  await device.open('teacher');
  await device.tap('立即登录');
  await device.field('请输入手机号/账号').fill('13800000001');
  await device.field('请输入登录密码').fill(password);
  await device.tap('我已阅读并同意');
  await device.button('登录').click();
  // The password as it was sent may differ from the one that was typed, so it is taken from the
  // request and both are looked for in the logs.
  const form = new URLSearchParams(String(await school.body('/upwLogin')));
  await page.reload();
  await device.signIn();

  // The server has a read repeated, which fails.
  const read = 'queryOwnWsIsPush';
  await school.next({ path: `/osmdb/wsRest/${read}`, reply: { status: 1, errMsg: '服务繁忙' } });
  // A push reaches no device until the socket is open, so it is repeated until one has got it.
  await expect
    .poll(() => school.push('13800000001', { method: 'clientrefreshRest', rest: read }))
    .toEqual({ devices: 1 });
  await expect(device.text('服务繁忙')).toBeVisible();

  const uploads = async () => {
    const calls = await school.asked('/addAppLog');
    return calls.map(({ body }) => body as { fields: { remark: string }; files: { text: string }[] });
  };
  // It goes with a return to the app, or with an upload that is still under way.
  await expect(async () => {
    await device.leaveAndReturn();
    expect((await uploads()).at(-1)?.files[0]!.text).toContain('服务繁忙');
  }).toPass();
  const sent = await uploads();
  expect(sent.at(-1)!.fields.remark).toBe('测试一下附加信息');
  // A return also repeats this read. Once its count has grown, the return has been dealt with, and
  // the unchanged number of uploads means something.
  const readsBefore = (await school.asked(read)).length;
  await device.leaveAndReturn();
  await expect.poll(async () => (await school.asked(read)).length).toBeGreaterThan(readsBefore);
  expect(await uploads()).toHaveLength(sent.length);

  const networkLog = await page.evaluate(() => phone.readFile('/documents/strokes_caches/network_log.txt'));
  const logs = Buffer.from(networkLog, 'base64').toString() + JSON.stringify(sent);
  expect(logs).toContain('/upwLogin');
  const tokens = (await school.asked()).map(({ headers }) => headers.authorization).filter(Boolean);
  // With an empty list the loop below would pass without having looked for a single token.
  expect(tokens).not.toHaveLength(0);
  for (const secret of [password, form.get('password')!, ...new Set(tokens)]) expect(logs).not.toContain(secret);
});

test('a build that names a service has failures reported there without secrets, and none before consent', async ({
  device,
  school,
  page,
  faults,
}) => {
  faults.expect('broken');
  await school.control('build', { settings: { crashReportDsn: 'https://key@reports.example/7' } });
  const reports: unknown[] = [];
  await page.route('https://reports.example/**', (route) => {
    // The last of the lines that are sent.
    reports.push(JSON.parse(route.request().postData()!.split('\n')[2]!));
    // The reports go to another origin. Without this header the browser would count the request as
    // failed.
    return route.fulfill({ headers: { 'Access-Control-Allow-Origin': '*' } });
  });
  // The rejection happens in a timer, outside the call to evaluate. It therefore stays unhandled
  // in the page instead of failing the test.
  const fail = (text: string) =>
    page.evaluate((message) => void setTimeout(() => Promise.reject(new Error(message))), text);

  // The name is an object where the page draws a text, so the home page breaks by itself, before
  // consent is given.
  const data = [{ id: '1', isQbOrQbr: 2, name: { token: 'a name is a text' } }];
  await school.next({ path: '/qbms/userPeriodRest/queryOwnRecentlyQbsV2', reply: { status: 0, data } });
  await device.openAsTeacher('王芳', { storage: { verty_privacy_show_key_7: '' } });
  await device.sees('服务协议和隐私政策', '页面没有打开，请检查网络后重试');
  await fail('broken before consent');
  expect(reports).toEqual([]);
  await device.press('同意');
  await expect.poll(() => page.evaluate(() => phone.storage.get('verty_privacy_show_key_7'))).toBe('1');
  // The page that couldn't be drawn.
  await expect.poll(() => reports).toHaveLength(1);
  expect(JSON.stringify(reports[0])).toContain('object%20with%20keys');
  await device.press('重试');
  // The value abc has to arrive as ***, while page=2 stays readable: the masking ends at the &.
  await fail('broken by "?token=abc&page=2"');
  await expect.poll(() => reports).toHaveLength(2);
  expect(reports[1]).toMatchObject({
    exception: { values: [{ value: 'broken by "?token=***&page=2"' }] },
    tags: { version: expect.any(String), device: 'browser' },
    extra: { isDev: false, appType: 'xqteacher' },
    user: { id: expect.any(String), username: '王芳' },
  });

  // A report after this must carry neither the name nor the id of the user who has left.
  await device.signOut();
  await fail('broken by nobody');
  await expect.poll(() => reports).toHaveLength(3);
  expect(JSON.stringify(reports[2])).not.toContain('王芳');
  expect(reports[2]).not.toHaveProperty('user.id');
});

test('the server ends a login over the websocket, which stays closed then', async ({ device, school }) => {
  const user = '13800000001';
  await device.openAsTeacher();
  const push = (message: { method: string; [field: string]: unknown }) => school.push(user, message);
  // This error has to leave the login alone, unlike the one with 209066 further down.
  await expect.poll(() => push({ method: 'clienterror', errCode: 209065, errMsg: '没有影响' })).toEqual({ devices: 1 });
  const strokes = { method: 'clientqueryNowOneMarkStorke', userOrStudentId: '7' };
  // Six messages in all: null, a number, strokes with the list left out, and strokes whose list is
  // null, a text, or holds null. None of them may end the login or break the page.
  for (const nonsense of [
    null,
    7,
    strokes,
    ...[null, 'text', [null]].map((odd) => ({ ...strokes, studentStrokes: odd })),
  ])
    await push(nonsense as never);
  await expect(device.text('王芳')).toBeVisible();
  // The code comes as a text here and as a number above, so the app has to recognise it in this
  // form too.
  await push({ method: 'clienterror', errCode: '209066', errMsg: '您的账号已在别处登录' });
  await expect(device.text('您的账号已在别处登录')).toBeVisible();
  await expect(device.text('立即登录')).toBeVisible();
  // Longer than the app takes to open a lost socket again.
  await device.page.waitForTimeout(2500);
  expect(await push({ method: 'clientwsIsPush' })).toEqual({ devices: 0 });
});
