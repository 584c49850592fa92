/*
 * Goes through the ways to sign in, by password, by a code and by the phone's operator, and
 * through logins that break off on the way. Refusals, delays and lost replies are arranged before
 * the step that is to meet them. The tests then compare the screen with the calls the school has
 * recorded, above all with those that follow a login: choosing the school, reading the user and
 * checking the token.
 */
import { expect, test } from '../fixtures';
import { lose } from '../shared/lose';
import { updateCheck } from '../shell/startPaths';

/**
 * Keeps what follows the last slash: /osmdb/wsRest/checkWsToken gives checkWsToken. A path without
 * a slash stays whole, as -1 + 1 is 0.
 */
const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);

test('a teacher signs in by password, and the school chooses itself @main', async ({ device, school, page }) => {
  await device.open('teacher');
  await expect(device.text('请先登录')).toBeVisible();
  await device.tap('立即登录');
  await expect(device.text('已注册用户')).toBeVisible();

  const login = device.button('登录');
  await device.field('请输入手机号/账号').fill('13800000001');
  // Five characters leave the button disabled although the terms are accepted; with the eight of
  // wrong123 the login goes out and is refused.
  await device.field('请输入登录密码').fill('abc12');
  await device.tap('我已阅读并同意');
  await expect(login).toBeDisabled();
  await device.field('请输入登录密码').fill('wrong123');
  await login.click();
  await expect(device.text('账号或密码错误')).toBeVisible();
  await expect(device.field('请输入手机号/账号')).toHaveValue('13800000001');

  await device.field('请输入登录密码').fill('abc123');
  await device.rest();
  await login.click();
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('王芳')).toBeVisible();
  await expect(device.text('第一中学')).toBeVisible();

  const asked = await school.asked();
  // Holds for all calls so far, with their paths, headers and bodies as far as the school records
  // them.
  expect(JSON.stringify(asked)).not.toContain('abc123');
  // The last one, because the attempt with the wrong password went to the same path.
  const start = asked.findLastIndex(({ path }) => path === '/upwLogin');
  // The password must be sent in another form than typed; %3D%3D at its end are two encoded equals
  // signs.
  expect(asked[start]!.body).toMatch(/^username=13800000001&password=[\w%]+%3D%3D&loginType=XqtchmToken$/);
  // The home page below reads the schools again as well.
  const chain = new Map(asked.slice(start + 1, start + 6).map(({ path, body }) => [nameOf(path), body]));
  // The five calls after the login went through a Map, where a repeated name keeps its first place
  // and takes the later body. A second reading of the schools among them therefore still gives
  // these four, in this order.
  expect([...chain]).toEqual([
    ['queryUserOwnOrgan', {}],
    ['addUserUseOrgan', { userOrganId: expect.any(String) }],
    ['queryLoginUserByUserId', {}],
    ['checkWsToken', {}],
  ]);

  // The login has to outlast a new start of the app.
  await page.reload();
  await expect(device.text('王芳')).toBeVisible();
});

test('a parent chooses school and child once', async ({ device, school }) => {
  await school.givePens();
  await device.open('student');
  await device.tap('立即登录');
  await expect(device.text('验证码登录')).toBeVisible();
  await device.field('请输入手机号码').fill('13900000001');
  // A complete number isn't enough: the terms have to be accepted before a code can be requested.
  await expect(device.button('获取验证码')).toBeDisabled();
  await device.tap('我已阅读并同意');
  await device.button('获取验证码').click();
  await expect(device.text('验证码已发送!')).toBeVisible();
  expect(await school.body('/getXqSmsCode')).toEqual({ mobile: '13900000001' });
  await expect(device.text('短信已发送至13900000001')).toBeVisible();
  // Two digits of any value, so the test doesn't depend on the second at which it looks.
  await expect(device.text(/^重新获取\(\d\ds\)$/)).toBeVisible();

  // The list reads the schools once more after the login has.
  await school.next({ path: '/xqdb/xquserOrganRest/queryXquserOwnOrgan', every: 2, delay: 1000 });
  // The last digit sends the code by itself; no button is pressed before the list of schools
  // appears.
  await device.typeCode();
  await expect(device.text('请选择您的学校')).toBeVisible();
  await expect(device.page.getByRole('progressbar', { name: '正在加载' })).toBeVisible();
  expect(await school.body('/xqsmsLogin')).toBe(
    'mobile=13900000001&smsCode=123456&loginType=XqToken&teacherRegisterParams=',
  );
  await device.tap('第二中学');
  await expect(device.text('请选择您的学生')).toBeVisible();
  await device.tap('小红');
  await device.tap('确定');
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('小红')).toBeVisible();
  // What the first login sent for school and child, to be compared with the second one.
  const chosen = [
    (await school.asked('addXquserUseOrgan'))[0]!.body,
    (await school.asked('addUserUseStudent'))[0]!.body,
  ];

  await device.signOut();
  await device.tap('立即登录');
  await device.requestCode('13900000001');
  await expect(device.text('输入验证码')).toBeVisible();
  await device.typeCode();
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('小红')).toBeVisible();
  const again = [await school.asked('addXquserUseOrgan'), await school.asked('addUserUseStudent')];
  // The second login asks nothing on the screen, yet has to send the same school and child. The
  // last call of each kind is taken, as the first may be the one compared with.
  expect(again.map((calls) => calls.at(-1)!.body)).toEqual(chosen);
  // The home page, back in view, asked for nobody's works.
  expect((await school.asked('queryOwnRecentlyQbsV2')).filter(({ headers }) => !headers.authorization)).toEqual([]);
});

