/*
 * Plays a teacher who creates, equips, corrects and shares classes, and checks both what the
 * screen says and what the school was asked for. A test signs in on the device, goes through
 * openClasses and works by the visible labels; the request bodies kept by the school then show
 * what the app really sent. Replies planned with school.next meet requests made after that line,
 * so its place among the steps decides which loading fails or comes late.
 */
import type { Page } from '@playwright/test';
import { Workbook } from 'exceljs';
import { expect, test, type Device } from '../fixtures';
import { classOf } from '../shared/seeded';

/**
 * Waiting for the heading keeps the next tap from landing on the former screen. The teacher must
 * already be signed in.
 */
const openClasses = async ({ tap, page }: Device) => {
  await tap('班级管理');
  await expect(page.getByRole('heading', { name: '班级管理' })).toBeVisible();
};

/** What the app has written down: in its cache, its log and its address. */
const writtenDown = (page: Page) =>
  page.evaluate(async () => {
    const names = (await indexedDB.databases()).map(({ name }) => name!).filter((name) => name.startsWith('async'));
    // IndexedDB reports by events, so each database gets a promise that its last event settles.
    // Opening without a version takes the database as it is, without an upgrade. Success alone
    // settles the promise; anything else ends in the test's timeout.
    const texts = names.map(
      (name) =>
        new Promise<string>((done) => {
          const opening = indexedDB.open(name);
          opening.onsuccess = () => {
            const reading = opening.result.transaction('texts').objectStore('texts').getAll();
            // Joins the entries into one text. That can be searched as long as they are strings; a
            // plain object would become [object Object].
            reading.onsuccess = () => done(String(reading.result));
          };
        }),
    );
    // The log is handed over as base64. After atob one character stands for one byte, so ASCII
    // such as a user name can be found in it, but Chinese text can't.
    const log = await phone.readFile('/documents/strokes_caches/network_log.txt');
    return (await Promise.all(texts)).join() + atob(log) + location.href;
  });

// The account made on the teacher's device is typed in on another one, so a real sign-in proves
// the copied text.
test('a teacher without classes makes one, adds a student and hands the account over @main', async ({
  device,
  school,
  page,
  anotherDevice,
}) => {
  const { text, button, field, tap } = device;
  await device.openAsTeacher('刘洋', { organ: '第二中学' });
  await openClasses(device);
  await expect(text('您还没有班级，可先创建学习小组')).toBeVisible();

  await tap('创建学习小组');
  // Both fields are still empty here. The year is asked for first, the name once the year is
  // there.
  await button('创建').click();
  await expect(text('请输入学生入学年份')).toBeVisible();
  await field('请输入学生入学年份').fill('abc');
  await expect(field('请输入学生入学年份')).toHaveValue('');
  await field('请输入学生入学年份').fill('2023');
  await device.rest();
  await button('创建').click();
  await expect(text('请输入组名')).toBeVisible();
  await field('最多用5个字表示学习小组名称').fill('一组');
  await device.rest();
  await device.submitAfterRefusal(button('创建'), '/xqdb/class/teacherCreateClass');
  await expect(text('创建成功')).toBeVisible();
  // Just the year and the name were typed; the app adds grade, semester and course. The course's
  // ID is left open, but toEqual still refuses a field that isn't listed.
  const grade = '109';
  const course = expect.any(String);
  const created = { gradeId: grade, semester: 1, seriesName: '2023', name: '一组', courseId: course };
  expect(await school.body('/teacherCreateClass')).toEqual(created);
  for (const detail of ['共0人', '2023级', '邀请进班']) await expect(text(detail)).toBeVisible();

  await tap('一组');
  await expect(text('还没有学生，您可以通过以下两种方式添加学生')).toBeVisible();
  await button('新建学生').click();
  await field('请输入真实姓名').fill('张三');
  // The field caps the number: 150 becomes 99.
  await field('请输入学号').fill('150');
  await expect(field('请输入学号')).toHaveValue('99');
  await field('请输入学号').fill('7');
  await field('请输入手机号').fill('13700000009');
  await device.submitAfterRefusal(button('确定'), '/xqdb/student/addStudent2Class');
  await expect(text('张三 新建成功！')).toBeVisible();
  const added = { classId: expect.any(String), name: '张三', studentNum: '7', mobile: '13700000009' };
  expect(await school.body('/addStudent2Class')).toEqual(added);
  await button('复制').click();
  await expect(text('已复制到剪贴板')).toBeVisible();
  // Each call is listed by its arguments, so this takes the first argument of the latest call.
  const [copied] = (await page.evaluate(() => phone.handedOver('copyText'))).at(-1) as [string];
  // Without the m flag the text must consist of exactly these two lines. On a mismatch exec gives
  // null and the destructuring throws, which fails the test here.
  const [, username, password] = /^账号：(.+)\n密码：(.+)$/.exec(copied)!;
  for (const line of copied.split('\n')) await expect(text(line)).toBeVisible();

  await button('返回').click();
  await expect(text('07 张三')).toBeVisible();
  await button('返回').click();
  await expect(text('共1人')).toBeVisible();
  await expect(button('进入班级')).toBeVisible();
  // The cache is written a moment after its last change.
  await expect.poll(() => writtenDown(page)).toContain(username!);
  // The order matters: the user name's arrival proves that the cache has been written, so the
  // missing password means something. Asked first, this would also pass on an empty cache.
  expect(await writtenDown(page)).not.toContain(password!);

  const student = await anotherDevice();
  await school.givePens();
  await student.open('student');
  await student.tap('立即登录');
  await student.tap('密码登录');
  await student.field('请输入手机号/账号').fill(username!);
  await student.field('请输入登录密码').fill(password!);
  await student.tap('我已阅读并同意');
  await student.button('登录').click();
  await expect(student.text('登录成功')).toBeVisible();
  await expect(student.text('张三').first()).toBeVisible();
});

