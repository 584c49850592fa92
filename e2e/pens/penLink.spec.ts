/*
 * Drives the app in a browser together with pens that the test moves, and follows their writing
 * through the page to the school. A test makes a pen act through its hand, waits for a sign on the
 * page or in the pen's report, and then compares what the school was asked or has stored. Replies
 * and delays are laid ready with school.next before the step that uses them, because the request
 * leaves as soon as the pen or the page acts. Work that goes on in the background is awaited with
 * expect.poll.
 */
import type { PenAction } from '../../school/pens/order';
import { teacherId } from '../../school/seed/teachers';
import { expect, test, type School } from '../fixtures';
import { handWith } from '../shared/hand';
import { penOf, pupil } from '../shared/seeded';

const child = pupil(7);

const pen = (school: School, mac: string, action: PenAction) => handWith(school, mac).act(action);
const write = (school: School, mac: string, pi: number, y?: number) => handWith(school, mac).write(pi, y);
const reportOf = (school: School, mac: string) => handWith(school, mac).report();
const connected = (school: School, mac: string) => handWith(school, mac).connected();

test('a child writes, the teacher sees it, and marks by written numbers @main', async ({
  device,
  school,
  anotherDevice,
}) => {
  const teacher = await anotherDevice();
  await teacher.openAsTeacher();
  await device.openAsParent();
  await Promise.all([connected(school, penOf.陈晨), connected(school, penOf.王芳)]);
  await expect(device.text('已连接')).toBeVisible();

  const frames = async () => (await school.asked('/wsMessage/')).map(({ body }) => String(body));
  const strokeFrames = async () => (await frames()).filter((frame) => frame.includes('StrokesWs'));
  await write(school, penOf.陈晨, 1203);
  await expect(device.text('已连接')).toBeHidden();
  // The frame is form-encoded, so %5B is an opening square bracket. Comparing with a list of one
  // also fails if the stroke is sent twice.
  await expect.poll(strokeFrames).toEqual([expect.stringMatching(/^method=serveraddStudentStrokesWs&strokeV2Form%5B/)]);
  // Counted in the teacher's window, so the 40 points have crossed from the child's device. The id
  // is handed over as an argument because code run in the page cannot see the test's variables.
  const kept = () => teacher.page.evaluate((id) => phone.countPoints(id, 1203, 5), child);
  await expect.poll(kept).toBe(40);

  await school.next({ path: '/osmdb/wsRest/queryOwnWsIsPush', reply: { status: 0, data: { isPush: 1 } }, times: 9 });
  const asked = async () => (await school.asked('/queryOwnWsIsPush')).length;
  // Taken before the push. Taken later, the number could already include the new question, and the
  // poll would wait for one more that never comes.
  const before = await asked();
  await school.push('陈建华', { method: 'clientwsIsPush' });
  await expect.poll(asked).toBeGreaterThan(before);
  await write(school, penOf.陈晨, 1203, 60);
  const points = async () => {
    const pages = await school.strokes();
    // The key joins pi and pt, so page 1203 on paper 5 is '1203-5'. While nothing is stored the
    // result is undefined, and the poll goes on.
    return pages.find(({ ownerId, page }) => ownerId === child && page === '1203-5')?.points;
  };
  // Two strokes of 40 points make 80. The second was written after the reply isPush 1 and reaches
  // the school without a second stroke frame, which the next line checks.
  await expect.poll(points).toBe(80);
  expect(await strokeFrames()).toHaveLength(1);

  // Puts a name and its arguments into one flat list, so that a call compares as
  // ['startCorrecting', id]. A pen without a report counts as one without calls. The default mac
  // lets expect.poll take the function as it is.
  const calls = async (mac = penOf.王芳) =>
    ((await reportOf(school, mac))?.calls ?? []).map(({ name, given }) => [name, ...given]);
  await pen(school, penOf.陈晨, { do: 'writeNumber', number: '3512' });
  await expect.poll(() => calls(penOf.陈晨)).toEqual([['doOcrSuccess', expect.any(String)]]);
  // Checked after the child's pen got its doOcrSuccess, when the handling of the number has come
  // to its end.
  expect(await school.asked('/getPicTextKD'), 'a child marks nobody').toEqual([]);
  await pen(school, penOf.王芳, { do: 'writeNumber', number: '3512' });
  await expect.poll(calls).toEqual([
    ['startCorrecting', pupil(12)],
    ['doOcrSuccess', expect.any(String)],
  ]);
  // The picture differs from run to run, so it is split off and judged by length alone, while the
  // other fields must match exactly.
  const { base64, ...question } = await school.body('/getPicTextKD');
  expect(question).toEqual({ picRepair: 1 });
  expect(String(base64).length).toBeGreaterThan(1000);
  // An answer that is not a number ends the marking: the next poll expects stopCorrecting between
  // the two doOcrSuccess calls. The report keeps growing, so its first two names still belong to
  // 3512.
  await school.next({ path: '/tesseract/picScanRest/getPicTextKD', reply: { status: 0, data: 'abc' } });
  await pen(school, penOf.王芳, { do: 'writeNumber', number: '1' });
  await expect
    .poll(async () => (await calls()).map(([name]) => name))
    .toEqual(['startCorrecting', 'doOcrSuccess', 'stopCorrecting', 'doOcrSuccess']);

  await teacher.loseLogin('王芳');
  await expect(teacher.text('立即登录')).toBeVisible();
  // Compared with false itself, so a missing report, which gives undefined, does not pass for a
  // pen that was let go.
  await expect.poll(async () => (await reportOf(school, penOf.王芳))?.isConnected, 'the pen is let go').toBe(false);
});

