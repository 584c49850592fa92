/*
 * Marks homework page by page and checks the records that reach the school, along with what the
 * teacher and the student's family then see. The boxes come from the school's own data, and taps
 * are aimed by them, so the tests know which question a mark must be filed under. Moving to
 * another page, leaving and the save button all lead to a save, whose records are read back and
 * compared. Several tests interfere in between, with a refused save, a late upload or changes from
 * another device.
 */
import type { QuestionBox } from '@/domain/marking/mark';
import { workId } from '../../school/seed/works/workId';
import { TestDevice } from '../../school/testDevice';
import { expect, test, type Device } from '../fixtures';
import { homework, pupil } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { boxesOf, boxesShown, kinds, openMarking, pointIn, save, savePath, tapIn, title, verdicts } from './marking';

/**
 * Waits for the boxes as well as the page number, since a tap made before they are there would hit
 * no question.
 */
async function openFirstPage(device: Device) {
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await expect(device.text('1/3')).toBeVisible();
}

test('a page is marked and saved, and the family sees the marks @main', async ({ device, school, anotherDevice }) => {
  const { page, button, text } = device;
  const [first, , , , fifth] = (await boxesOf(school)) as [QuestionBox, ...QuestionBox[]];
  await openFirstPage(device);
  await button('正确').click();
  await tapIn(device, first);
  // Keeps the box's sides but moves it up to where there is no question. The tap must add nothing,
  // so the count stays at one.
  await tapIn(device, { ...first, topy: 100, bottomy: 200 });
  await expect(verdicts(device)).toHaveCount(1);
  await tapIn(device, fifth!, 0.3);
  await button('错误').click();
  // A right and a wrong mark on the same question make it partly right, which is what brings up
  // the panel for its score.
  await tapIn(device, fifth!, 0.8);

  const panel = page.getByRole('group', { name: '打分框' });
  await expect(panel.getByText('4')).toHaveCSS('color', 'rgb(255, 255, 255)');
  await expect(panel.getByText('5')).toHaveCSS('color', 'rgb(151, 151, 151)');
  // The question carries 5 points, and a partly right answer must score between the ends. An empty
  // field counts as 0 and is refused like it, 5 is refused as full marks, and '1.2.' is no number.
  for (const [typed, fault] of [
    ['', '该题不能为0分'],
    ['5', '该题不能为满分'],
    ['1.2.', '请输入正确的分数'],
  ] as const) {
    await device.field('请输入').fill(typed);
    // A click beside the panel makes the app check what was typed.
    await page.mouse.click(200, 150);
    await expect(text(fault)).toBeVisible();
    await device.rest();
  }
  await panel.getByText('3').click();
  await expect(text('+3')).toBeVisible();
  await expect(button('错误')).toHaveAttribute('aria-pressed', 'false');
  // Packs each mark's position into one number, so that two drawings compare as plain lists: x 120
  // and y 340 give 340120. The sort compares as text, which does no harm as both lists are sorted
  // alike.
  const places = () =>
    verdicts(device).evaluateAll((all) =>
      all
        .map((mark) => Math.round(mark.getBoundingClientRect().x + 1000 * Math.round(mark.getBoundingClientRect().y)))
        .sort(),
    );
  const drawn = await places();

  await button('保存批改').click();
  const records = await save(school);
  const common = { userOrStudentId: pupil(1), userType: 4, pageId: 1201, paperType: 'Paper_A4P' };
  const scored = { className: 'Mark', score: 3, isCorrect: 1 };
  // In these records isCorrect 0 stands for right and 1 for not fully right. The plain tick keeps
  // score -1, while both marks on the fifth question take over the chosen 3.
  expect(records).toMatchObject([
    {
      ...common,
      markId: first.id,
      isCorrect: 0,
      userScore: 4,
      canvasDatas: [{ className: 'Mark', color: 'red', score: -1 }],
    },
    { ...common, markId: fifth!.id, isCorrect: 1, userScore: 3, canvasDatas: [scored, scored, { className: 'Score' }] },
  ]);
  const [tick] = records[0]!.canvasDatas;
  // Sizes are saved in page units, not screen pixels: 31 pixels on a screen 390 wide become about
  // 197 on a page 2480 wide.
  expect(tick!.width).toBeCloseTo((31 * 2480) / 390);
  // px counts from the edge of the page and x from the edge of the box, so they differ by the
  // box's left side.
  expect(tick!.px! - tick!.x!).toBeCloseTo(first.topx);
  await expect(text('保存成功')).toBeVisible();
  await expect(text('2/3')).toBeVisible();
  await button('上一页').click();
  // The saved marks are no longer open to undoing, so they must stand exactly where they were
  // drawn.
  await button('撤销').click();
  await expect.poll(places).toEqual(drawn);

  await school.givePens();
  const family = await anotherDevice();
  await family.open('student');
  await family.tap('立即登录');
  await family.tap('密码登录');
  await family.page.getByPlaceholder(/账号/).filter({ visible: true }).fill('yz00001');
  await family.field('请输入登录密码').fill('abc123');
  await family.tap('我已阅读并同意');
  // The wait starts together with the click, so the request can't slip by. Its header supplies the
  // student's token for the refusal check at the end.
  const [login] = await Promise.all([family.page.waitForRequest(/checkWsToken$/), family.button('登录').click()]);
  // Her account has no mobile number, and she is asked for one.
  await family.button('取消').click();
  await expect(family.group(homework)).toContainText('批改中');
  await chooseFromMenu(family, homework, '整页笔迹');
  // One mark on the first question and two on the fifth.
  await expect(verdicts(family)).toHaveCount(3);
  await expect(family.text('+3')).toBeVisible();

  const colleague = await school.login({ realm: 'teacher', user: '刘洋', organ: '第一中学' });
  // Posts the very records that the teacher saved. With the student's token or that of a teacher
  // from elsewhere, the school must answer 200403.
  for (const token of [login.headers().authorization, colleague.token])
    expect((await Object.assign(new TestDevice(school), { token }).post(savePath, records)).errCode).toBe(200403);
});