test('a class gets a group of pens and a notebook, and comes out as a table', async ({ device, school, page }) => {
  const { text, button, tap } = device;
  const id = classOf(35);
  await device.openAsTeacher();
  await openClasses(device);
  await tap('35班');
  await expect(text('未绑定').first()).toBeVisible();
  await button('更多').click();
  await tap('批量绑笔');
  await expect(text('请输入8位组号')).toBeVisible();
  // The eighth digit brings up the question by itself; no button ends the input. The school gets
  // the group without its leading zeros: 00012345 becomes 12345.
  for (const digit of '00012345') await button(digit).click();
  await expect(text('确定给35班批量绑定智能笔？')).toBeVisible();
  await button('确定').click();
  await expect(text('绑定成功')).toBeVisible();
  expect(await school.body('/bindSmartPenToClass')).toEqual({ groupNum: '12345', classId: id });
  await expect(text('11:08')).toBeVisible();

  await button('更多').click();
  await tap('绑定智能本');
  await device.scan('学生智能本');
  await expect(text('确定给35班批量绑定当前智能本？')).toBeVisible();
  await button('确定').click();
  // No message is awaited after this confirmation, so the check is repeated until the request has
  // come.
  await expect.poll(() => school.body('/bindClassToMaskPage')).toEqual({ classId: id, qbId: 'notebook-0001' });

  await button('更多').click();
  await tap('下载表格');
  // The listener has to be there before the tap, or a quick download would be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), tap('分享到微信')]);
  expect(download.suggestedFilename()).toBe('35班.xlsx');
  const workbook = new Workbook();
  await workbook.xlsx.readFile(await download.path());
  // exceljs counts rows and cells from 1 and leaves index 0 empty, hence this slice and the one
  // for each row below. What remains is a heading at 0 and 42 students, so rows[7] is number 07.
  const rows = workbook.worksheets[0]!.getSheetValues().slice(1) as string[][];
  expect(rows).toHaveLength(43);
  // In these rows the address ends in the student's number as hexadecimal: 13 gives 0D.
  expect([rows[0], rows[7], rows[13]].map((row) => row!.slice(1))).toEqual([
    ['姓名', '账号', '智能笔', 'mac地址'],
    ['07陈晨', 'yz00007', '已绑定', '11:07'],
    ['13李四', 'yz00013', '已绑定', '11:0D'],
  ]);
});

test('a student is corrected, and removed by a long press', async ({ device, school }) => {
  const { text, button, field, tap } = device;
  const id = classOf(35);
  await device.openAsTeacher();
  await openClasses(device);
  await tap('35班');
  await button('修改张三').click();
  await field('请输入真实姓名').fill('张三丰');
  await field('请输入学号').fill('123');
  await button('确定').click();
  await expect(text('修改成功')).toBeVisible();
  // Unlike the form for a new student, this one takes three digits and sends them whole. The list
  // then shows the last two, 23.
  expect(await school.body('/updateStudent')).toMatchObject({ classId: id, name: '张三丰', studentNum: '123' });
  await expect(text('23 张三丰')).toBeVisible();

  // Holding the button down for 700 ms turns the click into the long press that asks about
  // removal.
  await text('李四', false).click({ delay: 700 });
  await expect(text('确定要删除学生李四吗？')).toBeVisible();
  await button('确定').click();
  await expect(text('删除成功')).toBeVisible();
  await expect(text('李四', false)).toBeHidden();
  await device.back();
  // The class must be seen first: on a screen not yet drawn, the old count would be absent too.
  await device.sees('35班');
  await expect(text('共42人')).toBeHidden();
});

