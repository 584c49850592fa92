/*
 * Checks to whom the writing of a pen is credited: to the teacher, to a student she has marked by
 * writing a number, or to the child whose pen or page it is. The tests write through a simulated
 * hand, and the school's `owners` then gives a map from person to number of points. These maps are
 * compared whole, so points credited to anybody else fail a test as well. Delays and errors are
 * laid out with `school.next` ahead of the step that sets off the request. Several tests also
 * count what the app hands over to the phone, to show that a pen was not connected.
 */
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { studentId } from '../../school/seed/classes';
import { organIds } from '../../school/seed/organs';
import { teacherId } from '../../school/seed/teachers';
import { Device, expect, test, type School } from '../fixtures';
import { handWith, pointsPerLine } from '../shared/hand';
import { inkOn } from '../shared/ink';
import { classOf, penOf, pupil } from '../shared/seeded';

const chen = pupil(7);
const zhang = pupil(12);
const li = pupil(13);
/** A page of a notebook, on which nobody has written. */
const sheet = 1101;
const recognition = '/tesseract/picScanRest/getPicTextKD';
const pageOwners = '/qbms/maskPageRest/queryStudentsMaskPageDetailV2s';

// Some polls below may take 30 seconds on their own, so each test gets more than Playwright's
// usual half minute.
test.describe.configure({ timeout: 90_000 });

/**
 * Goes to the school directly under a teacher's login, so the app on the device has no part in the
 * unbinding.
 */
const unbind = async (school: School, mac: string) =>
  (await school.asTeacher()).get('/qbms/smartPenRest/unbindSmartPens', { ids: [mac] });

for (const [how, order] of [
  ['come late', { delay: 8000 }],
  ['fail at first', { reply: { status: 1, errMsg: '系统繁忙' }, times: 2 }],
] as const)
  test(`after a switch of child her writing is hers, though the function pages ${how}`, async ({ device, school }) => {
    const mac = 'AA:BB:CC:00:20:06';
    const hong = studentId(organIds.second, 21, 6);
    const parent = await school.asParent('陈静', '小红');
    await parent.get('/qbms/smartPenRest/bindSmartPen', { mac, name: 'HC-P20' });
    const pen = handWith(school, mac);
    // Written before the app is opened at all, so these strokes have to wait for the switch to 小红
    // and must not fall to 小明, who is chosen first.
    await pen.write(sheet);
    await device.openAsParent('陈静', { child: '小明' });
    await handWith(school, penOf.小明).connected();

    // Laid out only now that 小明's pen is connected, so that it meets the requests of the switch
    // and not those of the opening.
    await school.next({ path: '/qbms/maskPageRest/queryFunctionMaskPageDetails', ...order });
    await device.tap('小明');
    await device.sees('切换学生');
    await device.press('小红');
    // The choice must have taken effect before it is confirmed, or 确定 could confirm the child
    // chosen before.
    await expect(device.button('小红')).toHaveAttribute('aria-pressed', 'true');
    await device.button('确定').click();
    await expect.poll(() => pen.owners(sheet), { timeout: 30_000 }).toEqual({ [hong]: pointsPerLine });
  });

