/*
 * Walks through the evaluation tables, the laying of forms and the portraits of a student, as
 * teacher and as parent. Most steps are checked from two sides: what the page shows, and the body
 * with which the school was asked, which tells whether a choice really reached the request. Dates,
 * weeks and terms are worked out from the current day, while names, counts and scores rest on the
 * seeded school. Each journey signs in first and then goes on from page to page, so its steps
 * depend on those before them.
 */
import { formatDate } from '@/domain/time/time';
import { currentWeek } from '../../school/rules/time/terms';
import { evalSectionId } from '../../school/seed/evaluation';
import { expect, test, type Device, type School } from '../fixtures';
import { rowsOf } from '../reports/reports';
import { classOf, pupil } from '../shared/seeded';
import { chooseDays, daysAgo, openPortrait } from './studentReports';

const class35 = classOf(35);
const chenChen = { classId: class35, studentId: pupil(7) };

/**
 * Compares the whole body, so a key left over from an earlier choice fails too: after 周 the
 * request must carry week and no date.
 */
const asks = (school: School, ending: string, body: object) => expect.poll(() => school.body(ending)).toEqual(body);
/**
 * A bar is found by the wide colon in its accessible name, as in '九年级：85.5'. The filter leaves out
 * bars that are in the document but hidden.
 */
const bars = ({ page }: Device) => page.getByRole('img', { name: /：/ }).filter({ visible: true });

async function openEvaluation(device: Device, teacher?: string) {
  await device.openAsTeacher(teacher, { organ: '第一中学' });
  await device.openFunction('综合测评');
}

test('a teacher reads the tables of a class and a grade, its groups and the comparison @main', async ({
  device,
  school,
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 1800 });
  await openEvaluation(device);
  await device.button('35班').click();
  // The last whole second of today, with 0 milliseconds, as the request carries it.
  const date = daysAgo(0, 23, 59, 59);
  await asks(school, 'queryClassReport', { classId: class35, date, orderType: 1 });
  // The texts of the cells run together without a gap: the name, then 85.50, then digits that
  // begin with 85.
  await expect(rowsOf(device).filter({ hasText: '陈晨' })).toContainText(/^陈晨85\.5085\d\d/);
  await expect(device.text('排序')).toHaveCount(0);
  // Row 0 is the heading, so this is the first row of data. Sorting by name turns the order round
  // and must bring it to the end.
  const best = await rowsOf(device).nth(1).textContent();
  await device.button('姓名').click();
  await expect(rowsOf(device).last()).toHaveText(best!);

  const { week } = currentWeek();
  await device.button('周').click();
  await asks(school, 'queryClassReport', { classId: class35, week, orderType: 2, scoreType: 1 });
  await device.button('总分').click();
  await asks(school, 'queryClassReport', { classId: class35, week, orderType: 2, scoreType: 2 });

  await device.tap('小组报告');
  // The week and the 总分 choice made on the class report hold here as well, so the first request
  // already has scoreType 2; pressing 总分 once more takes it back to 1.
  const ranking = { classId: class35, evalId: evalSectionId('品德修养'), week };
  await asks(school, 'queryGroupReport', { ...ranking, scoreType: 2 });
  await expect(device.text(/^组长\s+\S/)).toHaveCount(7);
  await expect(page.getByLabel(/奖牌$/)).toHaveCount(3);
  await device.button('总分').click();
  await asks(school, 'queryGroupReport', { ...ranking, scoreType: 1 });
  await device.button('月').click();
  // Requests without a month drop out, so the list also proves that the month was asked for just
  // once. getMonth counts from 0: January gives 0 + 1 = 1.
  await expect
    .poll(async () => (await school.asked('queryGroupReport')).flatMap(({ body }) => body.month ?? []))
    .toEqual([new Date().getMonth() + 1]);
  await device.button('返回').click();
  await device.tap('小队报告');
  await expect(device.text(/^师傅\s+\S/)).toHaveCount(14);
  await expect(device.text('徒弟')).toHaveCount(14);
  await device.button('返回').click();
  // Waits until the class report is back, so that the next 返回 is pressed there and not on the page
  // that is closing.
  await expect(device.text('小组报告')).toBeVisible();
  await device.button('返回').click();

  await device.tap('九年级');
  await expect(rowsOf(device)).toHaveCount(5);
  // allInnerTexts doesn't wait for anything; the count of rows above makes sure that they are
  // there.
  const [name, score] = await rowsOf(device).last().getByRole('cell').allInnerTexts();
  await device.tap('对比图');
  // One bar for each of the five rows but the heading.
  await expect(bars(device)).toHaveCount(4);
  // Number drops the closing zeros that the table writes: '85.50' becomes 85.5 in the name of the
  // bar.
  await expect(bars(device).last()).toHaveAccessibleName(`${name}：${Number(score)}`);
  await expect(device.text(formatDate(date, 'MM.dd'))).toBeVisible();
});

