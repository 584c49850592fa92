/*
 * Browser tests that build papers from wrong questions, driving the pages through the `device`
 * fixture and reading what reached the simulated school through `school`. Each test opens a
 * screening of one kind, sets its conditions, and then compares both the page and the body of the
 * request it caused. Replies prepared with `school.next` have to be in place before the tap that
 * sends the request.
 */
import { expect, test, type Device } from '../fixtures';
import { classOf, exam } from '../shared/seeded';

async function openScreening({ tap, text }: Device, kind: string) {
  await tap('错题组卷');
  await tap(kind);
  await expect(text('重置')).toBeVisible();
}
/**
 * Takes the last button of that name, because a later step can show the same class a second time,
 * as the two 35班 buttons below do.
 */
const expectChosen = ({ button }: Device, name: string) =>
  expect(button(name).last()).toHaveAttribute('aria-pressed', 'true');

test("two classes' wrong questions are screened for individual papers", async ({ device, school }) => {
  const { page, text, button } = device;
  const count = page.getByLabel('推送题目数');
  await device.openAsTeacher();
  await openScreening(device, '个性卷');
  await button('出卷').click();
  await expect(text('请选择班级')).toBeVisible();
  await button('35班').click();
  await expect(button('24班')).toBeDisabled();
  await button('34班').click();
  // A count of 0 is refused with the same request for input that a missing number would deserve,
  // so nothing is screened yet.
  await count.fill('0');
  await device.rest();
  await button('出卷').click();
  await expect(text('请输入推送题目数')).toBeVisible();

  await count.fill('10');
  await device.rest();
  // Waiting starts before the click and is awaited after it; a quick reply would otherwise be
  // missed.
  const reply = page.waitForResponse(/checkAndGetReelCounts$/);
  await button('出卷').click();
  const { data: found } = (await (await reply).json()) as { data: number };
  const now = new Date();
  // Without `time` this is midnight at the start of the day. A date of zero or less rolls back
  // into the month before, so a week that began there still works.
  const on = (date: number, ...time: number[]) => new Date(now.getFullYear(), now.getMonth(), date, ...time).getTime();
  const { user } = await school.login({ realm: 'teacher', user: '王芳' });
  // The default range runs from this week's Monday to the end of today. On Wednesday the 14th
  // `getDay()` is 3, (3 + 6) % 7 is 2, and the week begins on the 12th; on a Sunday it goes back
  // six days. `toEqual` minds the order of lists, so the classes must come sorted although 35 was
  // tapped before 34.
  expect(await school.body('/checkAndGetReelCounts')).toEqual({
    beginTime: on(now.getDate() - ((now.getDay() + 6) % 7)),
    endTime: on(now.getDate(), 23, 59, 59),
    ctchClassIds: [classOf(35), classOf(34)].sort(),
    subjectId: user.subjectDomains!.find(({ name }) => name === '数学')!.id,
    gradeId: user.gradeDomains!.find(({ name }) => name === '九年级')!.id,
    beginCorrectRate: 0,
    endCorrectRate: 100,
    pushErrorCount: 10,
    questionBankIds: [],
    chapterIds: [],
    sectionIds: [],
    knowledgeIds: [],
  });
  await expect(text(`根据您的条件本次筛选出${found}题，当前将为您生成试卷题目数量为10。`)).toBeVisible();
  await button('下一步').click();
  await expect(text('文档名称')).toBeVisible();
  await expect(button('35班')).toHaveCount(2);
  await expectChosen(device, '35班');
  await expectChosen(device, '34班');

  await button('关闭').last().click();
  await button('返回').click();
  // Opened again, the screening still has its classes, but the count typed before is back at 15.
  await openScreening(device, '个性卷');
  await expectChosen(device, '34班');
  await expect(count).toHaveValue('15');
});