test('marks wait for their numbers, and the marked student goes with the login', async ({ device, school }) => {
  const fang = handWith(school, penOf.王芳);
  // 3512 names class 35 and student 12. The bare 13 names no class and goes by the one before it,
  // so it leads to student 13 of class 35. All of this is written before the app opens, so the
  // order of numbers and lines has to survive the wait.
  for (const number of ['3512', '13']) {
    await fang.writeNumber(number);
    await fang.write(sheet);
  }
  await device.openAsTeacher();
  await fang.connected();
  await expect.poll(() => fang.owners(sheet)).toEqual({ [zhang]: pointsPerLine, [li]: pointsPerLine });

  // The line below is written while this number is still being read. It has to wait for the
  // answer: credited at once, it would go to `li`, who was marked last.
  await school.next({ path: recognition, delay: 1500 });
  await fang.writeNumber('3512');
  // The wait begins before the writing, as a response that came earlier would be missed. The page
  // number in the form data, `=1101&`, keeps uploads for other pages from counting.
  const uploaded = device.page.waitForResponse(
    (reply) => reply.url().endsWith('/addTeacherStrokes') && !!reply.request().postData()?.includes(`=${sheet}&`),
  );
  await fang.write(sheet);
  await uploaded;
  await expect.poll(() => fang.owners(sheet)).toEqual({ [zhang]: 2 * pointsPerLine, [li]: pointsPerLine });
  // The inner function runs in the browser and can't see this scope, so the id and the page are
  // passed in as arguments.
  const kept = () => device.page.evaluate(([id, pi]) => phone.countPoints(id, pi, 5), [zhang, sheet] as const);
  expect(await kept()).toBe(2 * pointsPerLine);

  // Up to here the device holds both lines although the school has them too. Once the login is
  // lost, the count has to fall to zero.
  await device.loseLogin('王芳');
  await expect.poll(kept, 'what the school has leaves the device').toBe(0);
  await device.signIn('13800000002', 'abc123', '第一中学');
  const yang = handWith(school, penOf.刘洋);
  await yang.connected();
  // Written before any number of his own: were the mark of the former login still in force, this
  // line would go to `zhang`.
  await yang.write(sheet);
  // No class goes with this number: 王芳's was hers.
  await yang.writeNumber('13');
  await yang.write(sheet);
  await expect.poll(() => yang.owners(sheet)).toEqual({ [teacherId('刘洋')]: 2 * pointsPerLine });
});

test('after a number that can’t be read nobody is marked, and a lost request is made again', async ({
  device,
  school,
}) => {
  await device.openAsTeacher();
  const fang = handWith(school, penOf.王芳);
  await fang.connected();
  const unread = [{ data: 'o|' }, { data: '3599' }, { status: 1, errMsg: '服务繁忙' }];
  // Each reply gets a page of its own, 1101 to 1103, so the lines of one round don't count in the
  // next.
  for (const [place, reply] of unread.entries()) {
    // Somebody has to be marked first. Only then does the line after the unread number show that
    // the mark is gone and not just that none was made.
    await fang.writeNumber('3512');
    await fang.write(sheet + place);
    await expect.poll(() => fang.owners(sheet + place)).toEqual({ [zhang]: pointsPerLine });
    // The spread comes after `status: 0`, so the first two replies succeed with data that leads to
    // no student, while the third overrides the status and fails.
    await school.next({ path: recognition, reply: { status: 0, ...reply } });
    await fang.writeNumber('3513');
    await fang.write(sheet + place, 60);
    await device.sees('学号未识别，请重写');
    await expect
      .poll(() => fang.owners(sheet + place))
      .toEqual({ [zhang]: pointsPerLine, [teacherId('王芳')]: pointsPerLine });
  }

  // Here the request is lost and not answered, twice. The number is written once, so `li` can be
  // marked only if the app asks again by itself.
  await school.next({ path: recognition, drop: true, times: 2 });
  await fang.writeNumber('3513');
  await fang.write(sheet + 5);
  await expect.poll(() => fang.owners(sheet + 5), { timeout: 20_000 }).toEqual({ [li]: pointsPerLine });
});

test('who was marked in one school is not marked in the next', async ({ device, school }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  const pen = handWith(school, penOf.刘洋);
  await pen.connected();
  await device.tap('第一中学');
  await pen.writeNumber('3512');
  await pen.write(sheet);
  await expect.poll(() => pen.owners(sheet)).toEqual({ [zhang]: pointsPerLine });
  await device.tap('第二中学');
  await device.sees('切换成功');
  // A fresh page shows the state after the switch alone: the line goes to the teacher, though the
  // last number written led to `zhang`.
  await pen.write(sheet + 1);
  await expect.poll(() => pen.owners(sheet + 1)).toEqual({ [teacherId('刘洋')]: pointsPerLine });
});

test('a student’s pen that the teacher has bound as her own writes for her', async ({ device, school }) => {
  await device.openAsTeacher();
  await handWith(school, penOf.王芳).connected();
  await device.openFunction('收作业');
  // The app has to have read the list with this student's entry before the pen changes hands;
  // otherwise there would be no earlier owner to confuse with the new one.
  await expect(device.button(/^13 .*1122$/)).toBeVisible();
  await device.button('返回').click();

  await unbind(school, penOf.李四);
  const fang = await school.asTeacher();
  await fang.get('/qbms/smartPenRest/bindSmartPen', { mac: penOf.李四, name: 'HC-P20' });
  // With her usual pen switched off, the newly bound one is left to be connected.
  await handWith(school, penOf.王芳).act({ do: 'switch', on: false });
  const pen = handWith(school, penOf.李四);
  await pen.connected();
  await pen.write(sheet);
  await expect.poll(() => pen.owners(sheet)).toEqual({ [teacherId('王芳')]: pointsPerLine });
});

