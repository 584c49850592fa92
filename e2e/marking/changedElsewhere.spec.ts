/*
 * Browser tests of marking papers while the server's data changes underneath: full scores are
 * corrected, or another device writes a comment on the same answer. The tests make these changes
 * with direct requests through the school fixture, then look at the screen or at the app's next
 * save to see whether they were taken in. Several cut off the news with loseNews and move a fake
 * clock, and both are set up before the app is opened.
 */
import type { Page } from '@playwright/test';
import type { QuestionBox } from '@/domain/marking/mark';
import { expect, test, type Device, type School } from '../fixtures';
import { hold } from '../shared/hold';
import { loseNews } from '../shared/loseNews';
import { pupil } from '../shared/seeded';
import {
  boxesOf,
  boxesShown,
  kinds,
  openByQuestion,
  openMarking,
  regions,
  save,
  savePath,
  shows,
  tapIn,
  verdicts,
} from './marking';

const questionsPath = '/qbms/appQbRest/queryAppQbts';
const boxesPath = /queryOneStudentQbMarks$/;

async function openFirstPage(device: Device) {
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
}

for (const way of ['is told of', 'could not read at once', 'is not told of'] as const)
  test(`marks count by the full scores of now, also by some that the app ${way}`, async ({ device, school }) => {
    const { page } = device;
    // Takes the boxes at indexes 4 and 5: the full score of the first goes up to 8 below, that of
    // the second down to 3.
    const [raised, lowered] = (await boxesOf(school)).slice(4, 6);
    await page.clock.install();
    if (way === 'is not told of') await loseNews(page);
    await openFirstPage(device);
    await device.press('批改设置');
    for (const occasion of ['半对时弹出', '对号时弹出']) await page.getByRole('checkbox', { name: occasion }).click();
    await device.press('确定');
    // The scores are given before the correction: a tick with 5 and a half tick with 4. Afterwards
    // the tick must be saved as 8, since it follows the full score, and the half tick as 3, since
    // 4 would exceed it, while it stays half right.
    for (const [tool, box, score] of [
      ['正确', raised, '5'],
      ['半对', lowered, '4'],
    ] as const) {
      await device.press(tool);
      await tapIn(device, box!);
      await device.group('打分框').getByText(score, { exact: true }).click();
      await device.sees(`+${score}`);
    }

    if (way === 'could not read at once') await school.refuse(questionsPath);
    // The wait starts before the change that causes the reading, as a response that came earlier
    // would be missed.
    const readAgain = page.waitForResponse(/queryAppQbts$/);
    await school.ask('/qbms/qbtNeatenRest/updateAppQbts', [
      { id: raised!.yqId, score: 8 },
      { id: lowered!.yqId, score: 3 },
    ]);
    if (way === 'is not told of') await page.clock.fastForward('01:00');
    await readAgain;
    await device.press('保存批改');
    expect(await save(school)).toMatchObject([
      { markId: raised!.id, isCorrect: 0, userScore: 8, canvasDatas: [{ score: 8 }, { className: 'Score', score: 8 }] },
      {
        markId: lowered!.id,
        isCorrect: 1,
        userScore: 3,
        canvasDatas: [{ score: 3 }, { className: 'Score', score: 3 }],
      },
    ]);
    await device.sees('保存成功');
  });

/** On the first student's answer. */
async function commentElsewhere(
  school: School,
  { id: markId, yqId, topx: px, topy: py, pageId, paperType }: QuestionBox,
) {
  const comment = { className: 'Text', id: markId, yqId, px, py, content: '很好' };
  const record = { userOrStudentId: pupil(1), userType: 4, markId, pageId, paperType, isCorrect: 9, userScore: 0 };
  // This goes to the same path as the app's own saves, which is why the tests below look at save 2
  // for what the app sent.
  await school.ask(savePath, [{ ...record, canvasDatas: [comment] }]);
}

test('a save keeps the comment of another device, though no news of it came', async ({ device, school }) => {
  const { page } = device;
  const [box] = await boxesOf(school);
  await page.clock.install();
  await loseNews(page);
  await openFirstPage(device);
  await device.press('正确');
  await tapIn(device, box!);
  await expect(verdicts(device)).toHaveCount(1);
  await commentElsewhere(school, box!);
  await page.clock.fastForward('00:20');
  await device.press('保存批改');
  // The saved answer must hold both: the Text from the other device, then the Mark made here,
  // though the app was never told of the Text.
  expect(kinds((await save(school, 2))[0]!.canvasDatas)).toEqual(['Text', 'Mark']);
});

test('what another device writes right after a save is seen, too', async ({ device, school }) => {
  const [box] = await boxesOf(school);
  await openFirstPage(device);
  await device.press('正确');
  await tapIn(device, box!);
  await device.press('保存批改');
  await device.sees('2/3');
  await device.press('上一页');
  await device.sees('1/3');
  // The first page is already open again at this point, and nothing more is pressed, so the
  // comment has to appear by itself.
  await commentElsewhere(school, box!);
  await device.sees('很好');
});

/** A minute in which nobody touches the screen. */
async function rest(page: Page) {
  // Six steps of ten seconds instead of one jump, because fastForward fires a due timer at most
  // once. The 200 ms of real time let requests go out between the steps.
  for (let step = 0; step < 6; step++) {
    await page.clock.fastForward('00:10');
    await page.waitForTimeout(200);
  }
}

test('a marking that nobody touches asks for nothing, and its next mark for what a save builds on', async ({
  device,
  school,
}) => {
  const { page } = device;
  const [box] = await boxesOf(school);
  await page.clock.install();
  await loseNews(page);
  await openFirstPage(device);
  const asked = async () =>
    (await school.asked()).map(({ path }) => path).filter((path) => !path.includes('/wsMessage/'));
  // The first minute lets the requests from opening the page run out; the second must then add
  // none to the list.
  await rest(page);
  const before = await asked();
  await rest(page);
  expect(await asked()).toEqual(before);

  await commentElsewhere(school, box!);
  const renewed = page.waitForResponse(boxesPath);
  await device.press('正确');
  await tapIn(device, box!);
  await renewed;
  await expect(verdicts(device)).toHaveCount(1);
  // The renewed boxes came with the mark. Further requests for them are held from here on, so a
  // save that waited for one would not get out before the release.
  const release = await hold(page, boxesPath);
  await device.press('保存批改');
  expect(kinds((await save(school, 2))[0]!.canvasDatas)).toEqual(['Text', 'Mark']);
  release();
});

test('marks that wait for their save are saved at once, however long the screen was left alone', async ({
  device,
  page,
  school,
}) => {
  const [box] = await boxesOf(school);
  await page.clock.install();
  await openFirstPage(device);
  await device.press('正确');
  await tapIn(device, box!);
  await expect(verdicts(device)).toHaveCount(1);
  await rest(page);
  const release = await hold(page, boxesPath);
  await device.press('保存批改');
  await save(school);
  release();
});

test('a question that is corrected while it is marked stays on show', async ({ device, school }) => {
  const box = await openByQuestion(device, school);
  await device.press('下一题');
  await shows(device, school, box(6));
  const readAgain = device.page.waitForResponse(/queryAppQbts$/);
  await school.ask('/qbms/qbtNeatenRest/updateAppQbts', [{ id: box(6).yqId, score: 8 }]);
  await readAgain;
  // The question is not opened again after the correction, so the tick lands only if it is still
  // on show, and it must count the new 8.
  await device.press('正确');
  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  await device.press('保存批改');
  expect(await save(school)).toMatchObject([{ markId: box(6).id, userScore: 8 }]);
});
