/*
 * Checks what the app puts in front of a user at its start, and what remains when a screen fails
 * to load. The start tests queue a maintenance or update reply on the school before the device
 * opens the app, since the app asks for both while starting. The device then plays the user, and
 * the phone object in the page tells what was handed over to the host. The last two tests break
 * requests in the page itself, so the failure screen has to offer a retry or a way back.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test, type Device, type School } from '../fixtures';
import { homework } from '../shared/seeded';
import { maintenance, updateCheck } from './startPaths';

test('a maintenance notice stays for its time, and one that may be closed comes back with the app', async ({
  device,
  school,
  page,
}) => {
  // The clock is installed before the app opens, so that the timer behind the notice obeys
  // fastForward. The test's own Date.now() stays real, and both start from the same moment.
  await page.clock.install();
  const beginTime = Date.now();
  const minute = 60_000;
  const notice = {
    title: '系统维护',
    info: '今晚升级。请提前保存。',
    allowClose: 1,
    beginTime,
    endTime: beginTime + 4 * minute,
  };
  // The notice lasts four minutes: after two it must still stand, after two more it must be gone.
  // The reply has no line break in its info; the app adds one after the first sentence.
  await school.next({ path: maintenance, reply: { status: 0, data: notice } });
  await device.open('teacher');
  await expect(device.text('今晚升级。\n请提前保存。')).toBeVisible();
  await expect(device.text(/^\d\d月\d\d日 \d\d:\d\d — \d\d月\d\d日 \d\d:\d\d$/)).toBeVisible();
  // allowClose 1 means no close button, and the Escape that follows must not remove the notice
  // either. With 0, as below, the button is there.
  await expect(device.button('关闭')).toBeHidden();
  await page.keyboard.press('Escape');
  await page.clock.fastForward(2 * minute);
  await expect(device.text('系统维护')).toBeVisible();
  await page.clock.fastForward(2 * minute);
  await expect(device.text('系统维护')).toBeHidden();

  const title = '系统维护：作业批改与微课上传将暂停两小时';
  // The page's clock already runs four minutes ahead, so the end has to lie well beyond that or
  // the notice would never show.
  const open = { ...notice, title, allowClose: 0, endTime: beginTime + 60 * minute };
  await school.next({ path: maintenance, times: 2, reply: { status: 0, data: open } });
  for (let times = 0; times < 2; times++) {
    await device.leaveAndReturn();
    // The long title wraps. A difference of zero means that its box is as high as its text, so no
    // line is clipped.
    expect(await device.text(title).evaluate((text) => text.scrollHeight - text.clientHeight), 'cut off').toBe(0);
    await device.button('关闭').click();
    await expect(device.text(title)).toBeHidden();
  }
});

test('of the consent, an update and a maintenance notice one shows at a time, the consent first', async ({
  device,
  school,
}) => {
  const notice = { title: '系统维护', info: '今晚升级。', beginTime: Date.now(), endTime: Date.now() + 600_000 };
  // The delay lets the notice arrive last, when the other dialogs have had time to open.
  await school.next({ path: maintenance, reply: { status: 0, data: notice }, delay: 1000 });
  const update = { appUpgrade: true, appUpdateType: 1, hint: '修复问题。' };
  await school.next({ path: updateCheck, times: 2, reply: { status: 0, data: update } });
  // The wait starts before the app opens, otherwise a quick reply could pass unnoticed. Only once
  // the notice has come does a count of one dialog prove anything.
  const told = device.page.waitForResponse(new RegExp(maintenance));
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });
  await told;
  await expect(device.page.getByRole('dialog')).toHaveCount(1);
  await device.press('同意');

  /** What is seen, not what is there: a notice that waits is drawn without any opacity. */
  const crosses = () =>
    device.page
      .getByRole('button', { name: '关闭', exact: true, includeHidden: true })
      .evaluateAll((all) => all.filter((one) => one.checkVisibility({ checkOpacity: true })).length);
  // Both remaining dialogs exist in the page, but the waiting one is hidden from assistive
  // technology and from sight. Hence two with hidden ones included, and one visible cross.
  await expect(device.page.getByRole('dialog', { includeHidden: true })).toHaveCount(2);
  expect(await crosses()).toBe(1);
  await device.press('关闭');
  await expect(device.page.getByRole('dialog')).toHaveCount(1);
  expect(await crosses()).toBe(1);
  await device.press('关闭');
  await expect(device.page.getByRole('dialog')).toHaveCount(0);
});

/**
 * Opens the app with an update on offer and accepts it. Fields in info override the defaults, so a
 * caller that names no appUpdateType gets type 3, the forced one without a close button.
 */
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
    // One inner list stands for one call with its arguments, so this also proves that the link was
    // opened just once.
    await expect.poll(() => page.evaluate(() => phone.handedOver('openLink'))).toEqual([[`${school.address}/store`]]);
    await expect(device.text('版本更新啦！')).toBeVisible({ visible: stays });
  });
}

test('an update downloads inside the app, and a failed download is offered again', async ({ device, school, page }) => {
  // Doubles as the server's memory. Empty means that no request has come yet; the first one leaves
  // a filler at index 0, and the second adds the two senders at 1 and 2.
  const parts: (() => void)[] = [];
  const server = createServer((_, response) => {
    // The server has a port of its own, so to the page it is another origin, whose replies the
    // browser withholds without this header.
    response.setHeader('Access-Control-Allow-Origin', '*');
    // The first try finds no package; then it arrives in parts, each when the test says so.
    if (parts.length === 0) {
      parts.push(() => undefined);
      response.writeHead(404).end();
      return;
    }
    response.writeHead(200, { 'Content-Length': 100 });
    // With a Content-Length of 100, the first 30 bytes make 30% and the other 70 complete it.
    parts.push(...[30, 70].map((length) => () => void response.write(Buffer.alloc(length))));
  });
  // Port 0 lets the system pick a free one, which is known only after listening has begun.
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const { port } = server.address() as AddressInfo;

  await offerUpdate(device, school, { localDownloadUrl: `http://localhost:${port}/app.apk` });
  await expect(device.text('下载失败,请重试')).toBeVisible();
  await device.button('立即升级').click();
  await expect(device.text('新版本正在更新，请稍候…')).toBeVisible();
  // Three entries mean that the second request has arrived; before that, parts[1] would be
  // undefined.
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
  // The retry finds a page that names another script than the running one. The route is spent
  // after one use, so the load that follows gets the real page.
  await page.route(page.url(), (route) => route.fulfill({ body: '<script src="/newer.js" defer></script>' }), {
    times: 1,
  });
  await device.button('重试').click();
  await expect(device.text('最近信息')).toBeVisible();
});

test('a screen that has not opened can be left, also where it would have brought its own way back', async ({
  device,
  page,
}) => {
  await device.openAsTeacher();
  // Without a limit of times the screen can't open at all, so the way back has to come from the
  // failure message.
  await page.route('**/AirClassroom-*', (route) => route.abort());
  await device.pressOn(homework, '师生笔迹');
  await expect(device.text('页面没有打开，请检查网络后重试')).toBeVisible();
  await device.press('返回');
  await expect(device.text('最近信息')).toBeVisible();
});