test('what is no longer listed is unchosen', async ({ device, school }) => {
  const { page, text, button } = device;
  // `nth` counts from zero, so this is the second button of the group.
  const first = (list: string) => page.getByRole('group', { name: list, exact: true }).getByRole('button').nth(1);
  await device.openAsTeacher();
  await openScreening(device, '统一卷');
  // The list of papers fails once, so that the retry button appears and the exam can be chosen
  // only after it was pressed.
  await school.next({
    path: '/qbms/qbrClassRest/queryClassesQbrClassDetails',
    reply: { status: 1, errMsg: '系统繁忙' },
  });
  await button('35班').click();
  await button('加载失败，点击重试').last().click();
  await button(exam).click();
  await button('出卷').click();
  await expect(text(/^根据您的筛选条件共为您\s筛选出\d+道错题。$/)).toBeVisible();
  await button('返回').last().click();

  await expect(text('请选择年级学科版本信息')).toBeVisible();
  await button('九年级').click();
  for (const list of ['版本', '章', '节', '知识点']) await first(list).click();
  // A successful reply without data has to read as "nothing found", not as an error.
  await school.next({ path: '/qbms/qbRest/queryClassStudentsSfses', reply: { status: 0, data: null } });
  await device.rest();
  await button('出卷').click();
  await expect(text('此条件未查询到错题，无法出卷')).toBeVisible();
  // Matches a list of exactly one string, since `toMatchObject` compares the length of arrays too:
  // one tap in each list sends one id.
  const one = [expect.any(String)];
  expect(await school.body('/queryClassStudentsSfses')).toMatchObject({
    questionBankIds: one,
    chapterIds: one,
    sectionIds: one,
    knowledgeIds: one,
    pushErrorCount: 15,
  });

  await button('八年级').click();
  await expect(text('节')).toBeHidden();
  // 35班 was still chosen, so this tap lets go of it and its papers vanish. When it is chosen again
  // below, the exam is listed anew but no longer pressed.
  await button('35班').click();
  await expect(text('暂无考卷')).toBeVisible();
  await device.rest();
  await button('35班').click();
  await expect(button(exam)).toHaveAttribute('aria-pressed', 'false');
  await button('配题规则').click();
  await expect(device.text('原错题')).toBeInViewport();
  await expectChosen(device, '配题规则');
});

test('a range pushed against its end can be widened again', async ({ device }) => {
  await device.openAsTeacher();
  await openScreening(device, '统一卷');
  const lowest = device.page.getByRole('slider', { name: '最低正确率' });
  // Scrolls first, because the box is measured against the viewport and the drag starts from the
  // middle of the handle.
  async function dragBy(distance: number) {
    await lowest.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await lowest.boundingBox())!;
    const [across, down] = [x + width / 2, y + height / 2] as const;
    await device.drag([across, down], [across + distance, down]);
  }
  await dragBy(300);
  await expect(lowest).toHaveAttribute('aria-valuenow', '97');
  // A handle stuck at its end would stay at 97; the value is polled because it may follow the drag
  // late.
  await dragBy(-100);
  await expect.poll(async () => Number(await lowest.getAttribute('aria-valuenow'))).toBeLessThan(70);
});

test('a screening that is left open overnight goes up to the new day, but not for a paper at hand', async ({
  device,
  school,
}) => {
  const day = 24 * 3600_000;
  const today = new Date().setHours(23, 59, 59, 0);
  // Looks at the latest request to the path, and polls because it may arrive after the page has
  // changed. Before the first one the value is undefined and polling goes on.
  const asksUpTo = (path: string, end: number) =>
    expect.poll(async () => (await school.asked(path)).at(-1)?.body.endTime).toBe(end);
  // `Date.now()` is the clock of the test's own process, which the page's clock doesn't move. Days
  // therefore count from the real today, not from the previous return.
  async function returnAfter(days: number) {
    await device.page.clock.setSystemTime(Date.now() + days * day);
    await device.leaveAndReturn();
  }
  // The clock is replaced before the app opens, so that the app runs on it from its start.
  await device.page.clock.install();
  await device.openAsTeacher();
  await openScreening(device, '分层卷');
  await device.press('35班', '出卷');
  await expect(device.text(/^根据您的条件本次筛选出/)).toBeVisible();
  await asksUpTo('checkAndGetReelCounts', today);
  await returnAfter(1);
  await device.press('返回');
  await device.rest();
  // On a Monday nothing may have gone wrong this week.
  await school.next({ path: '/qbms/qbRest/checkAndGetReelCounts', reply: { status: 0, data: 20 } });
  await device.press('出卷');
  await asksUpTo('checkAndGetReelCounts', today + day);

  await device.press('下一步');
  await device.sees('发布设置');
  // The second return comes when the paper is already being set up. Its request must still end on
  // the day it was screened, today + 1, and not on today + 2.
  await returnAfter(2);
  await device.press('下一步');
  await device.sees('页面版式');
  await device.press('出卷');
  await asksUpTo('addClassStudentsLayeredReels', today + day);
});
