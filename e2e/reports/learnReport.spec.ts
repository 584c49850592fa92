/*
 * Plays a teacher who opens the learning report, chooses works or dates, and reads the charts back
 * through their accessible names. What the screen shows is compared with the request bodies the
 * school received, so a right picture built on a wrong question still fails. Within a test the
 * steps build on each other: a choice made early is expected later in captions, in the PDF and
 * after leaving the report and coming back. The last test deletes a chosen work behind the page's
 * back and expects the saved choice to shrink.
 */
import { PDFDocument } from 'pdf-lib';
import { dayText, rangeBounds } from '@/domain/time/calendar';
import { workId } from '../../school/seed/works/workId';
import { expect, test } from '../fixtures';
import { handedOver } from '../shared/files';
import { classOf, exam } from '../shared/seeded';
import { chartsOf, chooseNinthGrade, openLearnReport } from './reports';

const gradePath = '/queryOneGradeClassesSfsesReport';

test('the classes of a grade on one work and on ten, as a PDF', async ({ device, school, page }) => {
  const { text, button, tap } = device;
  const bars = chartsOf(device).getByRole('img');
  await school.givePens();
  await device.openAsTeacher();
  await openLearnReport(device);
  await expect(text('暂无数据')).toHaveCount(3);
  // Opening the report must not ask for figures while no work is chosen.
  expect(await school.asked('SfsesReport')).toEqual([]);

  await tap('请选择作业');
  await chooseNinthGrade(device);
  await tap('数学周测12');
  await button('确定').click();
  // The class ids are taken out because their order does not matter; both sides are sorted before
  // comparing. The remaining fields are compared exactly, so an extra one would fail.
  const { classIds, ...asked } = await school.body(gradePath);
  expect((classIds as string[]).toSorted()).toEqual([classOf(34), classOf(35)].toSorted());
  expect(asked).toEqual({
    gradeId: expect.any(String),
    qbId: workId('数学周测12'),
    isQbOrQbr: 2,
    beginScore: 80,
    endScore: 100,
    beginRanking: 1,
    endRanking: 20,
  });
  await expect(text('（80分-100分）')).toBeVisible();
  await expect(text('（1名-20名）')).toBeVisible();
  await expect(bars).toHaveCount(6);

  await button('设置分数段').click();
  const lowest = page.getByLabel('最低分');
  await lowest.fill('120');
  // The limit is applied when the field loses focus: 120 becomes 100, whereas the 90 filled in
  // next stands.
  await lowest.blur();
  await expect(lowest).toHaveValue('100');
  await lowest.fill('90');
  await button('确定').click();
  await expect(text('（90分-100分）')).toBeVisible();
  // Polled, since the caption may change before the new request has reached the school.
  await expect.poll(async () => (await school.body(gradePath)).beginScore).toBe(90);

  await device.tap('历次报告');
  await button('数学周测12').click();
  await expect(page.getByRole('checkbox', { name: '数学周测12' })).toBeChecked();
  await button('全选').click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(10);
  // Needs more than ten works in the grade: with ten ticked, an eleventh must still be there to be
  // refused.
  await page.getByRole('checkbox', { checked: false }).first().click();
  await expect(text('最多选择10份作业')).toBeVisible();
  await button('确定').click();
  // Nine names each followed by a comma, then a tenth without one: exactly ten chosen works.
  const names = text(/^([^,]+,){9}[^,]+$/);
  await expect(names).toBeVisible();
  const bar = chartsOf(device)
    .first()
    .getByRole('img', { name: /^数学周测11：/ });
  await button('35班').click();
  // The label carries the bar's figures, so a changed label for the same work shows that switching
  // the class redrew the chart.
  const of35 = await bar.getAttribute('aria-label');
  await button('34班').click();
  await expect(bar).not.toHaveAttribute('aria-label', of35!);

  await button('导出PDF').click();
  await expect(text('分享笔迹')).toBeVisible();
  const { name, bytes } = await handedOver(device, () => tap('微信'));
  expect(name).toBe('学业报告.pdf');
  const pages = (await PDFDocument.load(new Uint8Array(bytes))).getPages();
  expect(pages).toHaveLength(1);
  // Ten works side by side and three charts one above another; a phone's screen is half as wide.
  expect(pages[0]!.getWidth() / pages[0]!.getHeight()).toBeCloseTo(0.57, 1);

  await button('返回').click();
  await button('用户画像').click();
  await tap('学情报告');
  await expect(names).toBeVisible();
  await button('班级报告').click();
  await expect(text(/^满分 \d+\.00$/)).toBeVisible();

  // Another account starts with no work and with the default range of 80 to 100, although the
  // first one had set 90.
  await device.signOut();
  await device.signIn('13800000002', 'abc123', '第一中学');
  await openLearnReport(device);
  await expect(text('请选择作业')).toBeVisible();
  await expect(text('（80分-100分）')).toBeVisible();
});

