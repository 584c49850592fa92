/*
 * Follows the reports on a class's answers, from the table on the screen to the spreadsheet that
 * is shared. The tests sign a teacher in, open a report and compare rows, totals and file names
 * with the seeded works. Some change the data behind an open or earlier report, by a hand-in, a
 * mark or a failed request, and check that the screen and the file name follow.
 */
import { bankId } from '../../school/seed/works/banks';
import { workId } from '../../school/seed/works/workId';
import { expect, test } from '../fixtures';
import { boxesOf, pointIn, save } from '../marking/marking';
import { classOf, exam, homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { chartsOf, openClassReport, rowsOf, sharedSheet } from './reports';

/**
 * An ideographic space widens a name of two characters to three. The tables of answers show it so,
 * while the brief of wrong questions has 07陈晨 without it.
 */
const chen = '07陈\u3000晨';

test('a class’s answers by student, on the screen and as a spreadsheet', async ({ device, school, page }) => {
  const { text } = device;
  await device.openAsTeacher();
  await openClassReport(device, exam);
  for (const tab of ['按人查看', '按题查看', '分数段表']) await expect(device.button(tab)).toBeVisible();
  await expect(text(/^共42人/)).toBeVisible();
  const asked = await school.asked('/queryOneQbStudentsReport');
  // Comparing the whole list also proves that the report was asked for only once, and for the one
  // class.
  expect(asked.map(({ body }) => body)).toEqual([{ questionBankId: workId(exam), ctchClassIds: [classOf(35)] }]);

  const rows = rowsOf(device);
  await expect(rows.nth(0)).toHaveText('姓名得分12345678');
  await expect(rows.nth(1)).toHaveText(/^平均分\/总分C\/3/);
  const cells = rows.filter({ hasText: chen }).getByRole('cell');
  await expect(cells).toHaveText([chen, '57.00', 'A', 'C', 'A', 'A', '14', '14', '15', '8']);
  // Name and score fill cells 0 and 1, so question 1 is in cell 2 and `place - 1` gives its
  // number. Cells of another colour return an empty array, which `flatMap` drops.
  const red = await cells.evaluateAll((all) =>
    all.flatMap((cell, place) => (getComputedStyle(cell).color === 'rgb(230, 0, 0)' ? place - 1 : [])),
  );
  expect(red).toEqual([1, 4, 8]);
  await expect(rows.filter({ hasText: '13李' })).toHaveText('13李\u3000四');

  const upright = page.viewportSize()!;
  // Width and height change places, as when a phone is turned on its side; the summary then gives
  // way to the rows.
  await page.setViewportSize({ width: upright.height, height: upright.width });
  await expect(text(/^共42人/)).toBeHidden();
  await expect(text('03胡欣怡')).toBeInViewport();
  await page.setViewportSize(upright);
  await expect(text(/^共42人/)).toBeVisible();

  // Measured before scrolling and compared afterwards: the corner cell has to stay put while the
  // table moves both ways.
  const corner = await text('姓名').boundingBox();
  await text(chen).hover();
  await page.mouse.wheel(400, 2000);
  // The character after 42 may be neither a digit nor a point, so a score such as 42.00 doesn't
  // pass for the last student.
  await expect(text(/^42[^\d.]/)).toBeInViewport();
  await expect(rows.first().getByText('8')).toBeInViewport();
  expect(await text('姓名').boundingBox()).toEqual(corner);
  // A count of zero means that rows far out of view are taken off the page, not merely scrolled
  // away.
  await expect(text(chen)).toHaveCount(0);

  const { name, worksheets, sheet, row } = await sharedSheet(device);
  expect(name).toBe(`35班${exam}答题报告.xlsx`);
  expect(worksheets.map((each) => `${each.name}.xlsx`)).toEqual([name]);
  expect(row(1)).toEqual(['姓名', '得分', ...'12345678']);
  expect(row(2).slice(0, 3)).toEqual(['', '', 'C/3']);
  // Below the titles and the averages, student 07 stands in row 9, and column C is question 1. It
  // is the same wrong A that is red on the screen.
  expect(sheet.getCell('C9')).toMatchObject({ value: 'A', font: { bold: true, color: { argb: 'FFFF0000' } } });
});

test('an open report counts a hand-in as it comes', async ({ device, school }) => {
  await device.openAsTeacher();
  await openClassReport(device, homework);
  await expect(device.text(/^共42人\s+提交27人/)).toBeVisible();
  const child = await school.asParent();
  const handIn = { questionRegroupId: workId(homework), qbtRedisKeyType: 2 };
  await child.get('/qbms/qbRest/addOwnQbtRedisToDb', handIn);
  // Nothing is pressed or reloaded after the hand-in, so the open report has to go from 27 to 28
  // by itself.
  await expect(device.text(/^共42人\s+提交28人/)).toBeVisible();
});

test('the chosen class holds for the bands, and the time used is shared', async ({ device }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await openClassReport(device, '数学周测12');
  await expect(text(chen)).toBeVisible();
  await button('34班').click();
  await expect(text(chen)).toHaveCount(0);
  // The first entry of a match is the whole text and is skipped; `marked` is the number of
  // hand-ins as a string, just as the cell below is compared.
  const [, marked] = /提交(\d+)人/.exec(await text(/^共\d+人/).innerText())!;
  await button('分数段表').click();
  for (const figure of ['最低分', '最高分', '平均分', '满分'])
    await expect(text(new RegExp(`^${figure} \\d`))).toBeVisible();
  await expect(rowsOf(device).first()).toHaveText('分数段人数累计');
  // The running total in the last band has taken in every hand-in, so it equals the number read
  // before, and shows that 34班 still holds in this tab.
  await expect(rowsOf(device).last().getByRole('cell').last()).toHaveText(marked!);

  await button('35班').click();
  await button('用时汇总').click();
  await expect(text(/最快 .*最慢 /)).toBeVisible();
  await expect(rowsOf(device).filter({ hasText: chen })).toHaveText(/''$/);
  expect((await sharedSheet(device)).name).toBe('35班数学周测12用时报告.xlsx');
  await device.rest();
  await device.tap('按题查看');
  await button('2题').click();
  await expect(text(/平均用时 .*正确率 /)).toBeVisible();
  await expect(rowsOf(device).filter({ hasText: chen })).toHaveText(/''$/);
});

test('a period is reported under its teaching aid; a failed report is read again', async ({ device, school }) => {
  const aid = '九年级数学同步练习';
  const period = '21.2 解一元二次方程';
  await device.openAsTeacher();
  await device.tap('作业管理');
  await device.button(aid).click();
  // Only one request is made to fail, so 重新加载 gets the real report.
  await school.next({ path: '/qbms/qbRest/queryOneQbStudentsReport', reply: { status: 1, errMsg: '服务繁忙' } });
  await device.pressOn(period, '答题报告');
  await expect(device.button('重新加载')).toBeVisible();
  await expect(device.button('分享')).toHaveCount(0);
  await device.button('重新加载').click();
  await expect(device.text(chen)).toBeVisible();
  expect((await sharedSheet(device)).name).toBe(`35班${aid}${period}答题报告.xlsx`);
  await device.button('分数段表').click();
  expect(await school.body('/queryPeriodToJobClassReport')).toMatchObject({
    qbId: bankId(aid),
    periodId: workId(period),
  });
});

test('without its classes a spreadsheet is not named after the class of an earlier report', async ({
  device,
  school,
}) => {
  const { button, text, tap } = device;
  await device.openAsTeacher();
  await openClassReport(device, exam);
  await expect(text(chen)).toBeVisible();
  await button('返回').click();
  // Laid out after the first report is closed, so that the failure meets the classes of the second
  // one.
  await school.next({
    path: '/qbms/qbrClassRest/queryOwnOneQbrClassDetails',
    reply: { status: 1, errMsg: '服务繁忙' },
  });
  await button('34班').click();
  await button('作业').click();
  await device.pressOn(homework, '答题报告');
  await expect(text('加载失败，点击重试')).toBeVisible();
  // The name begins with the title of the work: the 35班 of the earlier report must not slip in
  // while the classes are unknown.
  expect((await sharedSheet(device)).name).toBe(`${homework}答题报告.xlsx`);
  await tap('加载失败，点击重试');
  await expect(button('35班')).toBeVisible();
});

test('by question: who chose what, keys, similar questions, sub-questions, model answers @main', async ({
  device,
  page,
}) => {
  const { text, button } = device;
  const close = () => button('关闭').last().click();
  await device.openAsTeacher();
  await openClassReport(device, exam);
  await button('按题查看').click();
  await device.pressOn('1.', /^A \d+人/);
  await expect(text('学生名单')).toBeVisible();
  await expect(text('陈晨')).toBeVisible();
  await close();
  await device.pressOn('1.', '相似题');
  await expect(text('解析：')).toBeVisible();
  await close();
  await device.group('3.').scrollIntoViewIfNeeded();
  await device.pressOn('5.', '正确答案');
  await close();
  await device.pressOn('6.', '小题详情');
  await expect(button(/^第\d小题答对/)).toHaveCount(2);
  await close();
  await device.pressOn('7.', '学霸答案');
  await expect(page.getByRole('img', { name: '图片1/1' })).toBeVisible();
});

test('the brief of wrong questions and a student’s weeks agree', async ({ device }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await device.openFunction('错题简报');
  await button('35班').click();
  // Cell 1 follows the name and holds last week's wrong questions, the figure that the spreadsheet
  // and the chart have to repeat.
  const lastWeek = await rowsOf(device).filter({ hasText: '07陈晨' }).getByRole('cell').nth(1).innerText();
  expect(Number(lastWeek)).toBeGreaterThan(0);
  const { name, row } = await sharedSheet(device, '下载表格');
  expect(name).toBe('35班数学错题简报.xlsx');
  expect(row(1)).toEqual(['姓名', '上周错题', '累积错题', '上周错卷']);
  // This sheet has no row of averages, so the seventh student follows the titles in row 8.
  expect(row(8).slice(0, 2)).toEqual(['07陈晨', Number(lastWeek)]);

  await button('历次周报').click();
  await button('学生列表').click();
  await button('07陈晨').last().click();
  await expect(text('学生列表')).toHaveCount(0);
  await expect(chartsOf(device).getByRole('img').last()).toHaveAccessibleName(new RegExp(`周：${lastWeek}$`));
});

test('a report that was read before the marking shows the new mark', async ({ device, school, page }) => {
  const { button, text, tap } = device;
  const [first] = await boxesOf(school);
  const score = rowsOf(device).filter({ hasText: '01王雨涵' }).getByRole('cell').nth(1);
  await device.openAsTeacher();
  await tap('作业管理');
  await button('35班').click();
  await button('作业').click();
  await device.pressOn(homework, '答题报告');
  // Opening the report now matters: the app has read it without a mark, and that reading must not
  // be shown again at the end.
  await expect(score).toHaveText('');
  await button('返回').click();

  await chooseFromMenu(device, homework, '批改点评');
  // The wait for the response starts together with the tap, since a quick answer would otherwise
  // be missed.
  await Promise.all([page.waitForResponse(/queryOneStudentQbMarks$/), tap('按页')]);
  await expect(text('1/3')).toBeVisible();
  await button('正确').click();
  await page.touchscreen.tap(...(await pointIn(device, first!)));
  await button('保存批改').click();
  await save(school);
  // The move from 1/3 to 2/3 shows that the marking has gone on to the next page before it is
  // left.
  await expect(text('2/3')).toBeVisible();
  await button('返回').click();
  await device.pressOn(homework, '答题报告');
  await expect(score).toHaveText('4.00');
});