test('homework is collected pen by pen, and pens that fail are tried again', async ({ device, school, page }) => {
  test.setTimeout(90_000);
  const pens = [1, 2, 3].map((num) => ({ num, mac: `AA:BB:CC:00:11:0${num}`, owner: pupil(num) }));
  const [, silent, dropped] = pens;
  const administrator = await school.asTeacher();
  for (const { mac, owner } of pens) {
    await administrator.get('/qbms/smartPenRest/forceBindSmartPen', { mac, userOrStudentId: owner, userType: 4 });
    // Each pen carries 500 points of page 1201 before the collection starts. The same number must
    // be found at the school for each owner.
    await pen(school, mac, { do: 'remember', pi: 1201, pt: 5, points: 500 });
  }
  await device.openAsTeacher();
  await connected(school, penOf.王芳);
  await device.openFunction('收作业');
  // Anchored at the start, so that a 01 further on in the text of another row does not match.
  const row = (num: number) => device.button(new RegExp(`^0${num}`));
  await expect(device.text('全选')).toBeVisible();
  for (const { num } of pens) await row(num).click();
  await device.button('收作业').click();
  await expect(row(1)).toContainText('已交');

  // The second pen has fallen asleep; the third is carried off before the school has its homework.
  await pen(school, silent!.mac, { do: 'switch', on: false });
  // Laid ready after the first pen reads 已交, or that pen's upload could use up the delay. The
  // second pen is off, so the slow upload falls to the third, which is dropped during it.
  await school.next({ path: '/qbms/strokeRest/addTeacherStrokes', delay: 3000 });
  await connected(school, dropped!.mac);
  await pen(school, dropped!.mac, { do: 'drop' });
  await expect(device.text('未成功')).toBeVisible();
  await expect(device.text('1.电量不足，请充电后再收')).toBeVisible();
  await expect(row(1)).toContainText('已交');
  await expect(row(2)).toContainText('失败');
  await expect(row(3)).toContainText('失败');

  await pen(school, silent!.mac, { do: 'switch', on: true });
  // The second round must have begun, and still be going, when she tries to leave.
  await school.next({ path: '/qbms/strokeRest/addTeacherStrokes', delay: 3000 });
  await device.button('再收').click();
  await expect(row(2)).not.toContainText('失败');
  await device.button('返回').click();
  await expect(device.text('收作业进行中确定要退出？')).toBeVisible();
  // This 取消 answers the question about leaving, so the round goes on to its summary.
  await device.button('取消').click();
  await expect(device.text('总数')).toBeVisible({ timeout: 20_000 });
  await expect(device.text('未成功')).toBeHidden();
  await device.button('取消收取').click();
  for (const { num } of pens) await expect(row(num)).toContainText('已交');

  const stored = await school.strokes();
  // One entry per stored page of an owner. A pen whose homework was stored twice would show as
  // [500, 500] or [1000], so the tries that failed must leave nothing doubled.
  const collected = pens.map(({ owner }) =>
    stored.filter(({ ownerId }) => ownerId === owner).map(({ points }) => points),
  );
  expect(collected).toEqual([[500], [500], [500]]);
  // The teacher's own pen never came in between, and comes back now.
  await connected(school, penOf.王芳);
  const asked = await page.evaluate(() => phone.handedOver('connect').map(([mac]) => mac));
  // Teacher's pen, then pens 1, 2 and 3, then the failed 2 and 3 again, then the teacher's: seven
  // connects. A failed pen is not tried again within its round.
  expect(asked).toEqual([penOf.王芳, ...pens.map(({ mac }) => mac), silent!.mac, dropped!.mac, penOf.王芳]);

  // Whose pens these are is forgotten with the login, as is the login itself.
  const settings = async () => {
    // Reads the newest call, whose arguments are told apart by position: 1 is the token, 2 the
    // owner and 9 an object with one key per writer.
    const given = await page.evaluate(() => phone.handedOver('setOtherData').at(-1)!);
    return { token: given[1], owner: given[2], writers: Object.keys(given[9] as object).length };
  };
  expect(await settings()).toEqual({ token: expect.stringMatching(/./), owner: teacherId('王芳'), writers: 6 });
  await device.loseLogin('王芳');
  await expect.poll(settings).toEqual({ token: '', owner: '', writers: 0 });
  await device.signIn('13800000002', 'abc123', '第一中学');
  await expect.poll(settings).toEqual({ token: expect.stringMatching(/./), owner: teacherId('刘洋'), writers: 1 });
});