test('the number that a code goes to stays as it is until then', async ({ device, school }) => {
  await device.open('student');
  await device.tap('立即登录');
  // The delay keeps the request under way long enough for the attempt to change the number.
  await school.next({ path: '/getXqSmsCode', delay: 1500 });
  await device.requestCode('13800000002');
  // Only now is the request at the school, so the key press below falls into the wait for its
  // reply.
  await expect.poll(() => school.asked('/getXqSmsCode')).toHaveLength(1);
  // Playwright would otherwise wait until the field can be clicked, and a locked field can't be.
  // The Backspace that follows would take the last digit off if the field still accepted it.
  await device.field('请输入手机号码').click({ force: true });
  await device.page.keyboard.press('Backspace');
  await expect(device.field('请输入手机号码')).toHaveValue('13800000002');
  await device.sees('短信已发送至13800000002');
  await device.typeCode();
  await device.sees('登录成功');
});

test('a phone that its operator knows signs in by itself', async ({ device, school, page }) => {
  const { token } = await school.control<{ token: string }>('operator', { mobile: '13800000002' });
  await device.open('student');
  await expect(device.text('立即登录')).toBeVisible();
  // The phone gets the token before 立即登录 is pressed; that press then leads straight to 登录成功,
  // without a number or a code.
  await page.evaluate((given) => phone.oneTapLogin(given), token);
  await device.tap('立即登录');
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('陈晨')).toBeVisible();
});

test('whoever closes a login before its end is signed out, and stays so at the next start', async ({
  device,
  school,
  page,
}) => {
  await device.open('teacher');
  await device.tap('立即登录');
  // This is the last call of the chain after a password login, so the login breaks off when almost
  // everything else has been done.
  await school.refuse('/osmdb/wsRest/checkWsToken');
  await device.requestLogin();
  await device.sees('服务繁忙');
  await device.press('关闭');
  await device.sees('立即登录');

  const lookups = async () => (await school.asked('queryLoginUserByUserId')).length;
  const before = await lookups();
  // Awaited from before the reload, so that the response can't slip by. It marks a point at which
  // the app has started, and only then does an unchanged count of lookups mean something.
  const started = page.waitForResponse(new RegExp(updateCheck));
  await page.reload();
  await started;
  await device.sees('立即登录');
  expect(await lookups()).toBe(before);
});

test('a parent whose login breaks off at its last read comes home by a second press', async ({ device, school }) => {
  await school.givePens();
  await device.open('student');
  await device.signInByCode('13900000001');
  await device.tap('第二中学');
  await device.tap('小红');
  // Refused after the child has been tapped, so that it is the press on 确定 that fails. School and
  // child stay chosen for the second press.
  await school.refuse('/osmdb/wsRest/checkWsToken');
  await device.press('确定');
  await device.sees('服务繁忙');
  await device.rest();
  await device.press('确定');
  await device.sees('登录成功', '小红', '最近作业');
});

test('a parent whose login breaks off after the code types it again', async ({ device, school }) => {
  await school.givePens();
  await device.open('student');
  await school.refuse('/xqdb/xquserOrganRest/queryXquserOwnOrgan');
  await device.signInByCode('13800000002');
  await device.sees('服务繁忙');
  await device.rest();
  // The digits still fill the field after the failure. They are cleared and typed again, without
  // asking for another code.
  await device.press('清空');
  await device.typeCode();
  await device.sees('登录成功', '陈晨');
});

test('a parent whose login gets no answer can ask for another code at once', async ({ device, page, school }) => {
  await school.givePens();
  await device.open('student');
  // Here the reply to the code itself gets lost. The school then calls the same code expired, and
  // 重新获取 has to work at once, without waiting for a countdown to end.
  await lose(page, /xqsmsLogin$/);
  await device.signInByCode('13800000002');
  await device.sees('请检查网络后重试');
  await device.press('清空');
  await device.typeCode();
  await device.sees('验证码已失效，请重新获取');
  await device.press('重新获取');
  await device.sees('验证码已发送!');
  await device.typeCode();
  await device.sees('登录成功');
});
