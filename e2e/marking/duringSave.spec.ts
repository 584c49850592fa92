/*
 * Browser tests of what happens to marks while a save is on its way, and after one is refused.
 * They hold or replace replies at the network, go on working in the app meanwhile, and then check
 * which marks the following save contains. Marks under way must not change, later ones must wait
 * for their own save, and refused ones must be kept until they can be sent.
 */
import type { Page } from '@playwright/test';
import type { QuestionBox } from '@/domain/marking/mark';
import type { StudentWriteDetail } from '@/domain/marking/students';
import { expect, test, type Device } from '../fixtures';
import { hold } from '../shared/hold';
import {
  boxesOf,
  boxesShown,
  openByQuestion,
  openMarking,
  regions,
  save,
  savePath,
  shows,
  tapIn,
  title,
  verdicts,
} from './marking';

const saving = /addAndUpdateUserMarkV2s$/;
const comment = ({ page }: Device) => page.locator('textarea').filter({ visible: true });

async function chooseQuestion(device: Device, number: number) {
  await device.press('切换题目', `题目${number}.`);
}

async function openFirstPage(device: Device) {
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
}

test('what is being saved stays as it is, and other answers are marked meanwhile', async ({ device, school }) => {
  const { page } = device;
  const boxes = await boxesOf(school);
  await openFirstPage(device);
  await device.press('文字');
  await tapIn(device, boxes[4]!);
  await page.keyboard.type('很好');
  await device.press('错误');
  await tapIn(device, boxes[0]!);
  await expect(verdicts(device)).toHaveCount(1);

  const release = await hold(page, saving, 1);
  await device.press('保存批改');
  await save(school);
  // Typing, undoing and clearing are all tried on what is being saved, and none may have an
  // effect: the text stays as sent and the one verdict remains.
  await comment(device).click();
  await page.keyboard.type('，再看一遍');
  await device.press('撤销', '清空');
  await expect(comment(device)).toHaveValue('很好');
  await expect(verdicts(device)).toHaveCount(1);
  await device.press('正确');
  await tapIn(device, boxes[1]!);
  await tapIn(device, boxes[2]!);
  // Undo takes back only the latest tick, on boxes[2]. Two verdicts remain, the one being saved
  // and the tick on boxes[1], so the second save holds boxes[1] alone.
  await device.press('撤销');
  await expect(verdicts(device)).toHaveCount(2);

  release();
  // The save button is not pressed again: the second save follows once the first has ended, and
  // only then does the page change.
  expect(await save(school, 2)).toMatchObject([{ markId: boxes[1]!.id, isCorrect: 0 }]);
  await device.sees('2/3');
});

/**
 * Each entry begins some work on the fifth answer and returns a function that finishes it and
 * tells what the next save must contain. The beginning falls within the first save, the finish
 * after it.
 */
const halfDone = {
  async scored(device: Device, [, , , , fifth]: QuestionBox[]) {
    // The tick tool is still chosen by the test, so this puts a tick and then a cross on one
    // answer. That opens the score panel, which stays open until the finish picks 3.
    await tapIn(device, fifth!, 0.3);
    await device.press('错误');
    await tapIn(device, fifth!, 0.8);
    const panel = device.group('打分框');
    await expect(panel).toBeVisible();
    return async () => {
      await panel.getByText('3').click();
      return { isCorrect: 1, userScore: 3 };
    };
  },
  async typed(device: Device, [, , , , fifth]: QuestionBox[]) {
    await device.press('文字');
    await tapIn(device, fifth!);
    await device.page.keyboard.type('过程');
    return async () => {
      await device.page.keyboard.type('完整');
      return { canvasDatas: [{ content: '过程完整' }] };
    };
  },
};

