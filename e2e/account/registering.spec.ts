/*
 * Registers teachers at a school by a typed or a scanned invitation, before or after signing in.
 * The choices go from subject to grade to edition, and what is chosen decides what is offered
 * next. Besides the plain way, the tests cover slow answers, numbers that turn out to have an
 * account or none, and a teacher who already belongs to the school; several compare the request
 * that the school received.
 */
import { expect, test } from '../fixtures';
import { classOf } from '../shared/seeded';

test('a new teacher registers by invitation code', async ({ device, school }) => {
  await school.givePens();
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('邀请码注册');
  await device.field('请输入手机号码').fill('13700000001');
  await device.button('获取验证码').click();
  await device.typeCode();
  // The Latin letters and the digit are taken out: Li李明2 leaves 李明.
  await device.field('为方便管理老师，请输入真实姓名').fill('Li李明2');
  await expect(device.field('为方便管理老师，请输入真实姓名')).toHaveValue('李明');

  // The code is looked up as soon as its four digits are there, without a button, so correcting it
  // is enough to go on.
  await device.field('请输入邀请码').fill('9999');
  await expect(device.text('邀请码错误,请重新输入')).toBeVisible();
  await device.field('请输入邀请码').fill('1234');
  for (const choice of ['物理', '九年级', '人教版']) await device.tap(choice);
  // A second subject starts its own choice: the editions disappear, and 确定 stays disabled until
  // grade and edition have been chosen for this one too.
  await device.tap('化学');
  await expect(device.text('人教版')).toBeHidden();
  await expect(device.button('确定')).toBeDisabled();
  for (const choice of ['九年级', '人教版']) await device.tap(choice);
  await device.button('确定').click();

  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('李明')).toBeVisible();
  await expect(device.text('第一中学')).toBeVisible();
  // The name is sent as percent-encoded UTF-8, three bytes for each of its two characters. The $
  // demands that teacherRegisterParams, the last field, be empty.
  expect(await school.body('/smsLogin')).toMatch(
    /^name=%E6%9D%8E%E6%98%8E&smsCode=123456&mobile=13700000001&.*&teacherRegisterParams=$/,
  );

  await device.tap('李明');
  await device.tap('物理、化学');
  await expect(device.text('选择学科')).toBeVisible();
  // 物理 was one of the two subjects, and the tap takes it away; what remains to be shown is 化学 with
  // the new grade and edition.
  await device.tap('物理');
  for (const choice of ['八年级', '北师大版']) await device.tap(choice);
  await device.tap('确定');
  await expect(device.text('修改成功')).toBeVisible();
  await expect(device.text('选择学科')).toBeHidden();
  for (const taught of ['化学', '八年级', '北师大版']) await expect(device.text(taught)).toBeVisible();
});

test('of two invitation codes the last one counts, however late the school answers', async ({ device, school }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('邀请码注册');
  // Set before the first code is typed, so that the answer to 5678 can arrive after the one to
  // 1234.
  await school.next({ path: '/osmdb/organRest/queryOrgans', delay: 1500 });
  const late = device.page.waitForResponse(/queryOrgans$/);
  await device.field('请输入邀请码').fill('5678');
  await device.field('请输入邀请码').fill('1234');
  for (const choice of ['物理', '九年级', '人教版']) await device.tap(choice);
  await late;
  await device.rest();
  // Another school would have them chosen anew.
  await expect(device.text('人教版')).toBeVisible();
});

test('a scanned invitation also offers the classes, and the place of a head teacher', async ({ device, school }) => {
  // Nine classes, of which the first eight have a head teacher. The ninth has none and carries the
  // id of a seeded class, so that the school can accept it.
  const classes = Array.from({ length: 9 }, (_, i) => ({
    id: i < 8 ? `${i}` : classOf(12),
    name: `${i + 1}班`,
    headTeacherId: i < 8 ? 'somebody' : null,
  }));
  await school.next({ path: '/xqdb/class/listOrganClass', reply: { status: 0, data: classes } });
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('扫码注册');
  await device.scan('第一中学 · 老师注册');
  // Before a subject and a grade are chosen there are no classes to offer.
  await expect(device.text('暂无班级数据')).toBeVisible();
  for (const choice of ['数学', '九年级', '人教版']) await device.tap(choice);
  // Eight classes are shown at first, and the ninth appears after 展开. The question about the head
  // teacher comes only with 9班, the one class where that place is free.
  await expect(device.text('8班')).toBeVisible();
  await expect(device.text('9班')).toBeHidden();
  await expect(device.text('班主任')).toBeHidden();
  await device.tap('展开');
  await device.tap('9班');
  await device.tap('是');

  await device.field('请输入手机号码').fill('13700000002');
  await device.button('获取验证码').click();
  await device.typeCode();
  await device.field('为方便管理老师，请输入真实姓名').fill('李明');
  await device.button('确定').click();
  await expect(device.text('登录成功')).toBeVisible();
  expect(await school.body('setUserOrganPrimaries')).toMatchObject({ classId: classOf(12), isHeaderTeacher: true });
});

test('numbers without an account lead to registering, and those with one to signing in', async ({ device }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('一键登录');
  await device.requestCode('13700000003');
  await device.tap('去注册');
  await expect(device.text('请输入学校邀请码直接进入学校')).toBeVisible();
  // The number is carried over to the registering form, so it needn't be typed again.
  await expect(device.field('请输入手机号码')).toHaveValue('13700000003');

  await device.field('请输入手机号码').fill('13800000001');
  await device.button('获取验证码').click();
  await expect(device.text('您的账号已经存在，请直接登录。')).toBeVisible();
  await device.tap('去登录');
  // The way back works alike: the code goes to the number just entered, without another request by
  // hand.
  await expect(device.text('短信已发送至13800000001')).toBeVisible();
  await device.typeCode();
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('王芳')).toBeVisible();
});

test('a teacher who is signed in joins a further school by its code, and goes on there', async ({ device }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.press('扫一扫');
  await device.scan('实验学校 · 老师注册');
  for (const choice of ['语文', '七年级', '人教版']) await device.tap(choice);
  await device.press('确定');
  // Her home page has to show the school just joined, not the one she came from.
  await device.sees('最近信息', '实验学校');
});

test('whoever is quicker than the list of classes still joins one', async ({ device, school }) => {
  await school.givePens();
  await device.openAsTeacher('高翔');
  await device.press('扫一扫');
  await device.scan('第一中学 · 老师注册');
  // Set after the scan and before the choices that bring up the classes, so that 确定 is pressed
  // while their list is still on its way. The request must carry a class nevertheless.
  await school.next({ path: '/xqdb/class/listOrganClass', delay: 1500 });
  for (const choice of ['数学', '九年级', '人教版']) await device.tap(choice);
  await device.press('确定');
  expect(await school.body('setUserOrganPrimaries')).toMatchObject({ classId: expect.any(String) });
});

test('a refused registration leaves what she teaches', async ({ device, school }) => {
  await school.givePens();
  // She already belongs to the school whose invitation she scans, which is why the school refuses
  // her.
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.press('扫一扫');
  await device.scan('第一中学 · 老师注册');
  for (const choice of ['数学', '七年级', '人教版']) await device.tap(choice);
  await device.press('确定');
  await device.sees('您已加入该学校');
  // A new start must not send the refused choices later either.
  await device.page.reload();
  await device.sees('第一中学');
  // That a call doesn't come can be told only after some time, so the test gives it two seconds.
  await device.page.waitForTimeout(2000);
  expect(await school.asked('setUserOrganPrimaries')).toEqual([]);
});
