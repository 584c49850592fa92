/*
 * Runs two journeys in which the school's answers trail behind a save on the marking screen. Both
 * take the boxes from the school first, bend the network before the device opens, and then mark
 * the first box of the first student and save. One checks what the page shows and sends once the
 * late answers are in, the other which student the page turns to.
 */
import type { StudentWriteDetail } from '@/domain/marking/students';
import type { UserMarkDomain } from '@/domain/marking/userMark';
import { expect, test } from '../fixtures';
import { fallBehind } from '../shared/fallBehind';
import { pupil } from '../shared/seeded';
import { boxesOf, boxesShown, openMarking, save, tapIn, title, verdicts } from './marking';

test('what was just saved stands, though the school goes on answering as before', async ({ device, page, school }) => {
  const [first] = await boxesOf(school);
  await fallBehind(page, /(queryOneStudentQbMarks|queryUserMarkCanvasDatas)$/);
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await device.press('错误');
  await tapIn(device, first!);
  await expect(verdicts(device, '错号')).toHaveCount(1);
  // Listening starts before the save is pressed, as an answer that came earlier would be missed.
  // For each path the order is the save's reply, a new request, then its answer, so the reads made
  // on opening the page don't count.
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
  // The wrong mark went out with the first save, so marking the rest of the page right must not
  // send that box again.
  expect(records.filter(({ markId }) => markId === first!.id)).toEqual([]);
});

test('whoever was marked last isn’t marked again, though the list of students follows a save late', async ({
  device,
  page,
  school,
}) => {
  const [first] = await boxesOf(school);
  const savedAt = new Map<string, number>();
  await page.route(/addAndUpdateUserMarkV2s$/, async (route) => {
    const response = await route.fetch();
    const [record] = route.request().postDataJSON() as UserMarkDomain[];
    savedAt.set(record!.userOrStudentId, Date.now());
    await route.fulfill({ response });
  });
  // Only two have waited for their marks.
  const waits = (id: string) => [1, 2].map(pupil).includes(id) && !(savedAt.get(id)! < Date.now() - 1000);
  const studentsPath = /queryOrganOnePageQbWriteDetails$/;
  await page.route(studentsPath, async (route) => {
    const response = await route.fetch();
    const reply = (await response.json()) as { data: StudentWriteDetail[] };
    // A student without a save has no time, and undefined is less than nothing, so he still waits.
    // One saved at 10,000 ms goes on waiting until the clock has passed 11,000.
    for (const student of reply.data) student.checkStatus = waits(student.studentId) ? 1 : 3;
    await route.fulfill({ response, json: reply });
  });
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await device.press('批改设置');
  await page.getByRole('switch', { name: '自动按页切换学生' }).click();
  await device.press('确定', '正确');
  await boxesShown(device);
  await tapIn(device, first!);
  await device.press('保存批改');
  await expect(title(device)).toHaveText('35班 02赵子轩');
  await boxesShown(device);
  await tapIn(device, first!);
  await expect(verdicts(device)).toHaveCount(1);
  // Somebody who looks at an answer for a while.
  await page.waitForTimeout(5000);
  await device.press('保存批改');
  await device.sees('没有待批改的学生');
});