test('a teacher whose pen has marked on her phone meanwhile marks nobody on her tablet', async ({
  device: tablet,
  school,
  anotherDevice,
}) => {
  const fang = handWith(school, penOf.王芳);
  // Ends on the page of the pens, where `leavePen` finds its button.
  async function openPens(device: Device) {
    await device.openAsTeacher();
    await fang.connected();
    await device.button('我的').click();
    await device.tap('禾川笔');
  }
  // Waits until the pen is off, so that the other device doesn't ask for a pen which this one
  // still holds.
  async function leavePen(device: Device) {
    await device.button('断开连接').click();
    await fang.connected(false);
  }
  await openPens(tablet);
  await fang.writeNumber('3512');
  await fang.write(sheet);
  await expect.poll(() => fang.owners(sheet)).toEqual({ [zhang]: pointsPerLine });
  await leavePen(tablet);
  // Within this test the name means the second device and hides the `phone` that other tests use
  // inside `evaluate`.
  const phone = await anotherDevice();
  await openPens(phone);
  await fang.writeNumber('3513');
  await fang.write(sheet + 1);
  await expect.poll(() => fang.owners(sheet + 1)).toEqual({ [li]: pointsPerLine });
  await leavePen(phone);
  await tablet.button('连接设备').click();
  await fang.connected();
  // The last student marked on the tablet was `zhang`, and on the phone it was `li`. The line must
  // go to neither of them but to the teacher herself.
  await fang.write(sheet + 2);
  await expect.poll(() => fang.owners(sheet + 2)).toEqual({ [teacherId('王芳')]: pointsPerLine });
});

test('a pen that was given away is let go, and not connected from an old list', async ({ device, school }) => {
  const pen = handWith(school, penOf.陈晨);
  await pen.act({ do: 'switch', on: true });
  await device.openAsParent();
  await pen.connected();

  // A list that can't be read goes by the one at hand, and bothers nobody.
  const path = '/qbms/smartPenRest/queryBindSmartPens';
  const reads = async () => (await school.asked(path)).length;
  const connects = () => device.page.evaluate(() => phone.handedOver('connect').length);
  for (const order of [{ reply: { status: 1, errMsg: '系统繁忙' } }, { delay: 4000 }]) {
    // The count runs on through the whole test, so each round measures from its own start: one
    // drop has to bring exactly one more connect.
    const before = await connects();
    await school.next({ path, ...order });
    await pen.act({ do: 'drop' });
    await expect.poll(connects, { timeout: 20_000 }).toBe(before + 1);
    // A plain count looks once. An assertion that retries would also pass after a message had come
    // and gone.
    expect(await device.text('系统繁忙').count()).toBe(0);
    await pen.connected();
  }

  await unbind(school, penOf.陈晨);
  await pen.connected(false);
  const administrator = await school.asTeacher();
  await administrator.get('/qbms/smartPenRest/forceBindSmartPen', { mac: penOf.陈晨, userOrStudentId: chen });
  await pen.connected();

  // The app has missed the news that the pen is another's.
  const readsBefore = await reads();
  const connectsBefore = await connects();
  // An empty list for the next nine reads stands for the state in which the pen is no longer the
  // child's.
  await school.next({ path, reply: { status: 0, data: [] }, times: 9 });
  await pen.act({ do: 'drop' });
  // The read has to have happened before the connects are compared at the end; without it an
  // unchanged count would only mean that the app had done nothing yet.
  await expect.poll(reads).toBeGreaterThan(readsBefore);
  await device.button('我的').click();
  await device.tap('学伴笔');
  // This button shows that the list page is up, so the pen's absence below isn't just that of a
  // page still loading.
  await expect(device.button('新增')).toBeVisible();
  await expect(device.text(penOf.陈晨)).toBeHidden();
  expect(await connects()).toBe(connectsBefore);
});

