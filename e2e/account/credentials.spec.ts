/*
 * Takes a teacher through changes to her own account: password, phone number, name, what she
 * teaches, e-mail address and closing. The tests look at the messages on the screen and at what
 * the school was sent or now returns, partly through a second session of the same teacher. Where a
 * request is refused or its reply gets lost, the same button is pressed again and has to succeed.
 */
import type { Route } from '@playwright/test';
import { expect, test } from '../fixtures';
import { lose } from '../shared/lose';

test('a changed password leaves no trace', async ({ device, school, page }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('一键登录');
  // This number belongs to the login screen alone. The code for the new password must go to the
  // number of the account that signs in by name, as the request checked further down shows.
  await device.field('请输入手机号码').fill('13800000077');
  await device.tap('密码登录');
  await device.signIn('wangfang');

  await device.tap('王芳');
  await device.tap('修改密码');
  await expect(device.text('为保证账号安全，请短信验证')).toBeVisible();
  await device.button('获取验证码').click();
  await expect(device.text('短信已发送至13800000001')).toBeVisible();
  expect(await school.body('/getInitOemPasswordSmsCode')).toEqual({ mobile: '13800000001' });
  await device.typeCode();

  await expect(device.text('设置新密码')).toBeVisible();
  // Five characters are one short of the minimum of six, so 完成 stays disabled; the eight of
  // newpass1 enable it.
  await device.field('请输入6-20位密码').fill('newp1');
  await expect(device.button('完成')).toBeDisabled();
  await device.field('请输入6-20位密码').fill('newpass1');
  await device.button('完成').click();
  await expect(device.text('修改成功')).toBeVisible();
  await expect(device.text('个人资料')).toBeVisible();
  expect(await school.body('initOwnOemUserPassword')).toEqual({ password: 'newpass1', initOemPasswordMsg: '123456' });

  await device.back();
  await device.press('我的', '设置');
  await device.tap('查看日志');
  // A log is written once a second.
  await page.waitForTimeout(1000);
  await device.tap('network_log');
  // The call has to be in the log, or the missing secrets below would say nothing about how it was
  // logged.
  await expect(device.text(/initOwnOemUserPassword/).first()).toBeVisible();
  await device.button('复制').click();
  await expect(device.text('已复制到剪贴板')).toBeVisible();
  // Looks at the text that was handed over for copying, since that is what leaves the app.
  const log = await page.evaluate(() => String(phone.handedOver('copyText')[0]));
  // The token isn't known beforehand, so it is taken from the call as the school received it.
  const token = (await school.asked('initOwnOemUserPassword'))[0]!.headers.authorization!;
  for (const secret of ['newpass1', '123456', token]) expect(log).not.toContain(secret);

  await device.signOut();
  await device.tap('立即登录');
  await device.field('请输入手机号/账号').fill('wangfang');
  // The old password is tried first: the success of the new one alone wouldn't show that the old
  // one has stopped working.
  await device.field('请输入登录密码').fill('abc123');
  await device.tap('我已阅读并同意');
  await device.button('登录').click();
  await expect(device.text('账号或密码错误')).toBeVisible();
  await device.field('请输入登录密码').fill('newpass1');
  await device.rest();
  await device.button('登录').click();
  await expect(device.text('登录成功')).toBeVisible();
});

test('an account without a real number gets one, and signs in with it', async ({ device, page, school }) => {
  const user = { id: 'user', name: '王芳', mobile: '90000000001' };
  // Has to be in place before the sign-in, because the login itself reads the user, and this
  // mobile is what leads to the question about binding.
  await school.next({ path: '/osmdb/userRest/queryLoginUserByUserId', reply: { status: 0, data: user } });
  await device.open('teacher');
  await device.signIn();
  await expect(device.text('当前登录账号未绑定手机号，是否前往进行绑定？')).toBeVisible();
  await device.tap('绑定');
  await expect(device.text('完善手机号')).toBeVisible();
  // This number is already bound to somebody. The refusal comes when the code is requested, so no
  // code is typed until a free number has been entered.
  await device.field('请输入手机号码').fill('13800000002');
  await device.button('获取验证码').click();
  await expect(device.text('输入的手机号已被绑定，请重新输入。')).toBeVisible();
  await device.field('请输入手机号码').fill('13700000004');
  await device.rest();
  await device.button('获取验证码').click();
  await device.typeCode();
  // The first press loses its reply and shows the network message; the second one below goes out
  // with the same number and code.
  await lose(page, /setXqUserMobile$/);
  await device.button('确定').click();
  await device.sees('请检查网络后重试');
  await device.rest();
  // A school may end the login by itself, before it replies.
  const endFirst = async (route: Route) => {
    // The push is sent before the request goes on to the school, so the news of the ended login
    // can overtake the reply. The test still expects the message about the changed number.
    await school.push('王芳', { method: 'clienterror', errCode: 209066, errMsg: '登录已失效' });
    await route.continue();
  };
  await page.route(/setXqUserMobile$/, endFirst, { times: 1 });
  await device.button('确定').click();
  await expect(device.text('手机号修改成功，请使用新手机号重新登录')).toBeVisible();
  await device.tap('重新登录');
  await expect(device.text('已注册用户')).toBeVisible();
  await device.signIn('13700000004');
});

