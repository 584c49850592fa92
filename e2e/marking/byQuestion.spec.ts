/*
 * Marks homework question by question, by mouse and with the pen, and checks that the view and the
 * saved records stay on the right student and question. openByQuestion starts at question 5 and
 * gives a lookup from number to box, against which the shown regions and the saved ids are
 * compared. Many tests hold back one network reply with a promise, act in the meantime, and then
 * let it through, which fixes the order of events that would otherwise be left to chance.
 */
import type { QuestionBox } from '@/domain/marking/mark';
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { expect, test } from '../fixtures';
import { handWith } from '../shared/hand';
import { inkOf } from '../shared/ink';
import { homework, penOf, pupil } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import {
  boxesOf,
  boxesShown,
  kinds,
  openByQuestion,
  openMarking,
  regions,
  save,
  shows,
  tapIn,
  title,
  verdicts,
} from './marking';

test('question follows question, each box at its own scale', async ({ device, school }) => {
  const { button, page } = device;
  const box = await openByQuestion(device, school);
  expect((await school.body('queryOrganOnePageQbWriteDetails')).qbtIds).toEqual([box(5).yqId]);
  // Clicks the middle of a region and expects the saved mark's middle within 6 page units of the
  // box's middle. A region drawn at a wrong scale would miss this. The last argument is the number
  // of saves made up to then.
  async function tickMiddle(region: number, { topx, topy, bottomx, bottomy }: QuestionBox, saves: number) {
    await regions(device).nth(region).click();
    await button('保存批改').click();
    const { px = 0, py = 0, width = 0, height = 0 } = (await save(school, saves))[0]!.canvasDatas[0]!;
    expect(Math.abs(px + width / 2 - (topx + bottomx) / 2)).toBeLessThan(6);
    expect(Math.abs(py + height / 2 - (topy + bottomy) / 2)).toBeLessThan(6);
  }
  await button('正确').click();
  await tickMiddle(0, box(5), 1);
  await shows(device, school, box(6));
  // The last step shows two boxes at once, so box 11 is the second region, index 1.
  for (const next of [[box(7)], [box(8)], [box(9)], [box(10), box(11)]]) {
    await device.rest();
    await button('下一题').click();
    await shows(device, school, ...next);
  }

  await tickMiddle(1, box(11), 2);
  // With no question to go on to, the view stays, and the tick just saved must still be there.
  await expect(device.text('最后一题了')).toBeVisible();
  await expect(regions(device).nth(1).getByRole('img', { name: '对号' })).toHaveCount(1);
  await button('文字').click();
  await regions(device)
    .nth(1)
    .click({ position: { x: 60, y: 20 } });
  await page.keyboard.type('很好');
  await device.rest();
  await button('保存批改').click();
  const [record] = await save(school, 3);
  // The later save carries the earlier tick along with the new text, as a record replaces the
  // question's marks as a whole.
  expect(kinds(record!.canvasDatas)).toEqual(['Mark', 'Text']);
  expect(record).toMatchObject({ markId: box(11).id, isCorrect: 0, userScore: 20 });
});

test('a question that isn’t on the paper says so, and another can be chosen', async ({ device, school, page }) => {
  const box = await openByQuestion(device, school);
  await page.setViewportSize({ width: 844, height: 390 });
  // Question 6 gets an empty list of pages, which is how the app learns that it isn't on the
  // paper. The next press must still go on to 7.
  await school.next({ path: '/qbms/bbbRest/queryOneQbtMaskPages', reply: { status: 0, data: { dataList: [] } } });
  await device.press('下一题');
  await device.sees('这道题不在试卷上');
  await device.rest();
  await device.press('原版叠加', '我知道了', '下一题');
  await expect(regions(device)).toHaveCount(1);
  expect((await school.body('queryOneQbtMaskPages')).qbtId).toBe(box(7).yqId);
});

