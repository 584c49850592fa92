/*
 * Measures how the marking screen behaves when the school is slow: first with a delay on its
 * replies and limits on the time after a save, then with the reads of the boxes held back while
 * another save has to get through.
 */
import { expect, test } from '../fixtures';
import { hold } from '../shared/hold';
import { boxesOf, boxesShown, openByQuestion, openMarking, regions, save, tapIn, title, verdicts } from './marking';

const boxesPath = /queryOneStudentQbMarks$/;

test('a save leads to the next student after one reply, however long the first was on show, and to his writing after two more', async ({
  device,
  page,
  school,
}) => {
  const replyTime = 3000;
  await openByQuestion(device, school);
  await device.press('批改设置');
  await page.getByRole('switch', { name: '自动按题切换学生' }).click();
  await device.press('确定', '正确');
  // Set after the screen and its settings are ready, so that the delay weighs on the marking
  // alone.
  await school.next({ path: '*', delay: replyTime, times: 1000 });
  await regions(device).click();
  await expect(verdicts(device)).toHaveCount(1);
  await page.waitForTimeout(6000);
  await device.press('保存批改');
  const pressed = Date.now();
  await expect(title(device)).toHaveText('35班 02赵子轩');
  // One reply takes 3000 ms and the limit is 4500, so two replies in a row, at 6000, would break
  // it. The limit below is 10,500, which leaves room for three but not for four.
  expect(Date.now() - pressed).toBeLessThan(1.5 * replyTime);
  await page.waitForResponse(/queryComplexStrokeV3s/);
  expect(Date.now() - pressed).toBeLessThan(3.5 * replyTime);
});

test('a save waits for no read of what the last one has left', async ({ device, page, school }) => {
  const boxes = await boxesOf(school);
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await device.press('正确');
  await tapIn(device, boxes[0]!);
  await expect(verdicts(device)).toHaveCount(1);
  await device.press('保存批改');
  await device.sees('2/3');

  const release = await hold(page, boxesPath);
  await page.waitForRequest(boxesPath);
  await tapIn(device, boxes[5]!);
  await expect(verdicts(device)).toHaveCount(1);
  await device.press('保存批改');
  await save(school, 2);
  await device.sees('3/3');
  // Released after the second save has arrived and the page has turned; earlier, the save could
  // have waited for the read unnoticed.
  release();
});