test('a form is laid for a class with groups, and its colleagues find it', async ({
  device,
  school,
  anotherDevice,
}) => {
  await school.control('laying', { stepMs: 10 });
  await openEvaluation(device);
  await device.tap('生成综评表单');
  await device.button('34班').click();
  await expect(device.button('铺码下载')).toBeDisabled();
  // 35班 takes the place of 34班, as the request below has a single classId.
  for (const choice of ['35班', '按学期', '减分卡']) await device.tap(choice);
  await device.button('铺码下载').click();
  await asks(school, 'classEvalHwToMask', { classId: class35, evalFrequency: 4, evalHwType: 82 });
  const pdf = device.page.waitForResponse(/\.pdf/);
  await device.button('查看').click();
  // The address carries the Chinese file name percent-encoded, so it is decoded before it is
  // compared.
  expect(decodeURIComponent((await pdf).url())).toMatch(/35班按学期减分卡\.pdf/);
  await device.button('返回').click();
  await expect(device.button('九年级')).toBeVisible();

  await school.givePens();
  const colleague = await anotherDevice();
  await openEvaluation(colleague, '刘洋');
  await colleague.tap('生成综评表单');
  await colleague.button('35班').click();
  await colleague.tap('铺码历史');
  // The history follows the chosen frequency: the form was laid 按学期, so it is found only after
  // that has been chosen below.
  await expect(colleague.text('暂无铺码记录')).toBeVisible();
  await colleague.button('返回').click();
  await colleague.tap('按学期');
  await colleague.rest();
  await colleague.button('铺码历史').click();
  await expect(colleague.text('35班按学期减分卡.pdf')).toBeVisible();
  await expect(colleague.button('下载')).toBeEnabled();
});

test('a parent sees the child beside the class, by section and in the classroom', async ({ device, school }) => {
  await device.openAsParent();
  await device.button('我的').click();
  await openPortrait(device, '综合测评');
  for (const text of ['选择项目', '全选', '确定']) await device.button(text).click();
  // Projects without a date bring no data, and the single request expected below shows that none
  // was sent for them.
  await expect(device.text('暂无数据')).toBeVisible();
  await chooseDays(device, 0, 0);
  await expect(bars(device)).toHaveCount(6);
  await bars(device).nth(3).click();
  // A ratio of 1 demands the whole tooltip, also for a bar away from the left edge.
  await expect(device.page.getByRole('tooltip')).toBeInViewport({ ratio: 1 });
  const asked = await school.asked('studentEveryEvalData');
  const today = { beginTime: daysAgo(0, 0), endTime: daysAgo(0, 23, 59, 59) };
  expect(asked.map(({ body }) => body)).toEqual([
    { ...chenChen, ...today, evalIds: Array(6).fill(expect.any(String)) },
  ]);

  await device.tap('历次报告');
  // The school year before the current one, so that both of its terms are over. With 2023 the
  // option reads '2023-2024学年'.
  const year = currentWeek().schoolYear - 1;
  await device.tap('按学期');
  for (const text of ['请选择查询学期', `${year}-${year + 1}学年`, '下学期', '上学期', '确定'])
    await device.button(text).click();
  await expect(device.text(`${year}下学期、${year}上学期`)).toBeVisible();
  await expect(bars(device)).toHaveCount(2);
  await device.tap('学业表现');
  // The terms are expected in the order in which they were tapped, the second before the first.
  await expect
    .poll(() => school.body('studentEverySemesterData'))
    .toMatchObject({
      evalId: evalSectionId('学业表现'),
      schoolYears: [
        { schoolYear: year, semester: 2 },
        { schoolYear: year, semester: 1 },
      ],
    });
  await device.button('返回').click();
  await expect(device.text('选择项目')).toBeVisible();
  await device.button('返回').click();

  await openPortrait(device, '智慧课堂');
  for (const text of ['数学', '35班', '确定']) await device.button(text).click();
  await device.tap('按周');
  for (const text of ['请选择查询周数', '1 周', '确定']) await device.button(text).click();
  await expect(device.text(/ - 第1周$/)).toBeVisible();
  await expect(bars(device)).toHaveCount(3);
  const now = new Date();
  await device.tap('按月');
  for (const text of ['请选择查询月数', `${now.getMonth() + 1}月`, '确定']) await device.button(text).click();
  // The Date constructor carries a month past December into the next year. In December first(1) is
  // 1 January, and less 1 ms it is the last moment of 31 December.
  const first = (later: number) => new Date(now.getFullYear(), now.getMonth() + later).getTime();
  await asks(school, 'queryOneClassStudentRecordsReport', {
    classId: class35,
    subjectId: '2',
    beginTime: first(0),
    endTime: first(1) - 1,
  });
});

