import { Device, expect, test } from '../fixtures';
import { savedAnswers } from '../shell/savedAnswers';

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);

async function openSettings(device: Device) {
  await device.button('我的').click();
  await device.button('设置').click();
}

async function signOut(device: Device) {
  await device.tap('退出登录');
  await expect(device.text('确定退出登录吗？')).toBeVisible();
  await device.tap('确定');
  await expect(device.text('立即登录')).toBeVisible();
}

test('a teacher signs in by password, and the school chooses itself', async ({ device, school, page }) => {
  await device.open('teacher');
  await expect(device.text('请先登录')).toBeVisible();
  await device.tap('立即登录');
  await expect(device.text('已注册用户')).toBeVisible();

  const login = device.button('登录');
  await device.field('请输入手机号/账号').fill('13800000001');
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
  expect(JSON.stringify(asked)).not.toContain('abc123');
  const start = asked.findLastIndex(({ path }) => path === '/upwLogin');
  expect(asked[start]!.body).toMatch(/^username=13800000001&password=[\w%]+%3D%3D&loginType=XqtchmToken$/);
  // The home page below reads the schools again as well.
  const chain = new Map(asked.slice(start + 1, start + 6).map(({ path, body }) => [nameOf(path), body]));
  expect([...chain]).toEqual([
    ['queryUserOwnOrgan', {}],
    ['addUserUseOrgan', { userOrganId: expect.any(String) }],
    ['queryLoginUserByUserId', {}],
    ['checkWsToken', {}],
  ]);

  await page.reload();
  await expect(device.text('王芳')).toBeVisible();
});

test('a parent chooses school and child once', async ({ device, school }) => {
  await school.givePens();
  await device.open('student');
  await device.tap('立即登录');
  await expect(device.text('验证码登录')).toBeVisible();
  await device.field('请输入手机号码').fill('13900000001');
  await expect(device.button('获取验证码')).toBeDisabled();
  await device.tap('我已阅读并同意');
  await device.button('获取验证码').click();
  await expect(device.text('验证码已发送!')).toBeVisible();
  expect(await school.body('/getXqSmsCode')).toEqual({ mobile: '13900000001' });
  await expect(device.text('短信已发送至13900000001')).toBeVisible();
  await expect(device.text(/^重新获取\(\d\ds\)$/)).toBeVisible();

  await device.typeCode();
  await expect(device.text('请选择您的学校')).toBeVisible();
  expect(await school.body('/xqsmsLogin')).toBe(
    'mobile=13900000001&smsCode=123456&loginType=XqToken&teacherRegisterParams=',
  );
  await device.tap('第二中学');
  await expect(device.text('请选择您的学生')).toBeVisible();
  await device.tap('小红');
  await device.tap('确定');
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('小红')).toBeVisible();
  const chosen = [
    (await school.asked('addXquserUseOrgan'))[0]!.body,
    (await school.asked('addUserUseStudent'))[0]!.body,
  ];

  await openSettings(device);
  await signOut(device);
  await device.tap('立即登录');
  await device.requestCode('13900000001');
  await expect(device.text('输入验证码')).toBeVisible();
  await device.typeCode();
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('小红')).toBeVisible();
  const again = [await school.asked('addXquserUseOrgan'), await school.asked('addUserUseStudent')];
  expect(again.map((calls) => calls.at(-1)!.body)).toEqual(chosen);
  // The home page, back in view, asked for nobody's works.
  expect((await school.asked('queryOwnRecentlyQbsV2')).filter(({ headers }) => !headers.authorization)).toEqual([]);
});

test('another tab follows a switch of the child, and a logout', async ({ device, school, page }) => {
  await school.givePens();
  await device.open('student');
  await device.signInByCode('13900000001');
  await device.tap('第二中学');
  await device.tap('小明');
  await device.tap('确定');
  await expect(device.text('登录成功')).toBeVisible();

  const other = new Device(await page.context().newPage(), school);
  await other.open('student');
  await other.tap('小明');
  await other.tap('小红');
  await other.tap('确定');
  await expect(device.text('小红')).toBeVisible();
  await page.bringToFront();
  await openSettings(device);
  await signOut(device);
  await expect(other.text('立即登录')).toBeVisible();
});

