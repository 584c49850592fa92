/*
 * Follows a logout beyond the page on which it happens. The first test looks at a second tab of
 * the same browser, which must take over both the other child and the logout; the second looks at
 * the saved answers and the network log, which must lose what the former user saw.
 */
import { Device, expect, test } from '../fixtures';
import { savedAnswers } from '../shell/savedAnswers';

test('another tab follows a switch of the child, and a logout', async ({ device, school, page }) => {
  await school.givePens();
  await device.open('student');
  await device.signInByCode('13900000001');
  await device.tap('第二中学');
  await device.tap('小明');
  await device.tap('确定');
  await expect(device.text('登录成功')).toBeVisible();

  // A page of the same browser context shares its storage, so this tab opens already signed in.
  const other = new Device(await page.context().newPage(), school);
  await other.open('student');
  await other.tap('小明');
  await other.tap('小红');
  await other.tap('确定');
  await expect(device.text('小红')).toBeVisible();
  await page.bringToFront();
  await device.signOut();
  await expect(other.text('立即登录')).toBeVisible();
});

test('what a user has seen is gone from the device with the login', async ({ device, school, page }) => {
  async function loggedCalls() {
    // A log that doesn't exist yet reads as empty text, and the missing match below then gives an
    // empty list.
    const log = await page.evaluate(() => phone.readFile('/documents/strokes_caches/network_log.txt').catch(() => ''));
    return (
      Buffer.from(log, 'base64')
        .toString()
        .match(/(?<=开始请求接口：).+/g) ?? []
    );
  }
  await school.givePens();
  // Installed before the app opens, so that its timers follow this clock and can be moved on
  // later.
  await page.clock.install();
  await device.open('teacher');
  await device.signIn();
  await device.rest();
  await device.tap('班级管理');
  await device.tap('35班');
  await device.text(/张三/).click({ delay: 800 });
  await expect(device.text('确定要删除学生张三吗？')).toBeVisible();
  // The student has to be in the saved answers before the login ends, or the later absence would
  // prove nothing.
  await expect.poll(() => savedAnswers(page)).toContain('张三');
  expect(await loggedCalls()).toContain('/qbms/qbRest/queryOneManagerClassStudentV2s');

  // One minute forward. The count on the next line then separates the calls before the login ended
  // from those after it.
  await page.clock.fastForward('01:00');
  const askedBefore = (await school.asked()).length;
  await device.loseLogin('王芳');
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text(/张三/)).toBeHidden();
  await expect.poll(() => savedAnswers(page)).not.toContain('张三');
  // The signed-out home page reads its menus again, as they have grown old. Such a call without a token is no user's.
  async function loggedOfUser() {
    const logged = await loggedCalls();
    const since = (await school.asked()).slice(askedBefore).filter(({ headers }) => !headers.authorization);
    // If the log names two paths and the school was asked for just one of them without a token
    // since then, the other remains and the poll goes on.
    return logged.filter((path) => !since.some((call) => call.path === path));
  }
  await expect.poll(loggedOfUser).toEqual([]);
});
