/*
 * Leaves a dialog or screen while its request is unanswered, then does the same again and expects
 * the second attempt to succeed. The table covers a laying and an evaluation form, whose first
 * request is swallowed for good; the login does likewise. The two tests for adding a child and for
 * joining a class hold the reply instead and release it during the second attempt, so there the
 * early reply must neither add a child twice nor block the joining.
 */
import { TestDevice } from '../../school/testDevice';
import { test, type Device } from '../fixtures';
import { hold } from '../shared/hold';
import { unpublished } from '../shared/seeded';

interface Sending {
  what: string;
  title: string;
  open: (device: Device) => Promise<unknown>;
  button: string;
  path: RegExp;
  leave: (device: Device) => Promise<unknown>;
}

const sendings: Sending[] = [
  {
    what: 'a laying',
    title: '自助铺码',
    open: (device) => device.pressOn(unpublished, '去铺码'),
    button: '确定',
    path: /appQbrToMask$/,
    leave: (device) => device.press('关闭'),
  },
  {
    what: 'an evaluation form',
    title: '综合测评',
    async open(device) {
      await device.tap('生成综评表单');
      await device.press('35班');
    },
    button: '铺码下载',
    path: /classEvalHwToMask$/,
    leave: ({ page }) => page.goBack(),
  },
];

/**
 * As a route handler this never continues or fulfils the request, so the page waits without even
 * an error. Used with `times: 1`, it leaves the next request to go through.
 */
const neverAnswered = () => new Promise(() => undefined);

for (const { what, title, open, button, path, leave } of sendings)
  test(`${what} that was left without an answer is asked for anew`, async ({ device, page }) => {
    await page.clock.install();
    await device.openAsTeacher();
    await device.openFunction(title);
    await open(device);
    // Set after `open`, directly before the press, so that the single use is spent on the request
    // that the button sends.
    await page.route(path, neverAnswered, { times: 1 });
    await device.press(button);
    await device.sees('正在处理');
    // Moves the page's clock on by a minute at once, which works only because the clock was
    // installed before the page was opened.
    await page.clock.fastForward(60_000);
    await leave(device);
    await device.rest();
    // The same steps from the start: a page that still took the first request as running would not
    // get to 查看.
    await open(device);
    await device.press(button);
    await device.sees('查看');
  });

test('a login that was closed while it hung signs in when it is sent again', async ({ device, page }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await page.route(/upwLogin$/, neverAnswered, { times: 1 });
  await device.requestLogin();
  await page.goBack();
  await device.signIn();
});

test('a child that is added again while the first reply is slow is added once', async ({ device, page, school }) => {
  await school.givePens();
  await device.openAsParent();
  await device.tap('陈晨');
  const release = await hold(page, /xqUserAddStudent$/);
  // Both rounds fill in the same form. The first goes back while the reply is held, and the second
  // lets the reply go while its own request is shown as being processed.
  for (const goOn of [() => page.goBack(), release]) {
    await device.tap('添加学生');
    await device.field('请输入真实姓名').fill('王小红');
    await device.press('确定');
    await device.sees('正在处理');
    await goOn();
    await device.rest();
  }
  await device.sees('添加成功', '王小红');
});

test('a child joins its class, though the first press was in a dialog that has been closed', async ({
  device,
  page,
  school,
}) => {
  await school.givePens();
  const parent = '13911112222';
  const tablet = await new TestDevice(school, 'parent').signIn(parent);
  // The child is entered from another device before the app opens, so that the family already has
  // a child that can join a class.
  await tablet.get('/xqdb/student/xqUserAddStudent', { name: '王小明', sex: 1 });
  await device.open('student');
  await device.signInByCode(parent);
  const release = await hold(page, /studentNumExistsInClass$/);
  // A click near the top of the page, outside the dialog, closes it in the first round; the second
  // round releases the held replies.
  for (const goOn of [() => page.mouse.click(195, 60), release]) {
    await device.press('扫一扫');
    await device.scan('第一中学 35班');
    await device.tap('请输入学号后二位，如01');
    await device.press('5', '0', '确定');
    await device.sees('正在处理');
    await goOn();
    await device.rest();
  }
  await device.sees('50号王小明已成功进入班级');
});