test('a pen that was given away is let go, though the list can’t be read at first', async ({ device, school }) => {
  const pen = handWith(school, penOf.陈晨);
  await device.openAsParent();
  await pen.connected();
  const path = '/qbms/smartPenRest/queryBindSmartPens';
  // Laid out before the pen changes hands, so that the reads which follow the change fail twice
  // before one can show the new owner.
  await school.next({ path, reply: { status: 1, errMsg: '系统繁忙' }, times: 2 });
  const administrator = await school.asTeacher();
  await administrator.get('/qbms/smartPenRest/forceBindSmartPen', { mac: penOf.陈晨, userOrStudentId: zhang });
  await device.sees('系统繁忙');
  await expect(device.text('系统繁忙')).toBeHidden();
  await pen.connected(false);
  await pen.write(sheet);
  // The pen was let go before this line was written, so the school has points neither for `chen`
  // nor for `zhang`.
  expect(await pen.owners(sheet)).toEqual({});
  expect(await device.text('系统繁忙').count()).toBe(0);
});

test('a pen that was given away while the app was closed waits for the true list', async ({ device, school }) => {
  const pen = handWith(school, penOf.陈晨);
  await device.openAsParent();
  await pen.connected();
  // The list is saved a moment after it was read.
  await device.page.waitForTimeout(2000);
  // Leaving for an empty page closes the app but keeps it in the history, so `goBack` can open it
  // again with what it had saved.
  await device.page.goto('about:blank');
  await pen.connected(false);

  const administrator = await school.asTeacher();
  await administrator.get('/qbms/smartPenRest/forceBindSmartPen', { mac: penOf.陈晨, userOrStudentId: zhang });
  // A full memory makes a connection show: an app that took the pen would fetch these points, and
  // the pen would have fewer waiting at the end.
  await pen.act({ do: 'remember', pi: sheet, pt: 5, points: pointsPerLine });
  const path = '/qbms/smartPenRest/queryBindSmartPens';
  // For seven seconds after the opening the app has only the saved list, which still names the
  // pen. The press on 连接设备 falls into that time.
  await school.next({ path, delay: 7000, times: 9 });
  const isRead = device.page.waitForResponse((reply) => reply.url().endsWith(path));
  await device.page.goBack();
  await device.button('我的').click();
  await device.tap('学伴笔');
  await device.button('连接设备').click();
  await isRead;
  await expect(device.text(penOf.陈晨)).toBeHidden();
  // Gives a connect that comes late the time to show, since an empty list right after the read
  // would prove little.
  await device.page.waitForTimeout(4000);
  expect(await device.page.evaluate(() => phone.handedOver('connect'))).toEqual([]);
  expect((await pen.report())?.waiting).toBe(pointsPerLine);
});

test('a new pen writes for its owner from the binding to the unbinding, whatever becomes of the list', async ({
  device,
  school,
}) => {
  const mac = 'AA:BB:CC:00:12:0A';
  const pen = handWith(school, mac);
  await pen.act({ do: 'switch', on: true });
  await device.openAsTeacher();
  await device.button('我的').click();
  await device.tap('禾川笔');
  await device.button('新增').click();
  // Ordered before the binding, so the new pen has to be connected and credited without waiting
  // for a list that takes 20 seconds.
  await school.next({ path: '/qbms/smartPenRest/queryBindSmartPens', delay: 20_000, times: 9 });
  // The four keys are the end of the address without its colons: 12:0A is typed as 1, 2, 0, A.
  for (const key of '120A') await device.button(key).last().click();
  await device.button('确定').click();
  await pen.connected();
  await pen.write(sheet);
  await expect.poll(() => pen.owners(sheet)).toEqual({ [teacherId('王芳')]: pointsPerLine });

  await device.text('解绑').first().click();
  for (const key of '0001') await device.button(key).last().click();
  await device.sees('解绑成功');
  await device.tap('禾川笔');
  // Once her other pen is on the page, the list has been drawn and the absence of the new one
  // means something.
  await device.sees(penOf.王芳);
  await expect(device.text(mac)).toBeHidden();
});