test('a teacher who goes by a title is asked for her name, which everybody then sees', async ({ device, school }) => {
  const number = '13800000001';
  // A second session of the same teacher, used to set the name before the device opens and to read
  // at the end what the school has stored.
  const her = await school.asTeacher(number);
  await her.get('/osmdb/userRest/updateOwnUser', { name: '王老师' });
  await device.openAsTeacher(number);
  await device.sees('当前登录用户名称非真实姓名，是否前往进行修改？');
  await device.press('去修改');
  await expect(device.field('请输入姓名')).toHaveValue('王老师');
  // The space in the middle is dropped: 王 小芳 has to arrive as 王小芳, on the screen as well as at the
  // school.
  await device.field('请输入姓名').fill('王 小芳');
  await device.press('保存');
  await device.sees('王小芳');
  expect(await her.get('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ name: '王小芳', mobile: number });
});

test('what a teacher ticks as taught is still there when saving it has failed', async ({ device, school }) => {
  await school.givePens();
  await device.openAsTeacher();
  await device.press('我的');
  await device.tap('王芳');
  await device.tap('年级');
  await device.press('七年级');
  await device.submitAfterRefusal(device.button('确定'), '/osmdb/userOrganPrimary/updateGradeEditionSubject');
  await device.sees('修改成功');
  // The ticks must outlive the refused attempt, so the grades in the request are checked and not
  // just the message.
  expect((await school.body('/updateGradeEditionSubject')).gradeIds).toContain('107');
  await expect(device.page.getByRole('dialog')).toHaveCount(0);
});

test('an address is bound by its code, and a closed account opens no more', async ({ device, school }) => {
  const number = '13800000004';
  const email = 'wuqiang@school.cn';
  await school.givePens();
  await device.openAsTeacher(number);
  await device.press('我的');
  await device.tap('吴强');
  await device.tap('绑定邮箱');
  // Without an @ and a domain the address is turned down, and no code is announced; the full one
  // below gets 发送成功.
  await device.field('请输入邮箱账号').fill('wuqiang');
  await device.press('获取验证码');
  await device.sees('请输入正确的邮箱账号');
  await device.field('请输入邮箱账号').fill(email);
  await device.rest();
  await device.press('获取验证码');
  await device.sees('发送成功');
  await device.field('请输入验证码').fill('123456');
  await device.press('绑定');
  await device.sees('个人资料');
  const himself = await school.asTeacher(number);
  // Read from the school, since the profile page would look finished even if the address had not
  // been stored.
  expect(await himself.get('/osmdb/userRest/queryLoginUserByUserId')).toMatchObject({ email });

  await device.goHome();
  await device.press('我的', '设置');
  await device.tap('注销帐号');
  await device.press('注销');
  // The closing is proved by trying to come back: the number is refused with the same message as a
  // wrong password.
  await device.tap('立即登录');
  await device.field('请输入手机号/账号').fill(number);
  await device.field('请输入登录密码').fill('abc123');
  await device.tap('我已阅读并同意');
  await device.press('登录');
  await device.sees('账号或密码错误');
});

test('a new password whose reply got lost is saved by a second press', async ({ device, page, school }) => {
  await school.givePens();
  await device.openAsTeacher();
  await device.press('我的');
  await device.tap('王芳');
  await device.tap('修改密码');
  await device.press('获取验证码');
  await device.typeCode();
  await device.field('请输入6-20位密码').fill('newpass1');
  // Set after the code has been typed, just before the press that is to lose its reply.
  await lose(page, /initOwnOemUserPassword$/);
  await device.press('完成');
  await device.sees('请检查网络后重试');
  await device.rest();
  // No further code is requested between the two presses, so the second has to succeed with the
  // code and password already entered.
  await device.press('完成');
  await device.sees('修改成功', '个人资料');
});