test('several questions are marked together, student after student', async ({ device, school }) => {
  const { button } = device;
  const box = await openByQuestion(device, school);
  await button('切换题目').click();
  await button('多题流水').click();
  // Question 5 is chosen from the start, so 1 to 4 fill the five places and 6 is turned down.
  // Pressing 2, 3 and 4 again below takes them out, leaving 5 and 1.
  for (const number of [1, 2, 3, 4, 6]) await button(`题目${number}.`).click();
  await expect(device.text('为了更好的展示批改效果，当前只支持同时选择5题哦！')).toBeVisible();
  await device.rest();
  for (const number of [2, 3, 4]) await button(`题目${number}.`).click();
  await button('确定').click();
  await shows(device, school, box(5), box(1));

  await button('正确').click();
  await regions(device).first().click();
  await button('保存批改').click();
  await expect(title(device)).toHaveText('35班 02赵子轩');
  // The machine has found his first answer wrong: that is shown, and not saved.
  await expect(verdicts(device, '错号')).toHaveCount(1);
  await device.rest();
  await button('保存批改').click();
  await expect(title(device)).not.toHaveText(/01王雨涵|02赵子轩/);
  // Two saves were pressed but one record went out: the second student had just the machine's
  // verdict.
  expect(await save(school)).toMatchObject([{ markId: box(5).id, userOrStudentId: pupil(1) }]);
});

test('the picture of a stamp waits for the handwriting', async ({ device, school }) => {
  const { page } = device;
  let letThrough = () => {};
  const isStamped = new Promise<void>((go) => (letThrough = go));
  // Keeps the handwriting away until the first stamp has been set. The second stamp is then made
  // with the writing there, as the model for comparison.
  await page.route(/queryComplexStrokeV3s$/, (route) => isStamped.then(() => route.continue()));
  await openByQuestion(device, school);
  const loading = page.getByRole('status', { name: '正在加载笔迹' });
  await expect(loading).toBeVisible();
  await device.button('学霸答案').click();
  for (const x of [100, 200]) {
    // Listens before the click. For the first stamp the upload can't come until letThrough()
    // releases the handwriting; the second call of it does nothing.
    const uploaded = page.waitForResponse(/uploadPicBase64$/);
    await regions(device).click({ position: { x, y: 10 } });
    letThrough();
    await uploaded;
    await expect(loading).toBeHidden();
    await expect.poll(() => inkOf(regions(device).locator('canvas'))).toBeGreaterThan(0);
  }
  await device.button('保存批改').click();
  const stamps = (await save(school))[0]!.canvasDatas;
  const [early, late] = await Promise.all(
    stamps.map(async ({ modelInfo }) => (await fetch(modelInfo!.modelUrl!)).text()),
  );
  expect(early === late, 'the early picture is that of the whole answer').toBe(true);
});

test('the pen names the student and the question', async ({ device, school }) => {
  const box = await openByQuestion(device, school);
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  await device.button('错误').click();
  await regions(device).click();
  // The number is class 35 and student 02. Naming another student also saves the marks of the one
  // on show, as the record for pupil 1 confirms.
  await hand.writeNumber('3502');
  await expect(title(device)).toHaveText('35班 02赵子轩');
  expect(await save(school)).toMatchObject([{ userOrStudentId: pupil(1), markId: box(5).id, isCorrect: 1 }]);

  // Boxes are measured in page pixels and the pen writes in millimetres, so the spot 30 pixels
  // below the top of question 7 is converted.
  const y = (box(7).topy + 30) / pagePixelsPerMillimetre;
  await expect(regions(device)).toHaveCount(1);
  await device.rest();
  await hand.write(1201, y);
  await shows(device, school, box(7));
  // Reads a strip one pixel wide and seven high around the written line, 40 mm from the left on a
  // page 210 mm wide. An untouched canvas is all zeros there.
  const hasInk = (canvas: HTMLCanvasElement, line: number) => {
    const unit = canvas.width / 210;
    const { data } = canvas.getContext('2d')!.getImageData(40 * unit, line * unit - 3, 1, 7);
    return data.some((value) => value > 0);
  };
  await expect.poll(() => regions(device).locator('canvas').evaluate(hasInk, y)).toBe(true);

  // Spliced, her writing on another sheet goes on below the question, which grows with it.
  const height = async () => (await regions(device).boundingBox())!.height;
  const before = await height();
  await device.button('原版叠加').click();
  await device.button('我知道了').click();
  await hand.write(1202, 5);
  await expect.poll(height).toBeGreaterThan(before + 20);
});

