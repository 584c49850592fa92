/*
 * Takes a login by SMS code through the picture captcha that stands before it. Each test first
 * queues the school's replies or breaks a request, then opens the student app and asks for a code.
 * The calls that the school received show what the app made of the taps and whether it asked for a
 * code at all.
 */
import { expect, test } from '../fixtures';

/** A captcha's picture of twice the size at which a window of this width shows it. */
const windowWidth = 375;
/**
 * The encoding is needed because a bare # in the fill would end the data address.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="646" height="400"><rect width="646" height="400" fill="#cde"/></svg>',
)}`;

// The factor between taps and picture depends on this width.
test.use({ viewport: { width: windowWidth, height: 812 } });

test('a parent taps the characters, and the only school and child are chosen', async ({ device, school, page }) => {
  const sent: string[] = [];
  // Listens before the app opens, so that no early frame is missed.
  page.on('websocket', (socket) => socket.on('framesent', ({ payload }) => sent.push(String(payload))));
  const success = (data: unknown) => ({ status: 0, data });
  const words = ['天', '地', '人'];
  await school.next({ path: '/isXqSmsCaptcha', reply: success(true) });
  // Two captchas: the first answer is refused, and the app fetches another.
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

  // One tap more than there are words; the fourth must not be sent.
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
  // The marks of the refused try must be gone, or the next taps would count on from them.
  await expect(device.text('1')).toBeHidden();
  await device.rest();
  await tapAll();
  await device.tap('确定');

  // The first three taps in their order, doubled into the picture's own pixels: 100, 50 becomes
  // 200, 100.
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
  // The id comes from the app's own call, and the socket may send it a little later.
  await expect.poll(() => sent).toContain(`method=serverchangeStudentId&studentId=${studentId}`);
});

test('a captcha whose picture is lost says so, and another one can be had', async ({ device, school, page }) => {
  await school.next({ path: '/isXqSmsCaptcha', reply: { status: 0, data: true } });
  // Only the first picture fails, so the retry can load one.
  await page.route(/\/captcha\/.+svg/, (route) => route.abort(), { times: 1 });
  await device.open('student');
  await device.tap('立即登录');
  await device.requestCode('13800000002');
  await device.tap('加载失败，点击重试');
  await expect(device.text(/^请依次点击：\S/)).toBeVisible();
});

test('no code is sent for a captcha that was closed while its answer was checked', async ({ device, school }) => {
  const success = { status: 0, data: true };
  await school.next({ path: '/isXqSmsCaptcha', times: 2, reply: success });
  // The delay leaves time to close the captcha during the check. The answer is a success, so only
  // the closing can hold the code back.
  await school.next({ path: '/osmdb/ptvRest/checkPtvV2', delay: 1500, reply: success });
  await device.open('student');
  await device.tap('立即登录');
  await device.requestCode('13800000002');
  await device.press('确定');
  await device.sees('正在校验');
  await device.press('关闭');
  await expect(device.text('正在校验')).toBeHidden();
  await device.press('获取验证码');
  await expect(device.text(/^请依次点击：\S/)).toBeVisible();
  expect(await school.asked('/getXqSmsCode')).toEqual([]);
});