test('a clear takes what was written before it, and nothing else', async ({ device, school }) => {
  const { button, text } = device;
  const pen = handWith(school, penOf.陈晨);
  const upload = '/qbms/strokeRest/addStudentStrokes';
  const kept = () => device.page.evaluate(([id, pi]) => phone.countPoints(id, pi, 5), [chen, sheet] as const);
  async function clear() {
    await button('清除笔迹').click();
    await button('暂不').click();
    await expect(text('您确定清除本页所有笔迹以及错题吗？')).toBeVisible();
    await button('确定').click();
  }
  await device.openAsParent();
  await pen.connected();
  await pen.write(sheet);
  await expect(text(String(sheet))).toBeVisible();
  await expect.poll(() => pen.owners(sheet)).toEqual({ [chen]: pointsPerLine });
  await button('展开工具').click();

  // Points out of the memory travel by upload only.
  await device.page.route(`**${upload}`, (route) => route.abort());
  await pen.act({ do: 'remember', pi: sheet, pt: 5, points: 300 });
  await expect.poll(kept).toBeGreaterThan(pointsPerLine);
  // Nothing waits in the pen any more, so the 300 points are now on the device, which can't upload
  // them.
  await expect.poll(async () => (await pen.report())?.waiting).toBe(0);
  await clear();
  await expect(text('清除失败')).toBeVisible();
  // The clear must not even be asked for while earlier points are stuck on the device: uploaded
  // afterwards, they would stand on the cleared page again.
  expect(await school.asked('/cleanStrokeFileV3')).toEqual([]);

  await device.page.unroute(`**${upload}`);
  // The executor of a promise runs at once, so `letThrough` is set before its first use; the
  // compiler can't see that, hence the `!`.
  let letThrough!: () => void;
  const isWritten = new Promise<void>((resolve) => (letThrough = resolve));
  // Holds the clear back until the test has written its next line, which therefore surely falls
  // between the request and its answer.
  await device.page.route('**/cleanStrokeFileV3', (route) => isWritten.then(() => route.continue()));
  const asked = device.page.waitForRequest('**/cleanStrokeFileV3');
  await device.rest();
  await clear();
  await expect(text('正在清除')).toBeVisible();
  const before = await kept();
  await pen.write(sheet, 90);
  // The new line has to be on the device before the clear is let through; only then does the test
  // show that the clear spares it.
  await expect.poll(kept).toBe(before + pointsPerLine);
  await asked;
  letThrough();
  await expect(text('清除成功')).toBeVisible();
  await expect.poll(() => pen.owners(sheet)).toEqual({ [chen]: pointsPerLine });
  // What is left is the line written during the clear. The first line and the 300 points are gone
  // from the device as well as from the school.
  expect(await kept()).toBe(pointsPerLine);
  // Two messages for the two lines written live; the points out of the memory add none.
  await expect
    .poll(async () => (await school.asked('/wsMessage/')).filter(({ body }) => String(body).includes('StrokesWs')))
    .toHaveLength(2);
});

test('what a pen writes while another window has its page cleared stays', async ({ device, school }) => {
  test.slow();
  const pen = handWith(school, penOf.陈晨);
  await device.openAsParent();
  await pen.connected();
  await pen.write(sheet);
  await expect.poll(() => pen.owners(sheet)).toEqual({ [chen]: pointsPerLine });
  // A page of the same browser context shares its storage with the first, as a second window of
  // one browser does.
  const other = new Device(await device.page.context().newPage(), school);
  await other.openAsParent();
  await other.tap('笔迹管理');
  await other.tap('课堂笔记');
  await expect.poll(() => inkOn(other)).toBeGreaterThan(0);
  // The ink of one line, measured here, is the yardstick for both windows after the clear.
  const oneLine = await inkOn(other);

  await other.press('展开工具', '清除笔迹', '暂不', '确定');
  await other.sees('正在清除');
  await pen.write(sheet, 90);
  // The ink must first grow past one line, which shows that the new line arrived before the clear
  // was over; afterwards it falls back to one.
  await expect.poll(() => inkOn(other)).toBeGreaterThan(oneLine);
  await other.sees('清除成功');
  for (const window of [device, other]) await expect.poll(() => inkOn(window)).toBe(oneLine);
  await expect.poll(() => pen.owners(sheet)).toEqual({ [chen]: pointsPerLine });
});