test('a removed student leaves the table, though the list can’t be read at first', async ({ device, school }) => {
  await device.openAsTeacher();
  await openClasses(device);
  await device.tap('35班');
  await device.text('李四', false).click({ delay: 700 });
  const path = '/qbms/qbRest/queryOneManagerClassStudentV2s';
  // Planned once the list is on show, so that both failures meet the loading after the removal.
  // The name must then go within 20 seconds, without another tap.
  await school.next({ path, reply: { status: 1, errMsg: '系统繁忙' }, times: 2 });
  await device.press('确定');
  await device.sees('系统繁忙');
  await expect(device.text('李四', false)).toBeHidden({ timeout: 20_000 });
});

const courses = '/xqdb/course/queryCourses';

/**
 * Ends with the press on 创建 and awaits no outcome, because that differs from case to case.
 */
async function fillClass({ tap, field, button }: Device) {
  await tap('创建学习小组');
  await field('请输入学生入学年份').fill('2023');
  await field('最多用5个字表示学习小组名称').fill('二组');
  await button('创建').click();
}

for (const { what, order, told } of [
  { what: 'that come late', order: { delay: 1500 }, told: '创建成功' },
  { what: 'that can’t be read', order: { delay: 1500, reply: { status: 1, errMsg: '服务繁忙' } }, told: '服务繁忙' },
  { what: 'that the school lacks', order: { reply: { status: 0, data: [] } }, told: '当前学校未设置课程' },
]) {
  test(`a class waits for courses ${what}`, async ({ device, school }) => {
    await device.openAsTeacher();
    await openClasses(device);
    await school.next({ path: courses, ...order });
    await fillClass(device);
    await expect(device.text(told)).toBeVisible();
    // Without a course the app must stop before it asks for a class, so the failed and the empty
    // answer lead to no request at all.
    expect(await school.asked('/teacherCreateClass')).toHaveLength(told === '创建成功' ? 1 : 0);
  });
}

test.describe('a class is shared', () => {
  test.beforeEach(({ page }) => page.route(/unreachable\.png/, (route) => route.abort()));

  // A case without a picture keeps the school's own answer. With xqteacher the address is handed
  // over even if the picture can't be loaded, along with the message; with qwk a file is handed
  // over, so a failed download leaves nothing to share.
  const cases = [
    {
      nativeType: 'xqteacher',
      picture: 'http://school/code.png',
      handed: 'sendImage',
      given: [expect.stringMatching(/^http:\/\/school\/code\.png/)],
    },
    {
      nativeType: 'xqteacher',
      picture: 'http://school/unreachable.png',
      handed: 'sendImage',
      given: [expect.stringMatching(/^http:\/\/school\/unreachable\.png/)],
      told: '二维码下载失败，请重试',
    },
    { nativeType: 'qwk', handed: 'shareSystemLocalFile', given: [expect.stringMatching(/\.png$/), true] },
    { nativeType: 'qwk', picture: 'http://school/unreachable.png', told: '二维码下载失败，请重试' },
    { nativeType: 'xqteacher', picture: '', told: '班级信息获取错误' },
  ];
  // Playwright wants different titles within a file. The two sendImage cases would share one if
  // the message didn't take precedence.
  for (const { nativeType, picture, handed, given, told } of cases) {
    test(`by ${nativeType}: ${told ?? handed}`, async ({ device, school, page }) => {
      await school.control('build', { package: { nativeType } });
      // Compared with undefined because the empty address is a case of its own, which a check for
      // truth would skip.
      if (picture !== undefined)
        await school.next({ path: '/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl', reply: { status: 0, data: picture } });
      await device.openAsTeacher();
      await openClasses(device);
      await device.tap('35班');
      await device.button('邀请进班').click();
      await expect(device.text('分享给学生家长')).toBeVisible();
      await expect.poll(async () => (await school.asked('queryOwnSimpleQrcodeUrl')).length).toBe(1);
      await device.tap('微信');
      if (told) await expect(device.text(told)).toBeVisible();
      // The choice of ways to share stays open for the empty address alone; visible: false demands
      // that it is gone.
      await expect(device.text('分享给学生家长')).toBeVisible({ visible: picture === '' });
      // A case without an operation still needs one to look up, and then expects no call of it.
      // The value given is the argument list of a single call, hence the extra brackets.
      const operation = handed ?? 'shareSystemLocalFile';
      await expect.poll(() => page.evaluate((name) => phone.handedOver(name), operation)).toEqual(given ? [given] : []);
    });
  }
});
