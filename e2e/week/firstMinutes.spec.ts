/*
 * Plays the first visit to the whole system with a family, a teacher and a desk window open side
 * by side. A click on the desk's paper has to appear as ink on the teacher's board, and the mark
 * she then sets has to reach the family's window, which stays open throughout. The order matters:
 * the teacher watches before the desk writes, and she marks after the ink has arrived.
 */
import { chooseOnBoard } from '../classroom/classroom';
import { Device, expect, test } from '../fixtures';
import { sheet, title, verdicts } from '../marking/marking';
import { inked } from '../shared/ink';
import { homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

test("the README's first five minutes lead to ink and to a marked page @main", async ({ context, school }) => {
  // Triples the time limit of the test, as three windows are opened and signed in.
  test.slow();
  async function openWindow(path: string) {
    const device = new Device(await context.newPage(), school);
    await device.page.goto(school.address + path);
    return device;
  }

  const family = await openWindow('/student/');
  await family.tap('同意');
  await family.signInByCode('13800000002');
  await family.tap('允许');

  const teacher = await openWindow('/teacher/');
  await teacher.tap('同意');
  await teacher.signIn();
  await teacher.tap('允许');
  await teacher.pressOn(homework, '师生笔迹');
  await chooseOnBoard(teacher, '07陈晨');
  // Proves that one sheet is shown and still blank, so the ink seen later must come from the click
  // on the desk.
  await expect.poll(() => inked(teacher)).toEqual([false]);

  const desk = await openWindow('/desk');
  await desk.page.setViewportSize({ width: 1024, height: 768 });
  await desk.button(/^陈晨/).click();
  await desk.page.locator('#paper canvas').click();
  await expect.poll(() => inked(teacher), { timeout: 30_000 }).toEqual([true]);

  await teacher.button('关闭').click();
  await chooseFromMenu(teacher, homework, '批改点评');
  await teacher.tap('按页');
  await title(teacher).click();
  await teacher.button(/^07陈/).click();
  await expect(title(teacher)).toHaveText(/07陈/);
  await teacher.button('正确').click();
  await sheet(teacher).click();
  await teacher.button('保存批改').click();
  await expect(teacher.text('保存成功')).toBeVisible();

  // His own writing has opened the page for him.
  await expect(verdicts(family, '对号')).toHaveCount(1);
});