test('a failed save keeps page and marks, and the rest of a page is ticked as the machine has it', async ({
  device,
  school,
}) => {
  const { button, text } = device;
  const boxes = await boxesOf(school);
  await openFirstPage(device);
  await title(device).click();
  await button(/^02赵子轩/).click();
  await expect(title(device)).toHaveText('35班 02赵子轩');
  await button('半对').click();
  await boxesShown(device);
  await tapIn(device, boxes[4]!);
  await expect(verdicts(device)).toHaveCount(1);

  await school.next({ path: savePath, reply: { status: 1, errCode: 200400, errMsg: '服务器繁忙' } });
  // Turning the page saves first. As that save is refused, the page number and the mark must both
  // stay.
  await button('下一页').click();
  await expect(text('服务器繁忙')).toBeVisible();
  await expect(text('1/3')).toBeVisible();
  await expect(verdicts(device)).toHaveCount(1);

  await button('当前页其他全对').click();
  const results = (await save(school, 2)).map(({ isCorrect, userScore }) => [isCorrect, userScore].join(' '));
  // The question marked by hand comes first, with half of its 5 points. Of the six filled in by
  // the button, the one the machine found wrong gets 0 and the others full marks.
  expect(results).toEqual(['1 2.5', '1 0', '0 4', '0 4', '0 4', '0 5', '0 5']);
  await expect(text('2/3')).toBeVisible();
});

test('what a student hands in while his page is open is not ticked as right', async ({ device, school }) => {
  const { page, button } = device;
  await openFirstPage(device);
  // This student has handed in nothing yet and isn't listed until all students are shown.
  await button('批改设置').click();
  await page.getByRole('switch', { name: '显示全部学生' }).click();
  await button('确定').click();
  await expect(button('确定')).toBeHidden();
  await title(device).click();
  await device.tap('未提交');
  await button(/^07陈/).click();
  await expect(title(device)).toHaveText(/^35班 07陈/);
  await boxesShown(device);

  const [first] = (await boxesOf(school, pupil(7))) as [QuestionBox];
  const child = await school.asParent();
  const work = { questionRegroupId: workId(homework), qbtRedisKeyType: 2 };
  const chosen = { questionBankTopicId: first.yqId, selectAnswer: 'B' };
  await child.get('/qbms/qbRest/addOwnQbtToRedis', { ...work, qbtRedisDomains: [chosen] });
  // Listens before the work is handed in, because that makes the page read the marks again.
  // Ticking before the answer is there would count the wrong choice as right.
  const readAgain = page.waitForResponse(/queryOneStudentQbMarks$/);
  await child.get('/qbms/qbRest/addOwnQbtRedisToDb', work);
  await readAgain;
  await button('当前页其他全对').click();
  expect((await save(school)).map(({ isCorrect }) => isCorrect)).toEqual([1, 0, 0, 0, 0, 0, 0]);
});

test('where nobody has handed in, also the first student can be opened', async ({ device }) => {
  const { page, text, button } = device;
  await device.openAsTeacher();
  await device.tap('作业管理');
  await device.button('作业').click();
  await chooseFromMenu(device, '勾股定理及其应用', '批改点评');
  await device.tap('按页');
  await expect(text('暂无待批改学生')).toBeVisible();
  await button('批改设置').click();
  await page.getByRole('switch', { name: '显示全部学生' }).click();
  await button('确定').click();
  await expect(button('确定')).toBeHidden();
  await text(/^24班 01/).click();
  await device.tap('未提交');
  await button(/^01/).click();
  await boxesShown(device);
});