test('school years and weeks that failed are read again, and not taken for none', async ({ device, school }) => {
  // Both are called without the device in front, so they must not rely on this.
  const { button, text } = device;
  await device.openAsParent();
  for (const read of ['getSchoolYears', 'getWeeks'])
    await school.next({ path: `/xqdb/reportTool/${read}`, reply: { status: 1, errMsg: '服务繁忙' } });
  await button('我的').click();
  await openPortrait(device, '智慧课堂');
  for (const name of ['数学', '35班', '确定']) await button(name).click();
  await device.tap('按周');
  await expect(button('请选择查询周数')).toBeDisabled();
  await expect(text('暂无数据')).toHaveCount(0);
  // The first 重新加载 reads the school years again and enables the choice of weeks. Opening that
  // choice meets the failed weeks, which the second one reads again.
  for (const name of ['重新加载', '请选择查询周数', '重新加载', '1 周', '确定']) await button(name).click();
  await expect(bars(device)).toHaveCount(3);
});

test('a child without a class is told the way into one', async ({ device, school }) => {
  // A successful answer with an empty list, unlike a failed one. It is given several times, so
  // that a repeated read doesn't find the seeded classes after all.
  await school.next({ path: '/xqdb/class/currentStudentClasses', times: 9, reply: { status: 0, data: [] } });
  await device.openAsParent();
  await device.button('我的').click();
  await openPortrait(device, '智慧课堂');
  await device.sees('还没有加入班级，请先扫码进班');
});

test('a teacher follows one student through three days, one of them absent', async ({ device, school, page }) => {
  await device.openAsTeacher();
  await device.button('我的').click();
  await openPortrait(device, '智慧课堂');
  await device.button('35班').click();
  await device.tap('07陈晨');
  await chooseDays(device, 1, 1);
  await expect(device.text(/^9 次\(班均[\d.]+次\)$/)).toBeVisible();
  await expect(device.text('1 次')).toBeVisible();
  await expect(page.getByLabel('4星')).toBeVisible();
  await expect(bars(device)).toHaveCount(3);

  await device.tap('历次报告');
  await chooseDays(device, 3, 1);
  await expect(rowsOf(device)).toHaveCount(4);
  // The heading is followed by three days, so row 2 is the middle one, on which the student was
  // absent: of the four cells only the first has a number.
  await expect(rowsOf(device).nth(2).getByRole('cell')).toHaveText([/^\d+\.\d+$/, '', '', '无']);
  // The last chosen day is yesterday, yet the end that is asked for lies one second into today.
  expect(await school.body('queryHistoryOneClassStudentRecordsReports')).toMatchObject({
    reportType: 1,
    endTime: daysAgo(0, 0, 0, 1),
  });
  // Narrower than bars: a digit must follow the colon, so an image without a value isn't counted.
  await expect(page.getByRole('img', { name: /：-?\d/ }).filter({ visible: true })).toHaveCount(6);
});