test('one student through five weeks', async ({ device, school, page }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await openLearnReport(device);
  await button('学生报告').click();
  await expect(text('暂无学生数据')).toBeVisible();
  await button('35班').click();
  await tap('请选择查询日期');
  const range = { startDate: dayText(Date.now() - 35 * 24 * 3600_000), endDate: dayText(Date.now()) };
  // The later day is pressed first; the range must still be sent with its start before its end.
  await button(range.endDate).click();
  await button(range.startDate).click();
  await button('保存').click();
  expect(await school.body('/queryOneClassStudentSfsesReport')).toMatchObject({
    classId: classOf(35),
    ...rangeBounds(range),
  });

  await button('陈晨').click();
  await expect(text('班级均分离差历次变化图')).toBeVisible();
  const points = chartsOf(device).getByRole('img');
  await expect(points.first()).toHaveAccessibleName(/^数学周测[89]：/);
  await chartsOf(device).getByRole('img', { name: exam }).click();
  await expect(page.getByRole('tooltip')).toContainText('学生得分：81.43');
  // The pattern [^]* also crosses line breaks, and \S+ keeps a minus sign. An average of 70.00
  // would require a deviation of 11.43.
  const [, average, deviation] = /班级均分：([\d.]+)[^]*离差值：(\S+)/.exec(
    await page.getByRole('tooltip').innerText(),
  )!;
  expect(deviation).toBe((81.43 - Number(average)).toFixed(2));

  await button('返回').click();
  await button('合唱团').click();
  await expect(text('暂无学生数据')).toBeVisible();
});

test('a work that was deleted since it was chosen is chosen no more', async ({ device, school }) => {
  const { tap, button, page } = device;
  // Installed before the app opens, so that the page's clock can be moved forward later.
  await page.clock.install();
  await school.givePens();
  await device.openAsTeacher();
  await openLearnReport(device);
  await tap('历次报告');
  await tap('请选择作业');
  await chooseNinthGrade(device);
  await tap('数学周测12');
  await tap('数学周测11');
  await button('确定').click();
  await expect(chartsOf(device).getByRole('img').first()).toBeVisible();

  // Sent straight to the school, so the open page learns nothing of the deletion.
  await school.ask('/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { qbId: workId('数学周测12') });
  await button('返回').click();
  // By then no saved list counts as fresh.
  await page.clock.fastForward('01:00');
  await button('用户画像').click();
  await tap('学情报告');
  // The saved choice still names both works here; the deleted one drops out once the list is open.
  await button('数学周测12,数学周测11').click();
  await expect(page.getByRole('checkbox', { name: '数学周测11' })).toBeChecked();
  await expect(page.getByRole('checkbox', { name: '数学周测12' })).toBeHidden();
  await button('确定').click();
  await expect(button('数学周测11')).toBeVisible();
  await expect(chartsOf(device).getByRole('img').first()).toBeVisible();
});
