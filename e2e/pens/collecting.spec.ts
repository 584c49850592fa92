/*
 * Checks when collected homework counts as handed in, and to whom it is credited. Each test has a
 * pen remember points, lets the teacher's app collect them, and compares the owners that the
 * school reports for the sheet. The later tests change the pen's owner while the app still knows
 * the old one, so they show that the app looks the owner up again.
 */
import { expect, test, type School } from '../fixtures';
import { handWith, pointsPerLine } from '../shared/hand';
import { loseNews } from '../shared/loseNews';
import { penOf, pupil } from '../shared/seeded';

const zhang = pupil(12);
const li = pupil(13);
const sheet = 1101;

test('homework counts as handed in once the school has it all, and the next pass goes on', async ({
  device,
  school,
}) => {
  test.setTimeout(90_000);
  const pen = handWith(school, penOf.李四);
  await pen.act({ do: 'remember', pi: sheet, pt: 5, points: 500 });
  await device.openAsTeacher();
  await device.openFunction('收作业');
  const row = device.button(/^13 /);
  await row.click();

  // Without a network the pens are emptied all the same.
  const lost = /addTeacherStrokes$|listStudentsSmartPenByClassId$/;
  // Both patterns end with `$`, so they match only addresses that end in these names. All other
  // requests still get through.
  await device.page.route(lost, (route) => route.abort());
  await device.button('收作业').click();
  // Zero here means that the app took the points over from the pen although it could not upload
  // them. From now on they exist only in the app.
  await expect.poll(async () => (await pen.report())?.waiting).toBe(0);
  await expect(device.text('未成功')).toBeVisible({ timeout: 15_000 });
  await expect(device.text('1.电量不足，请充电后再收'), 'the pen was well in reach').toBeHidden();
  // The pupil stays selected and is marked neither as handed in nor as failed, so the next pass
  // includes the same row.
  await expect(row).toHaveAttribute('aria-pressed', 'true');
  await expect(row).not.toContainText(/已交|失败/);

  await device.page.unroute(lost);
  // It answers nothing.
  await device.page.goBack();
  await device.button('再收').click();
  await expect(row).toContainText('已交');
  await expect(device.text('未成功')).toBeHidden();
  // Exactly the 500 points from the start: the second pass neither lost the ones kept by the app
  // nor sent them twice.
  expect(await pen.owners(sheet)).toEqual({ [li]: 500 });
});

/** 李四's pen goes to 张三, who writes with it. */
async function passPenOn(school: School) {
  const pen = handWith(school, penOf.李四);
  const administrator = await school.asTeacher();
  await administrator.get('/qbms/smartPenRest/forceBindSmartPen', { mac: penOf.李四, userOrStudentId: zhang });
  // Comes after the binding, so the points are written while the pen is 张三's and must be credited
  // to him.
  await pen.act({ do: 'remember', pi: sheet, pt: 5, points: pointsPerLine });
  return pen;
}

// Each case gives the end of the title, whether news of the change reaches the app, and how many
// lookups of the pens the school refuses first.
for (const [how, isTold, refusals] of [
  ['as the app is told', true, 0],
  ['though the news was lost', false, 0],
  ['though the school is busy at first', false, 2],
] as const)
  test(`homework is collected for whoever has the pen now, ${how}`, async ({ device, school }) => {
    if (!isTold) await loseNews(device.page);
    await device.openAsTeacher();
    await device.openFunction('收作业');
    // Selected while the pen is still 李四's. Row 12 is never clicked, so its selection below can
    // only have moved there with the pen.
    await device.button(/^13 .*1122/).click();
    const pen = await passPenOn(school);
    const row = device.button(/^12 .*1122/);
    if (isTold) await expect(row).toHaveAttribute('aria-pressed', 'true');

    // Ordered once the list is on screen, so that the refusals meet the lookup made for collecting
    // and not the one that filled the list.
    for (let refusal = 0; refusal < refusals; refusal++)
      await school.refuse('/qbms/smartPenRest/listStudentsSmartPenByClassId');
    await device.button('收作业').click();
    await expect(row).toContainText('已交', { timeout: 15_000 });
    expect(await pen.owners(sheet)).toEqual({ [zhang]: pointsPerLine });
  });

test('a lecture collects for whoever has the pen now', async ({ device, school }) => {
  await loseNews(device.page);
  await device.openAsTeacher();
  await device.openFunction('收作业');
  // Waits until the app has seen the old owner. Otherwise it might first load the pens after the
  // change, and the test would prove nothing.
  await expect(device.button(/^13 .*1122/)).toBeVisible();
  await device.button('返回').click();
  const pen = await passPenOn(school);
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.page.getByRole('group', { name: '21.2 解一元二次方程' }).getByText('打开课时').click();
  await device.tap('35班');
  await expect.poll(() => pen.owners(sheet), { timeout: 40_000 }).toEqual({ [zhang]: pointsPerLine });
});
