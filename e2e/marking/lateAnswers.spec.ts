import { expect, test } from '../fixtures';
import { fallBehind } from '../shared/fallBehind';
import { boxesOf, boxesShown, openMarking, save, tapIn, verdicts } from './marking';

test('what was just saved stands, though the school goes on answering as before', async ({ device, page, school }) => {
  const [first] = await boxesOf(school);
  await fallBehind(page, /(queryOneStudentQbMarks|queryUserMarkCanvasDatas)$/);
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await device.press('错误');
  await tapIn(device, first!);
  await expect(verdicts(device, '错号')).toHaveCount(1);
  const readAgain = Promise.all(
    [/queryOneStudentQbMarks$/, /queryUserMarkCanvasDatas$/].map(async (path) => {
      await page.waitForResponse(/addAndUpdateUserMarkV2s$/);
      await page.waitForRequest(path);
      await page.waitForResponse(path);
    }),
  );
  // However slow the machine is, it all happens in the moment after the save.
  await page.clock.setFixedTime(Date.now());
  await device.press('保存批改');
  await device.sees('2/3');
  await device.press('上一页');
  await readAgain;
  await expect(verdicts(device, '错号')).toHaveCount(1);

  await device.press('当前页其他全对');
  const records = await save(school, 2);
  expect(records.length).toBeGreaterThan(1);
  expect(records.filter(({ markId }) => markId === first!.id)).toEqual([]);
});