for (const [way, begin] of Object.entries(halfDone))
  test(`what is still being ${way} when a save ends belongs to the next`, async ({ device, school }) => {
    const boxes = await boxesOf(school);
    await openFirstPage(device);
    await device.press('正确');
    await tapIn(device, boxes[0]!);
    await expect(verdicts(device)).toHaveCount(1);
    const release = await hold(device.page, saving, 1);
    await device.press('保存批改');
    await save(school);
    const finish = await begin(device, boxes);
    release();
    await device.sees('保存成功');
    await device.rest();
    await device.sees('1/3');
    // The end of the first save must neither send the unfinished work by itself nor leave the
    // page; it goes out only with the next press.
    expect(await school.asked(savePath)).toHaveLength(1);
    const expected = await finish();
    await device.press('保存批改');
    expect(await save(school, 2)).toMatchObject([{ markId: boxes[4]!.id, ...expected }]);
    await device.sees('2/3');
  });

/** The school takes no marks on this question. */
const refuseOn = (page: Page, { id }: QuestionBox) =>
  page.route(saving, (route) =>
    route.request().postData()?.includes(id)
      ? route.fulfill({ json: { status: 1, errMsg: '分数应在0到3之间' } })
      : route.fallback(),
  );

test('marks that are refused on another question hold up no others, and are neither lost nor cleared', async ({
  device,
  school,
}) => {
  const { page } = device;
  const box = await openByQuestion(device, school);
  await refuseOn(page, box(5));
  await device.press('正确');
  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  // Changing the question sends the marks of question 5 without a press on save. They are refused,
  // yet question 7 still opens.
  await chooseQuestion(device, 7);
  await device.sees('题目5：分数应在0到3之间');
  await shows(device, school, box(7));
  await device.rest();

  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  await device.press('保存批改');
  // This counts as the school's first save, because the refused ones were answered in the browser
  // and never reached it.
  expect(await save(school)).toMatchObject([{ markId: box(7).id }]);
  await shows(device, school, box(8));
  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  // Clearing and undoing here concern question 8 alone; the refused tick on question 5 must
  // survive them, as is checked after the return.
  await device.press('清空', '撤销');
  await expect(verdicts(device)).toHaveCount(0);

  await title(device).click();
  await device.button(/^02赵子轩/).click();
  await device.sees('题目5：分数应在0到3之间');
  // The refusal comes again on a change of student, and this time the first student stays on show.
  await expect(title(device)).toHaveText('35班 01王雨涵');
  await page.unroute(saving);
  await chooseQuestion(device, 5);
  await shows(device, school, box(5));
  await expect(verdicts(device)).toHaveCount(1);
  await device.rest();
  await device.press('保存批改');
  expect(await save(school, 2)).toMatchObject([{ markId: box(5).id }]);
});

for (const isRefused of [false, true])
  test(`the next student is found once the question’s own list is there, ${isRefused ? 'also after a refusal' : 'however late'}`, async ({
    device,
    school,
  }) => {
    const { page } = device;
    const listPath = /queryOrganOnePageQbWriteDetails$/;
    // On question 5 all are marked.
    await page.route(listPath, async (route) => {
      const response = await route.fetch();
      const reply = (await response.json()) as { data: StudentWriteDetail[] };
      // Only the lists asked for with qbtIds are changed, so that every student counts as marked
      // there.
      if (route.request().postData()?.includes('qbtIds')) reply.data.forEach((student) => (student.checkStatus = 3));
      await route.fulfill({ response, json: reply });
    });
    const box = await openByQuestion(device, school);
    await device.press('批改设置');
    await page.getByRole('switch', { name: '自动按题切换学生' }).click();
    await device.press('确定');
    // The changed reply is meant for question 5 alone, so it is lifted before question 6 asks for
    // its list.
    await page.unroute(listPath);

    if (isRefused) await school.refuse('/qbms/userMarkRest/queryOrganOnePageQbWriteDetails');
    // The list of question 6 is missing at first either way: refused once it is asked for, or held
    // back until the mark has been saved.
    const release = isRefused ? () => {} : await hold(page, listPath, 1);
    await device.press('下一题');
    if (isRefused) await device.sees('服务繁忙');
    await shows(device, school, box(6));
    await device.press('正确');
    await regions(device).click();
    await expect(verdicts(device)).toHaveCount(1);
    await device.press('保存批改');
    await save(school);
    release();
    // By the list of question 5 nobody would be left to mark, so moving to the second student
    // shows that the list of question 6 was used.
    await expect(title(device)).toHaveText('35班 02赵子轩');
  });
