import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test, type Device, type School } from '../fixtures';

const updateCheck = '/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion';
const maintenance = '/osmdb/upgrade/queryUpgrade';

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
  expect((await school.asked('queryAppApis'))[0]!.body).toEqual({ loginType: 'XqtchmToken' });
  expect((await school.asked(updateCheck))[0]!.body).toEqual({
    versionStr: '0.0.0',
    appId: 'hcxbApp',
    marketType: '3',
  });
  expect(await page.evaluate(() => phone.storage.get('random_api_key'))).toBe(live);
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

  await page.reload();
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text('服务协议和隐私政策')).toBeHidden();
});

test('a maintenance notice stays for its time, and one that may be closed comes back with the app', async ({
  device,
  school,
  page,
}) => {
  const beginTime = Date.now();
  const notice = {
    title: '系统维护',
    info: '今晚升级。请提前保存。',
    allowClose: 1,
    beginTime,
    endTime: beginTime + 5000,
  };
  await school.next({ path: maintenance, reply: { status: 0, data: notice } });
  await device.open('teacher');
  await expect(device.text('今晚升级。\n请提前保存。')).toBeVisible();
  await expect(device.text(/^\d\d月\d\d日 \d\d:\d\d — \d\d月\d\d日 \d\d:\d\d$/)).toBeVisible();
  await expect(device.button('关闭')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(device.text('系统维护')).toBeVisible();
  await expect(device.text('系统维护')).toBeHidden();
  expect(Date.now()).toBeGreaterThan(notice.endTime);

  const title = '系统维护：作业批改与微课上传将暂停两小时';
  const open = { ...notice, title, allowClose: 0, endTime: Date.now() + 600000 };
  await school.next({ path: maintenance, times: 2, reply: { status: 0, data: open } });
  for (let times = 0; times < 2; times++) {
    await page.evaluate(() => phone.appState.set({ name: 'background' }));
    await page.evaluate(() => phone.appState.set({ name: 'active' }));
    expect(await device.text(title).evaluate((text) => text.scrollHeight - text.clientHeight), 'cut off').toBe(0);
    await device.button('关闭').click();
    await expect(device.text(title)).toBeHidden();
  }
});

async function offerUpdate(device: Device, school: School, info: object) {
  const data = {
    appUpgrade: true,
    appUpdateType: 3,
    hint: '修复问题。',
    downloadUr: `${school.address}/store`,
    ...info,
  };
  // The probe of the host asks the same.
  await school.next({ path: updateCheck, times: 2, reply: { status: 0, data } });
  await device.open('teacher');
  await expect(device.text('版本更新啦！')).toBeVisible();
  await expect(device.button('关闭')).toBeVisible({ visible: data.appUpdateType !== 3 });
  await device.button('立即升级').click();
}

for (const { kind, appUpdateType, stays } of [
  { kind: 'a forced', appUpdateType: 3, stays: true },
  { kind: 'an optional', appUpdateType: 1, stays: false },
]) {
  test(`${kind} update leads to the store`, async ({ device, school, page }) => {
    await offerUpdate(device, school, { appUpdateType });
    await expect.poll(() => page.evaluate(() => phone.handedOver('openLink'))).toEqual([[`${school.address}/store`]]);
    await expect(device.text('版本更新啦！')).toBeVisible({ visible: stays });
  });
}

test('an update downloads inside the app, and a failed download is offered again', async ({ device, school, page }) => {
  const parts: (() => void)[] = [];
  const server = createServer((_, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*');
    // The first try finds no package; then it arrives in parts, each when the test says so.
    if (parts.length === 0) {
      parts.push(() => undefined);
      response.writeHead(404).end();
      return;
    }
    response.writeHead(200, { 'Content-Length': 100 });
    parts.push(...[30, 70].map((length) => () => void response.write(Buffer.alloc(length))));
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const { port } = server.address() as AddressInfo;

  await offerUpdate(device, school, { localDownloadUrl: `http://localhost:${port}/app.apk` });
  await expect(device.text('下载失败,请重试')).toBeVisible();
  await device.button('立即升级').click();
  await expect(device.text('新版本正在更新，请稍候…')).toBeVisible();
  await expect.poll(() => parts.length).toBe(3);
  parts[1]!();
  await expect(device.text('30%')).toBeVisible();
  parts[2]!();
  await expect(device.text('100%')).toBeVisible();
  await expect.poll(() => page.evaluate(() => phone.handedOver('installPackage').length)).toBe(1);
  server.close();
});

test('where a newer build has taken the place of the open one, a retry starts it', async ({ device, page }) => {
  await device.openAsTeacher();
  await page.route('**/ClassManagerNew-*', (route) => route.fulfill({ status: 404 }), { times: 1 });
  await device.tap('班级管理');
  await expect(device.text('页面没有打开，请检查网络后重试')).toBeVisible();
  await page.route(page.url(), (route) => route.fulfill({ body: '<script src="/newer.js" defer></script>' }), {
    times: 1,
  });
  await device.button('重试').click();
  await expect(device.text('最近信息')).toBeVisible();
});

test('what could not be read without a network comes as soon as there is one', async ({ device, page }) => {
  await device.openAsTeacher();
  await device.tap('班级管理');
  await page.evaluate(() => phone.network.set({ reachable: false }));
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
  const form = new URLSearchParams(String(await school.body('/upwLogin')));
  await page.reload();
  await device.signIn();

  // The server has a read repeated, which fails.
  const read = 'queryOwnWsIsPush';
  await school.next({ path: `/osmdb/wsRest/${read}`, reply: { status: 1, errMsg: '服务繁忙' } });
  await expect
    .poll(() => school.push('13800000001', { method: 'clientrefreshRest', rest: read }))
    .toEqual({ devices: 1 });
  await expect(device.text('服务繁忙')).toBeVisible();

  const leaveAndReturn = async () => {
    await page.evaluate(() => phone.appState.set({ name: 'background' }));
    await page.evaluate(() => phone.appState.set({ name: 'active' }));
  };
  const uploads = async () => {
    const calls = await school.asked('/addAppLog');
    return calls.map(({ body }) => body as { fields: { remark: string }; files: { text: string }[] });
  };
  const errorLog = '/documents/strokes_caches/upload_to_service_log.txt';
  const isWritten = () =>
    page.evaluate(
      (path) =>
        phone.readFile(path).then(
          () => true,
          () => false,
        ),
      errorLog,
    );
  await expect.poll(isWritten).toBe(true);
  await leaveAndReturn();
  await expect.poll(async () => (await uploads()).at(-1)?.files[0]!.text).toContain('服务繁忙');
  const sent = await uploads();
  expect(sent.at(-1)!.fields.remark).toBe('测试一下附加信息');
  const readsBefore = (await school.asked(read)).length;
  await leaveAndReturn();
  await expect.poll(async () => (await school.asked(read)).length).toBeGreaterThan(readsBefore);
  expect(await uploads()).toHaveLength(sent.length);

  const networkLog = await page.evaluate(() => phone.readFile('/documents/strokes_caches/network_log.txt'));
  const logs = Buffer.from(networkLog, 'base64').toString() + JSON.stringify(sent);
  expect(logs).toContain('/upwLogin');
  const tokens = (await school.asked()).map(({ headers }) => headers.authorization).filter(Boolean);
  expect(tokens).not.toHaveLength(0);
  for (const secret of [password, form.get('password')!, ...new Set(tokens)]) expect(logs).not.toContain(secret);
});

test('the server ends a login over the websocket, which stays closed then', async ({ device, school }) => {
  const user = '13800000001';
  await device.openAsTeacher();
  const push = (message: { method: string; [field: string]: unknown }) => school.push(user, message);
  await expect.poll(() => push({ method: 'clienterror', errCode: 209065, errMsg: '没有影响' })).toEqual({ devices: 1 });
  await expect(device.text('王芳')).toBeVisible();
  await push({ method: 'clienterror', errCode: '209066', errMsg: '您的账号已在别处登录' });
  await expect(device.text('您的账号已在别处登录')).toBeVisible();
  await expect(device.text('立即登录')).toBeVisible();
  // Longer than the app takes to open a lost socket again.
  await device.page.waitForTimeout(2500);
  expect(await push({ method: 'clientwsIsPush' })).toEqual({ devices: 0 });
});