test('a question chosen during a save stays on show, with the same student', async ({ device, school }) => {
  const { button, page } = device;
  const box = await openByQuestion(device, school);
  // Holds back one save, chooses another question meanwhile, and lets the save finish late. The
  // route works a single time, so later saves pass unhindered.
  async function chooseDuringSave(number: number, saves: number) {
    let letThrough = () => {};
    const isLate = new Promise<void>((go) => (letThrough = go));
    await page.route(/addAndUpdateUserMarkV2s$/, (route) => isLate.then(() => route.continue()), { times: 1 });
    await regions(device).click();
    await button('保存批改').click();
    await button('切换题目').click();
    await button(`题目${number}.`).click();
    await shows(device, school, box(number));
    letThrough();
    await save(school, saves);
    await device.sees('保存成功');
    await device.rest();
  }
  await button('正确').click();
  await chooseDuringSave(9, 1);
  // Going back from 9 must lead to 8. Had the late save moved the view on, this step would land
  // elsewhere.
  await button('上一题').click();
  await shows(device, school, box(8));

  await button('批改设置').click();
  await page.getByRole('switch', { name: '自动按题切换学生' }).click();
  await button('确定').click();
  await chooseDuringSave(6, 2);
  // With the switch on, a save would go on to the next student. Since a question was chosen during
  // the save, the student must stay.
  await expect(title(device)).toHaveText('35班 01王雨涵');
});

test('writing from an earlier marking chooses no question', async ({ device, school }) => {
  const box = await openByQuestion(device, school);
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  await hand.writeNumber('3502');
  await expect(title(device)).toHaveText('35班 02赵子轩');
  await hand.write(1201, (box(7).topy + 30) / pagePixelsPerMillimetre);
  await shows(device, school, box(7));

  await device.back();
  await chooseFromMenu(device, homework, '批改点评');
  await device.tap('按题');
  await shows(device, school, box(5));
  await device.rest();
  await title(device).click();
  await device.button(/^02/).click();
  await expect(title(device)).toHaveText('35班 02赵子轩');
  await device.rest();
  await device.button('下一题').click();
  // Question 6 follows 5. Had the earlier stroke on question 7 been taken up again with student
  // 02, the view would have jumped there.
  await shows(device, school, box(6));
});

test('a student whom the pen names before the students are there is marked first', async ({ device, school }) => {
  const { page } = device;
  let letThrough = () => {};
  const isLate = new Promise<void>((go) => (letThrough = go));
  await page.route(/queryOrganOnePageQbWriteDetails$/, (route) => isLate.then(() => route.continue()));
  await device.openAsTeacher();
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  await device.tap('作业管理');
  await device.press('35班', '作业');
  await chooseFromMenu(device, homework, '批改点评');
  // Waiting for this request makes sure that the marking is open but has no students yet when the
  // pen writes the number.
  const asked = page.waitForRequest(/queryOrganOnePageQbWriteDetails$/);
  await device.tap('按题');
  await asked;
  const isRead = page.waitForResponse(/getPicTextKD$/);
  await hand.writeNumber('3502');
  // The number has been read by now, so it must be remembered until the list of students arrives.
  await isRead;
  await device.rest();
  letThrough();
  await expect(title(device)).toHaveText('35班 02赵子轩');
});

test('marks are saved when the teacher chooses another question, and when she leaves', async ({ device, school }) => {
  const { button, page } = device;
  const box = await openByQuestion(device, school);
  await button('正确').click();
  await regions(device).click();
  await button('切换题目').click();
  await button('题目7.').click();
  await shows(device, school, box(7));
  expect(await save(school)).toMatchObject([{ markId: box(5).id, userOrStudentId: pupil(1), isCorrect: 0 }]);
  await device.rest();
  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  await page.goBack();
  // Going back triggers the second save by itself, without a press on the save button.
  expect(await save(school, 2)).toMatchObject([{ markId: box(7).id }]);
  await expect(title(device)).toHaveCount(0);
});

// Runs the same test for both ways of marking, which differ in how a mark is set: by page the tap
// needs a box to aim at.
for (const way of ['按页', '按题'] as const)
  test(`without a network the marking "${way}" can be left`, async ({ device, school, page }) => {
    await device.openAsTeacher();
    await openMarking(device, way);
    // Cuts off the saving call alone. The mark can't be stored, so leaving must ask first and then
    // let the teacher go.
    await page.route(/addAndUpdateUserMarkV2s$/, (route) => route.abort());
    await device.press('正确');
    if (way === '按题') await regions(device).click();
    else {
      await boxesShown(device);
      await tapIn(device, (await boxesOf(school))[0]!);
    }
    await expect(verdicts(device)).toHaveCount(1);
    await device.press('返回');
    await device.sees('批改还未保存，确定要离开吗？');
    await device.press('确定');
    await expect(title(device)).toHaveCount(0);
  });
