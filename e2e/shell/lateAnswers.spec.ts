/*
 * Lets replies arrive after the user has moved on to something else, and checks that they do not
 * disturb what is on show. `hold` keeps a reply back and gives a function that lets it go; the
 * tests do something else in between and look at the screen again afterwards. The first tests run
 * from the `openings` table, where `workOf` finishes the sheet's task to learn which work it was
 * really for. The other two deal with a laying in progress and with two new students.
 */
import { workId } from '../../school/seed/works/workId';
import { expect, test, type Device, type School } from '../fixtures';
import { handedOver } from '../shared/files';
import { hold } from '../shared/hold';
import { exam, homework, unpublished } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

test.beforeEach(({ school }) => school.givePens());

interface Opening {
  entry: string;
  /** The work that it is first asked for. */
  first?: string;
  /** What it waits for. */
  path: RegExp;
  /**
   * A text by which the sheet is known to be open. It is the same for both works, so only `workOf`
   * can tell whose sheet it is.
   */
  sheet: string;
  /** Goes on in the sheet, and gives the work that it was for. */
  workOf: (device: Device, school: School) => Promise<unknown>;
}

const openings: Opening[] = [
  {
    entry: '分享打印',
    first: '中心对称专题练习',
    path: /exportQuestionRegroupToWord$/,
    sheet: '打印',
    async workOf(device) {
      const { name } = await handedOver(device, () => device.tap('微信'));
      // The file is named after the work up to the first underscore, and that name gives the id.
      return workId(name.split('_')[0]!);
    },
  },
  {
    entry: '批改点评',
    path: /queryOwnOneQbrClassDetails$/,
    sheet: '按题',
    async workOf(device, school) {
      await device.press('按题');
      return (await school.body('/queryAppQbts')).qbId;
    },
  },
  {
    entry: '自助铺码',
    path: /queryQuestionRegroups$/,
    sheet: '铺码设置',
    async workOf(device, school) {
      await device.press('确定');
      return (await school.body('/appQbrToMask')).id;
    },
  },
];

for (const { entry, first = exam, path, sheet, workOf } of openings)
  test(`"${entry}" of one work gives way to that of another, asked for since`, async ({ device, page, school }) => {
    await device.openAsTeacher();
    // Only the first request is held. The one for the second work has to be answered, or its sheet
    // could not be seen before the release.
    const release = await hold(page, path, 1);
    // The wait starts together with the press, so the request cannot slip by unnoticed, and the
    // second work is asked for only when the first request is under way.
    await Promise.all([page.waitForRequest(path), chooseFromMenu(device, first, entry)]);
    await device.rest();
    await chooseFromMenu(device, homework, entry);
    await device.sees(sheet);
    await Promise.all([page.waitForResponse(path), release()]);
    // The sheets would fade into each other.
    await device.rest();
    await device.sees(sheet);
    expect(await workOf(device, school)).toContain(workId(homework));
  });

test('settings for a class stay on show when the copies of another work begin', async ({ device, page, school }) => {
  await device.openAsTeacher();
  // The laying stops part-way, at the 33% seen below, so the teacher can leave while it is
  // unfinished. The empty settings further down let it go on.
  await school.control('laying', { stepMs: 0, holdAt: 3 });
  await chooseFromMenu(device, unpublished, '自助铺码');
  await device.tap('按班铺码');
  await device.press('确定');
  await expect(device.text('33%').first()).toBeVisible();
  const release = await hold(page, /extendQbToClassMask$/);
  await device.back();
  await school.control('laying', {});
  // Waits until the school has received the request for the copies; its reply is still held while
  // the other work's settings are opened.
  await school.body('/extendQbToClassMask');
  await device.pressOn(homework, '发布班级');
  await device.sees('发布设置');
  await Promise.all([page.waitForResponse(/extendQbToClassMask$/), release()]);
  await device.rest();
  await device.sees('发布设置');
});

test('the first passwords of two students come one by one, and none in the middle of a form', async ({
  device,
  page,
  school,
}) => {
  await page.clock.install();
  await device.openAsTeacher();
  await device.tap('班级管理');
  await device.tap('35班');
  async function add(name: string, studentNum: string) {
    await device.press('新建学生');
    await device.field('请输入真实姓名').fill(name);
    await device.field('请输入学号').fill(studentNum);
    // Nine fixed digits and the two of the student number make the eleven of a mobile number.
    await device.field('请输入手机号').fill(`137000000${studentNum}`);
  }
  const release = await hold(page, /addStudent2Class$/, 1);
  await add('周晓', '51');
  await device.press('确定');
  await school.body('/addStudent2Class');
  // With the page's clock installed, 46 seconds pass at once while the first request still hangs;
  // then its form is closed.
  await page.clock.runFor(46_000);
  await device.press('关闭');
  await add('吴越', '52');
  release();
  // Attached but not yet visible is enough here: the second student's form is still open and must
  // not be covered. The message comes into view after the second one is closed.
  await expect(page.getByText('周晓 新建成功！')).toBeAttached();
  await device.press('确定');
  await device.sees('吴越 新建成功！');
  await device.back();
  await device.sees('周晓 新建成功！');
});