/** A captcha's picture of twice the size at which a window of this width shows it. */
const windowWidth = 375;
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="646" height="400"><rect width="646" height="400" fill="#cde"/></svg>',
)}`;

test.describe('with a captcha', () => {
  test.use({ viewport: { width: windowWidth, height: 812 } });

  test('a parent taps the characters, and the only school and child are chosen', async ({ device, school, page }) => {
    const sent: string[] = [];
    page.on('websocket', (socket) => socket.on('framesent', ({ payload }) => sent.push(String(payload))));
    const success = (data: unknown) => ({ status: 0, data });
    const words = ['天', '地', '人'];
    await school.next({ path: '/isXqSmsCaptcha', reply: success(true) });
    await school.next({
      path: '/osmdb/ptvRest/getOnePtv',
      times: 2,
      reply: success({ id: 'p1', url: picture, words }),
    });
    await school.next({ path: '/osmdb/ptvRest/checkPtvV2', reply: { status: 1, errMsg: '验证失败，请重试' } });
    await school.next({ path: '/osmdb/ptvRest/checkPtvV2', reply: success(true) });
    await device.open('student');
    await device.tap('立即登录');
    await device.requestCode('13800000002');
    await expect(device.text('请依次点击：天 地 人')).toBeVisible();
    expect(await school.body('/isXqSmsCaptcha')).toEqual({ mobile: '13800000002', loginType: 'XqToken' });

    const taps = [
      [100, 50],
      [20, 30],
      [60, 80],
      [200, 90],
    ] as const;
    const tapAll = async () => {
      for (const [x, y] of taps) await page.getByLabel('验证图片').click({ position: { x, y } });
    };
    await tapAll();
    await device.tap('确定');
    await expect(device.text('验证失败，请重试')).toBeVisible();
    await expect(device.text('1')).toBeHidden();
    await device.rest();
    await tapAll();
    await device.tap('确定');

    const ptvDomain = {
      id: 'p1',
      ptvWordDomains: [
        { x: 200, y: 100 },
        { x: 40, y: 60 },
        { x: 120, y: 160 },
      ],
    };
    await expect(device.text('短信已发送至13800000002')).toBeVisible();
    expect(await school.body('checkPtvV2')).toEqual(ptvDomain);
    expect(await school.body('/getXqSmsCode')).toEqual({ mobile: '13800000002', ptvDomain });

    await device.typeCode();
    await expect(device.text('登录成功')).toBeVisible();
    await expect(device.text('陈建华')).toBeVisible();
    await expect(device.text('陈晨')).toBeVisible();
    const { studentId } = (await school.body('addUserUseStudent')) as { studentId: string };
    await expect.poll(() => sent).toContain(`method=serverchangeStudentId&studentId=${studentId}`);
  });
});

test('a changed password leaves no trace', async ({ device, school, page }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('一键登录');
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
  await device.field('请输入6-20位密码').fill('newp1');
  await expect(device.button('完成')).toBeDisabled();
  await device.field('请输入6-20位密码').fill('newpass1');
  await device.button('完成').click();
  await expect(device.text('修改成功')).toBeVisible();
  await expect(device.text('个人资料')).toBeVisible();
  expect(await school.body('initOwnOemUserPassword')).toEqual({ password: 'newpass1', initOemPasswordMsg: '123456' });

  await device.button('返回').click();
  await openSettings(device);
  await device.tap('查看日志');
  await device.tap('network_log');
  await expect(device.text(/initOwnOemUserPassword/).first()).toBeVisible();
  await device.button('复制').click();
  await expect(device.text('已复制到剪贴板')).toBeVisible();
  const log = await page.evaluate(() => String(phone.handedOver('copyText')[0]));
  const token = (await school.asked('initOwnOemUserPassword'))[0]!.headers.authorization!;
  for (const secret of ['newpass1', '123456', token]) expect(log).not.toContain(secret);

  await device.button('返回').last().click();
  await device.button('返回').last().click();
  await signOut(device);
  await device.tap('立即登录');
  await device.field('请输入手机号/账号').fill('wangfang');
  await device.field('请输入登录密码').fill('abc123');
  await device.tap('我已阅读并同意');
  await device.button('登录').click();
  await expect(device.text('账号或密码错误')).toBeVisible();
  await device.field('请输入登录密码').fill('newpass1');
  await device.rest();
  await device.button('登录').click();
  await expect(device.text('登录成功')).toBeVisible();
});

test('a new teacher registers by invitation code', async ({ device, school }) => {
  await school.givePens();
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('邀请码注册');
  await device.field('请输入手机号码').fill('13700000001');
  await device.button('获取验证码').click();
  await device.typeCode();
  await device.field('为方便管理老师，请输入真实姓名').fill('Li李明2');
  await expect(device.field('为方便管理老师，请输入真实姓名')).toHaveValue('李明');

  await device.field('请输入邀请码').fill('9999');
  await expect(device.text('邀请码错误,请重新输入')).toBeVisible();
  await device.field('请输入邀请码').fill('1234');
  for (const choice of ['物理', '九年级', '人教版']) await device.tap(choice);
  await device.tap('化学');
  await expect(device.text('人教版')).toBeHidden();
  await expect(device.button('确定')).toBeDisabled();
  for (const choice of ['九年级', '人教版']) await device.tap(choice);
  await device.button('确定').click();

  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('李明')).toBeVisible();
  await expect(device.text('第一中学')).toBeVisible();
  expect(await school.body('/smsLogin')).toMatch(
    /^name=%E6%9D%8E%E6%98%8E&smsCode=123456&mobile=13700000001&.*&teacherRegisterParams=$/,
  );

  await device.tap('李明');
  await device.tap('物理、化学');
  await expect(device.text('选择学科')).toBeVisible();
  await device.tap('物理');
  for (const choice of ['八年级', '北师大版']) await device.tap(choice);
  await device.tap('确定');
  await expect(device.text('修改成功')).toBeVisible();
  for (const taught of ['化学', '八年级', '北师大版']) await expect(device.text(taught)).toBeVisible();
});

test('a phone that its operator knows signs in by itself', async ({ device, school, page }) => {
  const { token } = await school.control<{ token: string }>('operator', { mobile: '13800000002' });
  await device.open('student');
  await expect(device.text('立即登录')).toBeVisible();
  await page.evaluate((given) => phone.oneTapLogin(given), token);
  await device.tap('立即登录');
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('陈晨')).toBeVisible();
});

test('a scanned invitation also offers the classes, and the place of a head teacher', async ({
  device,
  school,
  page,
}) => {
  const codes = await school.control<{ type: string; id: string }[]>('codes');
  const classes = Array.from({ length: 9 }, (_, i) => ({
    id: `${i}`,
    name: `${i + 1}班`,
    headTeacherId: i < 8 ? 'somebody' : null,
  }));
  await school.next({ path: '/xqdb/class/listOrganClass', reply: { status: 0, data: classes } });
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('扫码注册');
  await page.evaluate((id) => phone.scan(`https://school/q?smQrId=${id}`), codes.find(({ type }) => type === '61')!.id);
  await expect(device.text('暂无班级数据')).toBeVisible();
  for (const choice of ['数学', '九年级', '人教版']) await device.tap(choice);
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
  expect(await school.body('setUserOrganPrimaries')).toMatchObject({ classId: '8', isHeaderTeacher: true });
});