test('the pen list says once that a pen can’t be connected, and again after a press', async ({
  device,
  school,
  anotherDevice,
}) => {
  // Another device of the same parent takes the pen first, so the one under test can't get it.
  await (await anotherDevice()).openAsParent();
  await handWith(school, penOf.陈晨).connected();
  await device.openAsParent();
  await device.button('我的').click();
  await device.tap('学伴笔');
  const advice = device.text('蓝牙匹配失败', false);
  await expect(advice).toBeVisible();
  await expect(advice).toBeHidden({ timeout: 15_000 });
  const connects = () => device.page.evaluate(() => phone.handedOver('connect').length);
  // The inner count is taken once, before the polling starts. From 3 it would have to reach 5, so
  // the app goes on trying at least twice more while the advice stays away.
  await expect.poll(connects, { timeout: 20_000 }).toBeGreaterThan((await connects()) + 1);
  expect(await advice.count()).toBe(0);
  await device.button('连接设备').click();
  await expect(advice).toBeVisible();
});

test('a page that a child has just bound, and the cover of a notebook, tell whom the teacher marks', async ({
  device,
  school,
}) => {
  const class34 = classOf(34);
  const class35 = classOf(35);
  const teacher = await school.asTeacher();
  await teacher.get('/qbms/maskPageRest/bindClassToMaskPage', { classId: class34, qbId: 'notebook-0001' });
  const fang = handWith(school, penOf.王芳);
  await device.openAsTeacher();
  await fang.connected();

  const parent = await school.asParent('陈建华');
  // The app has to read the owners again after the child's binding; a line written sooner could be
  // judged by the old map.
  const readAgain = device.page.waitForResponse(
    async (reply) => reply.url().endsWith(pageOwners) && (await reply.text()).includes('1191-5'),
  );
  await parent.get('/qbms/maskPageRest/bindStudentToMaskPage', {
    pageId: '1191',
    paperType: 'Paper_A4P',
    classId: class35,
  });
  await readAgain;
  await fang.write(1191);
  await expect.poll(() => fang.owners(1191)).toEqual({ [chen]: pointsPerLine });

  const { classOneStudentNumPages } = await teacher.get<StudentsMaskMap>(pageOwners, { classIds: [class34, class35] });
  // Looks for a page that belongs to `zhang` in class 35. The same entry also tells whose page it
  // is in class 34.
  const [key, owners] = Object.entries(classOneStudentNumPages).find(([, each]) => each[class35] === zhang)!;
  // A key begins with the page, and `parseInt` stops at the first character that is no digit:
  // 1191-5 gives 1191.
  const cover = parseInt(key, 10);
  await fang.write(cover);
  // The page has an owner in both classes, so the app has to ask which is meant. The choice of 35班
  // marks `zhang`, to whom the next line on another page goes too.
  await expect(device.text('请选择当前批改班级')).toBeVisible();
  await device.text('35班').last().click();
  await device.button('确定').click();
  await fang.write(sheet);
  await expect.poll(() => fang.owners(sheet)).toEqual({ [zhang]: pointsPerLine });

  // The number of a student in another class leads there.
  await fang.writeNumber('3401');
  await fang.write(cover);
  // The first line on this page stays with `zhang`. The second goes to its owner in class 34,
  // because 3401 has changed the class.
  await expect.poll(() => fang.owners(cover)).toEqual({ [zhang]: pointsPerLine, [owners[class34]!]: pointsPerLine });
});

const isBusy = { reply: { status: 1, errMsg: '系统繁忙' }, times: 2 };
for (const [how, order] of [
  ['comes late', { path: pageOwners, delay: 8000, times: 9 }],
  ['fails at first', { path: pageOwners, ...isBusy }],
  ['fails at first, as do her classes', { path: '/xqdb/class/queryManagedClasses', ...isBusy }],
] as const)
  test(`what a teacher marks on a child’s page waits until it is known whose that is, which ${how}`, async ({
    device,
    school,
  }) => {
    const parent = await school.asParent('陈建华');
    await parent.get('/qbms/maskPageRest/bindStudentToMaskPage', {
      pageId: '1191',
      paperType: 'Paper_A4P',
      classId: classOf(35),
    });
    // The binding, the disturbed reply and the line are all in place before the app opens, so the
    // line arrives while its owner is still unknown.
    await school.next(order);
    const fang = handWith(school, penOf.王芳);
    await fang.write(1191);
    await device.openAsTeacher();
    // Half a minute outlasts the delay of 8 seconds. Had the line been credited to the teacher
    // meanwhile, her id would be in the map and it couldn't match.
    await expect.poll(() => fang.owners(1191), { timeout: 30_000 }).toEqual({ [chen]: pointsPerLine });
  });
