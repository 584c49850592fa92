/*
 * Plays through replies that come late, fail or stay away, and checks that they touch only the
 * screen, sheet or child they belong to. Many tests hold a reply, wait until the request has
 * reached the school, do something else in the app, and then call release to see what the late
 * reply does. Others abort requests, turn the websocket away or delay an answer for longer than
 * the app waits. The order of these steps is what makes each case, so moving one can leave a test
 * that passes without proving anything.
 */
import { workId } from '../../school/seed/works/workId';
import { expect, test, type Device } from '../fixtures';
import { openResearch } from '../research/research';
import { hold } from '../shared/hold';
import { exam, homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { savedAnswers } from './savedAnswers';

test.beforeEach(({ school }) => school.givePens());

test('a late reply closes only the screen that sent the write', async ({ device, page, school }) => {
  await device.openAsTeacher();
  const release = await hold(page, /addOwnFeedback$/);
  await device.button('我的').click();
  await device.tap('意见反馈');
  await device.field('请描述您的问题或建议（4-200字），以便 我们提供更好的服务。').fill('希望增加错题导出');
  await device.button('提交').click();
  // Leaving has to come after the write has arrived, or there would be no late reply to test.
  await school.body('/addOwnFeedback');
  await device.button('返回').click();
  await device.tap('王芳');
  await expect(device.text('个人资料')).toBeVisible();
  release();
  await expect(device.text('提交成功')).toBeVisible();
  // Waits until the message has gone, because a reply that closes the wrong screen might do so
  // only then.
  await expect(device.text('提交成功')).toBeHidden();
  await expect(device.text('个人资料')).toBeVisible();
});

test('marking that was asked for in a sheet doesn’t open once the sheet has been left', async ({
  device,
  page,
  school,
}) => {
  await device.openAsTeacher();
  const release = await hold(page, /queryOrganOnePageQbWriteDetails$/);
  await chooseFromMenu(device, homework, '批改点评');
  await device.press('按页');
  await school.body('/queryOrganOnePageQbWriteDetails');
  await device.press('关闭');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // A second work is opened while the first one's reply is still held, so the late reply finds
  // another sheet in place of its own.
  await chooseFromMenu(device, exam, '批改点评');
  await device.sees('按题');
  release();
  await expect(device.text('正在处理')).toBeHidden();
  await device.press('按题');
  // The questions must be those of the exam. Had the reply for the homework still opened its
  // marking, the id would be another.
  expect(await school.body('/queryAppQbts')).toMatchObject({ qbId: workId(exam) });
});

test('the settings of marking stay open while the students are on their way', async ({ device, page }) => {
  await device.openAsTeacher();
  const release = await hold(page, /queryOrganOnePageQbWriteDetails$/);
  await chooseFromMenu(device, exam, '批改点评');
  await device.press('按题', '批改设置');
  // Both texts are needed: the settings are open and the students are still being read.
  await device.sees('显示全部学生', '正在处理');
  release();
  await expect(device.text('正在处理')).toBeHidden();
  await device.press('确定');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

/**
 * Returns without waiting for the choice to be saved, so that a test can act while the request is
 * under way.
 */
async function changeCourse(device: Device, course: string) {
  await device.button('切换公开课').first().click();
  await device.tap(course);
  await device.press('确定');
}

test('a sheet whose choice is being saved outlasts the back key, and a refusal leaves the choice in it', async ({
  device,
  page,
  school,
}) => {
  await openResearch(device, school, '孙国平', '听课');
  await school.refuse('/qbms/openCourseRest/queryMergeOpenCourseDetailV3s');
  const release = await hold(page, /queryMergeOpenCourseDetailV3s$/);
  await changeCourse(device, '现在完成时复习');
  await school.body('/queryMergeOpenCourseDetailV3s');
  // The back key is pressed while the reply is held. The sheet has to stay, as the refusal needs a
  // place to return to.
  await page.keyboard.press('Escape');
  await device.rest();
  release();
  await device.sees('服务繁忙');
  await device.rest();
  // Nothing is chosen again before this press, so the course can only come from the choice that
  // stayed in the sheet.
  await device.press('确定');
  await device.sees('公开课：现在完成时复习');
  // The first attempt ended with the refused read, so only the second may have written.
  expect(await school.asked('/updateOpenCourseV3')).toHaveLength(1);
});

test('a record that is being written stays open while the course of another is saved', async ({
  device,
  page,
  school,
}) => {
  await openResearch(device, school, '孙国平', '听课');
  const release = await hold(page, /updateOpenCourseV3$/);
  await changeCourse(device, '浮力的应用');
  await school.body('/updateOpenCourseV3');
  await device.tap('创建听课');
  await device.field('请输入课题名称').fill('观摩物理课');
  // The reply arrives with the new record half written. It may change the course, but 完成 has to
  // find the record still open.
  release();
  await device.sees('公开课：浮力的应用');
  await device.press('完成');
  await device.sees('观摩物理课');
});

test('a function that needs a class waits for the classes instead of saying that there is none', async ({
  device,
  page,
}) => {
  // Held before the app opens, or the classes could be there by the time 错题组卷 is tapped.
  const release = await hold(page, /queryManagedClasses$/);
  await device.openAsTeacher();
  await device.tap('错题组卷');
  await expect(device.text('正在加载')).toBeVisible();
  release();
  await expect(device.text('统一卷')).toBeVisible();
  await expect(device.text('请先去创建班级')).toBeHidden();
});

test('a socket that opens in the middle of a switch of the child doesn’t undo it', async ({ device, page, school }) => {
  // The first flag decides whether a new socket gets through; the second tells whether the latest
  // attempt did.
  let isReachable = false;
  let isConnected = false;
  // Set up before the app opens, because the routing covers only sockets that are opened after it.
  await page.routeWebSocket(/./, (socket) => {
    isConnected = isReachable;
    if (isReachable) socket.connectToServer();
    else void socket.close();
  });
  await page.clock.install();
  await device.openAsParent('13900000001', { child: '小明' });
  const release = await hold(page, /addUserUseStudent$/);
  await device.tap('小明');
  await device.tap('小红');
  await device.button('确定').click();
  await school.body('/addUserUseStudent');
  // The school has the switch but its reply is held, so the next socket opens right in the middle
  // of it.
  isReachable = true;
  await expect.poll(() => isConnected).toBe(true);
  // The app looks at its socket every two seconds.
  await page.clock.runFor(2500);
  release();
  await expect(device.text('切换成功')).toBeVisible();
  await expect(device.text('切换学生')).toBeHidden();
  await expect(device.text('小红')).toBeVisible();
});

test('nothing of one child shows under the other, neither in the middle of a late switch nor after it', async ({
  device,
  page,
  school,
}) => {
  const { text, tap, button, group } = device;
  // This work is 已提交 for the first child and 未提交 for the second, so its state tells whose data is
  // on the screen.
  const exercise = '《背影》课后练习';
  await device.openAsParent('13900000001', { child: '小明' });
  await expect(group(exercise)).toContainText('已提交');
  const release = await hold(page, /queryLoginUserByUserId$/);
  await tap('小明');
  await tap('小红');
  await button('确定').click();
  await school.body('/addUserUseStudent');
  // Leaves the switch before it is done and opens a report of the first child, which the late
  // switch then has to close.
  await device.back();
  await device.pressOn(exercise, '答题报告');
  await expect(text(`${exercise}答题报告`)).toBeVisible();
  release();
  await expect(text('切换成功')).toBeVisible();
  await expect(text(`${exercise}答题报告`)).toBeHidden();
  await expect(group(exercise)).toContainText('未提交');

  // From here on this read fails, so 已提交 can't come from a new reply to it after the switch back.
  await page.route(/queryOwnRecentlyQbsV2$/, (route) => route.abort());
  await tap('小红');
  await tap('小明');
  await button('确定').click();
  await expect(text('切换学生')).toBeHidden();
  await expect(group(exercise)).toContainText('已提交');
});

test('a read that a login overtakes is made anew', async ({ device, page, school }) => {
  const release = await hold(page, /appUpgradeByAppIdMarketTypeVersion$/);
  // Checks with version 0.0.0 are left out, because the probe of the host asks the same path.
  const checks = async () =>
    (await school.asked('/appUpgradeByAppIdMarketTypeVersion')).filter(({ body }) => body.versionStr !== '0.0.0');
  await device.open('teacher');
  await device.signIn();
  // The login is through while the first check is still held. Only the release brings the second,
  // made anew for the user who is now signed in.
  expect(await checks()).toHaveLength(1);
  release();
  await expect.poll(checks).toHaveLength(2);
});

test('saved answers outlast starts without a network, and a reply that is no list', async ({ device, page }) => {
  await device.openAsTeacher();
  // The network may be cut only after the answers have been saved, or the next start would have
  // nothing to show.
  await expect.poll(() => savedAnswers(page)).toContain('班级管理');
  // Moves the clock on by 3,600,000 ms, so that the saved answers are an hour old at the next
  // start.
  await page.clock.install({ time: Date.now() + 3600_000 });
  // Three starts: without a network, with an object where a list is due, and without a network
  // again. The last one shows that the odd reply hasn't replaced what was saved.
  for (const reply of [undefined, { status: 0, data: {} }, undefined]) {
    // Playwright asks the route added last first, so each round overrides the one before.
    await page.route(/\/oew\/api\//, (route) =>
      reply && /AppMenus/.test(route.request().url()) ? route.fulfill({ json: reply }) : route.abort(),
    );
    // The wait starts together with the reload, so a request sent early in the start isn't missed.
    await Promise.all([page.waitForRequest(/AppMenus/), page.reload()]);
    await expect(device.text('班级管理')).toBeVisible();
    // Looks again after three seconds of the app's time, in case the failed or odd reply clears
    // the functions only later.
    await page.clock.runFor(3000);
    await expect(device.text('班级管理')).toBeVisible();
  }
});

test('functions that could not be read at a first start can be asked for again', async ({ device, page }) => {
  await page.route(/AppMenus/, (route) => route.abort());
  await device.openAsTeacher();
  await expect(device.text('一元二次方程巩固练习')).toBeVisible();
  await expect(device.text('加载失败，点击重试')).toBeVisible();
  // The route has to go before the tap, or the new attempt would be aborted as well.
  await page.unrouteAll();
  await device.tap('加载失败，点击重试');
  await expect(device.text('班级管理')).toBeVisible();
});

test('a home page that an answer broke leaves the services running, and is read anew', async ({
  device,
  page,
  school,
}) => {
  await page.route(/queryOwnRecentlyQbsV2$/, (route) =>
    route.fulfill({ json: { status: 0, data: [{ id: '1', userPublishDomains: '35班' }] } }),
  );
  await device.openAsTeacher();
  await expect(device.button('重试')).toBeVisible();
  await page.unrouteAll();
  const menus = async () => (await school.asked()).filter(({ path }) => /AppMenus/.test(path));
  const asked = await menus();
  // The push names a read by the last segment of its path, which is taken from a request that the
  // app has already made.
  const readAgain = { method: 'clientrefreshRest', rest: asked[0]!.path.split('/').at(-1) };
  await expect.poll(() => school.push('王芳', readAgain), 'the socket is open').toEqual({ devices: 1 });
  // More menu requests while the home page is broken show that the socket and the repeated reads
  // go on without it.
  await expect.poll(async () => (await menus()).length).toBeGreaterThan(asked.length);
  await device.button('重试').click();
  await expect(device.text('班级管理')).toBeVisible();
});

/**
 * A request that gets no answer in time. After the app has given it up, again has to succeed from
 * where ask left off, without a new start.
 */
interface Hanging {
  what: string;
  path: string;
  ask: (device: Device) => Promise<unknown>;
  /** Once it has been given up. */
  again: (device: Device) => Promise<unknown>;
}

const hanging: Hanging[] = [
  {
    what: 'a switch of the school',
    path: '/osmdb/userRest/addUserUseOrgan',
    async ask(device) {
      await device.openAsTeacher('刘洋', { organ: '第一中学' });
      await device.tap('第一中学');
      await device.tap('第二中学');
    },
    // The switch isn't tried again here; going back and opening a class list shows that the app
    // can still be used.
    async again(device) {
      await device.back();
      await device.tap('班级管理');
      await device.sees('35班');
    },
  },
  {
    what: 'a login',
    path: '/upwLogin',
    async ask(device) {
      await device.open('teacher');
      await device.tap('立即登录');
      await device.requestLogin();
    },
    async again(device) {
      await device.press('登录');
      await device.sees('登录成功');
    },
  },
  {
    what: 'an SMS code',
    path: '/getXqSmsCode',
    async ask(device) {
      await device.open('student');
      await device.tap('立即登录');
      await device.requestCode('13800000002');
    },
    async again(device) {
      await device.press('获取验证码');
      await device.typeCode();
      await device.sees('登录成功');
    },
  },
];

for (const { what, path, ask, again } of hanging)
  test(`${what} that gets no answer is given up after 15 seconds`, async ({ device, school }) => {
    // The answer would take 45 seconds, three times the limit of 15, so it can't be what ends the
    // wait.
    await school.next({ path, delay: 45_000 });
    await ask(device);
    // No clock is installed, so the 15 seconds really pass. A timeout of 20 seconds leaves five to
    // spare.
    await expect(device.text('请检查网络后重试')).toBeVisible({ timeout: 20_000 });
    await device.rest();
    await again(device);
  });