test('with the automatic switch, one student after the other is marked on the same page', async ({
  device,
  school,
}) => {
  const [first] = (await boxesOf(school)) as [QuestionBox];
  await openFirstPage(device);
  await device.press('批改设置');
  await device.page.getByRole('switch', { name: '自动按页切换学生' }).click();
  await device.press('确定', '正确');
  // After 02 comes 04, as number 03 isn't among those to be marked. The page number must stay at
  // 1/3 while the students change.
  for (const next of ['02赵子轩', '04梁浩然', '05邓梓萱']) {
    await boxesShown(device);
    await tapIn(device, first);
    await device.press('保存批改');
    await expect(title(device)).toHaveText(`35班 ${next}`);
    await expect(device.text('1/3')).toBeVisible();
    await device.rest();
  }
});

test('a save keeps what another device has saved, also when that could not be read at once', async ({
  device,
  school,
}) => {
  const [first] = (await boxesOf(school)) as [QuestionBox];
  await openFirstPage(device);
  await device.button('正确').click();
  await tapIn(device, first);
  await expect(verdicts(device)).toHaveCount(1);

  // Just after a renewal: the next would take the refusal, and tell nobody.
  await device.page.waitForResponse(/queryOneStudentQbMarks$/);
  await school.refuse('/qbms/bbbRest/queryOneStudentQbMarks');
  const { id: markId, yqId, topx: px, topy: py, pageId, paperType } = first;
  const comment = { className: 'Text', id: markId, yqId, px, py, content: '很好' };
  const record = { userOrStudentId: pupil(1), userType: 4, markId, pageId, paperType, isCorrect: 9, userScore: 0 };
  // Stands for the other device: it files a comment on the same question while the page has an
  // unsaved tick. The page's attempt to read it is refused, hence 服务繁忙.
  await school.ask(savePath, [{ ...record, canvasDatas: [comment] }]);
  await expect(device.text('服务繁忙')).toBeVisible();
  await device.button('保存批改').click();
  // The save must merge the comment with the tick. Sending the tick alone would wipe out what the
  // other device had saved.
  expect(kinds((await save(school, 2))[0]!.canvasDatas)).toEqual(['Text', 'Mark']);
});

test('on a phone held sideways, no arrow covers the save button', async ({ device }) => {
  await openFirstPage(device);
  await device.page.setViewportSize({ width: 844, height: 390 });
  await device.button('保存批改').click();
  await expect(device.text('2/3')).toBeVisible();
});

test('every tool draws with the mouse, and a stamp files a picture of its box', async ({ device, school }) => {
  const { page, button } = device;
  const box = (await boxesOf(school))[7]!;
  await openFirstPage(device);
  await button('下一页').click();
  await expect(device.text('2/3')).toBeVisible();
  // Each tool starts 0.15 of the box's width further right: the first goes from 0.2 to 0.35, the
  // last from 0.65 to 0.8.
  for (const [place, tool] of ['直线', '椭圆', '画笔', '矩形'].entries()) {
    await button(tool).click();
    await device.drag(
      await pointIn(device, box, 0.2 + place * 0.15, 0.3),
      await pointIn(device, box, 0.35 + place * 0.15, 0.5),
    );
  }
  await button('文字').click();
  await page.mouse.click(...(await pointIn(device, box, 0.9, 0.8)));
  await page.keyboard.type('<b>过程要写完整</b>');
  await button('学霸答案').click();
  let letThrough = () => {};
  const hasWaited = new Promise<void>((go) => (letThrough = go));
  // Holds back the stamp's picture, so that the teacher leaves while it is still on its way. No
  // save may go out until letThrough() is called.
  await page.route(/uploadPicBase64$/, (route) => hasWaited.then(() => route.continue()));
  await page.mouse.click(...(await pointIn(device, box, 0.5, 0.8)));
  await button('返回').click();
  await expect(device.text('正在处理')).toBeVisible();
  expect(await school.asked(savePath)).toEqual([]);
  letThrough();

  const [record] = await save(school);
  expect(kinds(record!.canvasDatas)).toEqual(['MarkLine', 'MarkEllipse', 'Brush', 'Rect', 'Text', 'Mark4Rect']);
  expect(record).toMatchObject({ isCorrect: 0, userScore: 15, pageId: 1202 });
  // The tags were typed as text and must come back as text, neither dropped nor taken for
  // formatting.
  expect(record!.canvasDatas[4]!.content).toBe('<b>过程要写完整</b>');
  const flag = await school.body('updateStudentFlawSweeperModel');
  expect(flag).toMatchObject({ isModel: 1, questionBankTopicId: box.yqId, sfsId: expect.any(String) });
  const picture = Buffer.from(await (await fetch(String(flag.modelUrl))).arrayBuffer());
  // A PNG stores its width at byte 16 and its height at byte 20, both big-endian. Their ratio must
  // be that of the box, whatever the picture's resolution.
  const proportions = picture.readUInt32BE(16) / picture.readUInt32BE(20);
  expect(proportions).toBeCloseTo((box.bottomx - box.topx) / (box.bottomy - box.topy), 1);
  await expect(device.group(homework)).toBeVisible();
});