test('numbers without an account lead to registering, and those with one to signing in', async ({ device }) => {
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('一键登录');
  await device.requestCode('13700000003');
  await device.tap('去注册');
  await expect(device.text('请输入学校邀请码直接进入学校')).toBeVisible();
  await expect(device.field('请输入手机号码')).toHaveValue('13700000003');

  await device.field('请输入手机号码').fill('13800000001');
  await device.button('获取验证码').click();
  await expect(device.text('您的账号已经存在，请直接登录。')).toBeVisible();
  await device.tap('去登录');
  await expect(device.text('短信已发送至13800000001')).toBeVisible();
  await device.typeCode();
  await expect(device.text('登录成功')).toBeVisible();
  await expect(device.text('王芳')).toBeVisible();
});

test('an account without a real number gets one, and signs in with it', async ({ device, school }) => {
  const user = { id: 'user', name: '王芳', mobile: '90000000001' };
  await school.next({ path: '/osmdb/userRest/queryLoginUserByUserId', reply: { status: 0, data: user } });
  await device.open('teacher');
  await device.signIn();
  await expect(device.text('当前登录账号未绑定手机号，是否前往进行绑定？')).toBeVisible();
  await device.tap('绑定');
  await expect(device.text('完善手机号')).toBeVisible();
  await device.field('请输入手机号码').fill('13800000002');
  await device.button('获取验证码').click();
  await expect(device.text('输入的手机号已被绑定，请重新输入。')).toBeVisible();
  await device.field('请输入手机号码').fill('13700000004');
  await device.rest();
  await device.button('获取验证码').click();
  await device.typeCode();
  await device.button('确定').click();
  await expect(device.text('手机号修改成功，请使用新手机号重新登录')).toBeVisible();
  await device.tap('重新登录');
  await expect(device.text('已注册用户')).toBeVisible();
  await device.signIn('13700000004');
});

test('what a user has seen is gone from the device with the login', async ({ device, school, page }) => {
  async function loggedCalls() {
    const log = await page.evaluate(() => phone.readFile('/documents/strokes_caches/network_log.txt').catch(() => ''));
    return (
      Buffer.from(log, 'base64')
        .toString()
        .match(/(?<=开始请求接口：).+/g) ?? []
    );
  }
  await school.givePens();
  await device.open('teacher');
  await device.signIn();
  await device.rest();
  await device.tap('班级管理');
  await device.tap('35班');
  await device.text(/张三/).click({ delay: 800 });
  await expect(device.text('确定要删除学生张三吗？')).toBeVisible();
  await expect.poll(() => savedAnswers(page)).toContain('张三');
  expect(await loggedCalls()).toContain('/qbms/qbRest/queryOneManagerClassStudentV2s');

  await school.push('13800000001', { method: 'clienterror', errCode: '209066', errMsg: '账号已在别处登录' });
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text(/张三/)).toBeHidden();
  await expect.poll(() => savedAnswers(page)).not.toContain('张三');
  // The signed-out home page may have asked for updates since.
  await expect.poll(async () => (await loggedCalls()).filter((path) => !path.includes('/appVersionRest/'))).toEqual([]);
});