test('whoever holds a new pen registers with it', async ({ device, school, page }) => {
  const mac = 'AA:BB:CC:00:12:2A';
  await pen(school, mac, { do: 'switch', on: true });
  await device.open('teacher');
  await device.tap('立即登录');
  await device.tap('一键登录');
  await expect(device.text('验证码登录')).toBeVisible();
  await page.evaluate(() => phone.tapOperatorPage(888));
  const typeCode = async (code: string) => {
    for (const key of code) await device.button(key).click();
  };
  // No pen that was switched on here ends in 9999, so the page answers with its hints. The field
  // is then tapped again before the real code.
  await typeCode('9999');
  await expect(device.text(/1、检测当前智能笔是否开机，电量充足/)).toBeVisible();
  await device.tap('请输入智能笔后4位mac编码');
  await typeCode('122A');
  await expect(device.text('AABBCC00122A')).toBeVisible();
  await expect(device.button('下一步')).toBeDisabled();
  await device.tap('我已阅读并同意');
  await device.button('下一步').click();
  // The page shows the mac without colons, but the school is asked with them.
  expect(await school.body('/querySmartPens')).toEqual({ mac });

  await device.field('请输入手机号').fill('13812345678');
  await device.button('获取验证码').click();
  await expect(device.text(/^剩余\(\d+s\)$/)).toBeVisible();
  await device.field('请输入验证码').fill('123456');
  await device.button('确定').click();
  // The body is form-encoded, so the colons arrive as %3A: AA%3ABB%3ACC and so on.
  expect(await school.body('/smsLogin')).toContain(`mac=${encodeURIComponent(mac)}`);
});

test('the app looks for pens once it may, and offers a pen to whoever has none', async ({ device, school, page }) => {
  await device.open('teacher', { storage: { first_verty_check_location_permission_key_10: '' } });
  const scans = () => page.evaluate(() => phone.handedOver('startScan').length);
  const question = device.text('App需要请求蓝牙及定位权限，以在应用程序启动后自动连接您的智能笔。');
  await device.signIn();
  await expect(question).toBeVisible();
  await device.button('不允许').click();
  await expect(question).toBeHidden();
  expect(await scans()).toBe(0);
  // A refusal lasts until the next load, when the question returns. After 允许 a further reload must
  // connect without asking.
  await page.reload();
  await device.button('允许').click();
  await connected(school, penOf.王芳);
  await page.reload();
  await expect(device.text('已连接')).toBeVisible();
  await expect(question).toBeHidden();

  await device.loseLogin('王芳');
  await device.signIn('13800000005');
  await device.tap('跳过');
  await expect(device.text('陈立新')).toBeVisible();
  // The name above shows that the page is up, so the absence means something. The pattern covers
  // both 已连接 and 已断开, since a user without a pen has no state to show.
  await expect(device.text(/^已(连接|断开)$/)).toBeHidden();
});
