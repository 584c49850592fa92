/*
 * Reads the report of a handed-in work from the parent's side: scores, keys, class figures,
 * pictures and pen strokes. Some tests use the seeded exam as it is, others queue replies with
 * failures or odd values, and two let a teacher publish or mark while the parent's app is open.
 * What matters throughout is the difference between a figure that is zero, withheld, not there yet
 * or failed to load.
 */
import type { ClassLink } from '@/domain/works/publishing';
import { organIds } from '../../school/seed/organs';
import { workId } from '../../school/seed/works/workId';
import { buttonIn, expect, test } from '../fixtures';
import { boxesOf, savePath } from '../marking/marking';
import { hold } from '../shared/hold';
import { exam, homework, pupil } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { rowOf } from './family';

test.beforeEach(({ school }) => school.givePens());

test("a marked work: its report, a model answer, and the child's strokes", async ({ device }) => {
  const { page, text, button } = device;
  await device.openAsParent();
  await device.tap('作业列表');
  await expect(button('教辅')).toHaveAttribute('aria-pressed', 'true');
  await button('数学').click();
  await button('考卷').click();
  const classReport = page.waitForResponse(/ToJobClassReport$/);
  await device.pressOn(exam, '答题报告');
  const { data } = (await (await classReport).json()) as { data: Record<string, number> };
  for (const shown of ['57', '满分70分', '5分段表']) await expect(text(shown).first()).toBeVisible();
  // The expected figures come from the server's own reply, whose field names are spelled this way.
  // They are rounded to two places and lose trailing zeros: 48.666 becomes 48.67, and 60.00
  // becomes 60.
  for (const [name, score] of Object.entries({ 最低: data.minSocre, 平均: data.avgSocre, 最高: data.maxSocre }))
    await expect(page.getByRole('group', { name })).toHaveText(`${Number(score?.toFixed(2))}分${name}`);

  await expect(rowOf(device, 1)).toContainText('我的答案A正确答案C');
  await expect(rowOf(device, 1).getByText('A', { exact: true })).toHaveCSS('color', 'rgb(230, 0, 0)');
  await buttonIn(rowOf(device, 6), '小题得分').click();
  await expect(text(/^\d\. [对错]$/)).toHaveText(['1. 对', '2. 对']);
  await button('关闭').last().click();
  await expect(rowOf(device, 8)).toContainText('满分 15得分 8');

  await buttonIn(rowOf(device, 7), '学霸答案').click();
  const viewer = page.getByRole('img', { name: '图片1/1' });
  // A long press brings up the saving, while the short click further down closes the viewer.
  await viewer.click({ delay: 800 });
  await device.tap('保存');
  await expect(text('已保存到相册')).toBeVisible();
  await viewer.click();
  await expect(viewer).toBeHidden();

  await button('返回').click();
  await chooseFromMenu(device, exam, '整页笔迹');
  await expect(page.getByRole('heading', { name: exam })).toBeVisible();
  await button('输入页码').click();
  await page.keyboard.type('2');
  await expect(text('2/2')).toBeVisible();
  await expect(text('还有两个都是白球的情况')).toBeVisible();
  // Pupil, page and pen, as a tuple so that it can be spread into the call inside the page.
  const second = [pupil(7), 1207, 5] as const;
  // Strokes are drawn over time, so the count is asked for repeatedly. More than 500 points show
  // that handwriting is there and not just an empty page.
  await expect.poll(() => page.evaluate((which) => phone.countPoints(...which), second)).toBeGreaterThan(500);

  await button('返回').click();
  await device.rest();
  await button('返回').click();
  await device.tap('作业列表');
  // The subject chosen at the start of the test has to survive the visits to the report and the
  // strokes.
  await expect(button('数学')).toHaveAttribute('aria-pressed', 'true');
});

test("a class's figures that fail are not shown as zeros, and are read again", async ({ device, school }) => {
  const { text, button } = device;
  // Only one failure is queued, so the press on 重新加载 gets the real figures. Until then the
  // questions stay readable, since they come with another request.
  await school.next({
    path: '/qbms/qbRest/queryQuestionRegroupToJobClassReport',
    reply: { status: 1, errMsg: '系统繁忙' },
  });
  await device.openAsParent();
  await device.pressOn(exam, '答题报告');
  await expect(button('重新加载')).toBeVisible();
  await expect(rowOf(device, 1)).toBeVisible();
  await expect(text(/^满分\d+分$/)).toBeHidden();
  await button('重新加载').click();
  await expect(text('满分70分')).toBeVisible();
});

test('before anybody is wholly marked, a class has no scores', async ({ device, school }) => {
  // The server sends zeros where it has no scores yet. The report has to replace them by a note,
  // while the full mark and the child's own 57 still show.
  const data = { totalSocre: 70, minSocre: 0, avgSocre: 0, maxLocalScore: 0, scoreParagraphs: [] };
  await school.next({ path: '/qbms/qbRest/queryQuestionRegroupToJobClassReport', reply: { status: 0, data } });
  await device.openAsParent();
  await device.pressOn(exam, '答题报告');
  await device.sees('满分70分', '57', '老师批改后显示班级成绩');
  await expect(device.group('最高')).toBeHidden();
});

test('scores that were published a moment ago are not called withheld', async ({ device, school }) => {
  const name = '《藤野先生》阅读练习';
  const work = { qbId: workId(name), isQbOrQbr: 2 };
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(name, '答题报告');
  await device.sees('不公布');
  await device.back();

  const teacher = await school.asTeacher('13800000013', organIds.second);
  const [link] = await teacher.get<ClassLink[]>('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', work);
  const { classId, qbrClassSet } = link!;
  // An isShowScore of 0 publishes the scores; the rest of the link goes back unchanged.
  const qbrClassSets = [{ ...qbrClassSet, classId, isShowScore: 0 }];
  await teacher.get('/qbms/qbrClassRest/updateQbAndClassV2s', { ...work, delIds: [], qbrClassSets });
  // The list has to know of the publishing before the report opens, because the report is then
  // tested on what it shows first.
  await expect(device.group(name)).toContainText('16分');
  // Holds the class figures back, so that the check for 不公布 falls into the time before they
  // arrive.
  const release = await hold(device.page, /ToJobClassReport$/);
  await device.pressOn(name, '答题报告');
  await device.sees('答题详情');
  await expect(device.text('不公布')).toBeHidden();
  release();
  await device.sees('16');
});

test('withheld scores stay out of the rows; pictures are paged, and a broken one still closes', async ({
  device,
  school,
}) => {
  const { page, text, button } = device;
  // The first address leads to no picture, the second to a real one.
  const qbrPhotoDomains = ['/files/none.png', '/oos2/vtnr/html/attention/icon/trophy.png'].map((path) => ({
    photoUrl: school.address + path,
  }));
  const detailList = [
    { isShowOwn: 0, isShowTotalScore: 0, questionBankTopicDomains: [{ questionNumber: '1.', isUserMark: 0 }] },
  ];
  await school.next({
    path: '/qbms/appQbRest/queryAppQbts',
    reply: { status: 0, data: { detailList, qbrPhotoDomains } },
  });
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn('《藤野先生》阅读练习', '答题报告');
  await expect(text('不公布')).toBeVisible();
  // Missing numbers must come out as 0. A NaN or undefined anywhere in the page would betray a
  // calculation with a field that isn't in the reply.
  await expect(rowOf(device, 1)).toContainText("1.满分 0均分 0错0人我的用时 0''");
  await expect(text(/NaN|undefined/)).toHaveCount(0);

  await button('批改照片2').click();
  const picture = (name: string) => page.getByRole('img', { name });
  // A double click must not close the viewer as a single one does; it still has to show picture 2
  // afterwards.
  await picture('图片2/2').dblclick();
  await picture('图片2/2').dblclick({ delay: 20 });
  await device.rest();
  // Dragging to the right goes back from picture 2 to picture 1, the one that can't be loaded.
  await device.drag([100, 400], [300, 400], 8);
  await expect(page.getByAltText('图片加载失败')).toBeAttached();
  await device.rest();
  await picture('图片1/2').click();
  await expect(picture('图片1/2')).toBeHidden();
});

test('an open report follows the marking of its child, and tells as long as that goes on', async ({
  device,
  school,
}) => {
  const boxes = await boxesOf(school, pupil(7));
  // Marks the given boxes as right with 2.05 points each; here isCorrect 0 goes together with the
  // sign for right.
  const markRight = (marked: typeof boxes) =>
    school.ask(
      savePath,
      marked.map(({ id: markId, pageId, paperType }) => ({
        userOrStudentId: pupil(7),
        markId,
        pageId,
        paperType,
        isCorrect: 0,
        userScore: 2.05,
        canvasDatas: [{ className: 'Mark', type: 'right1' }],
      })),
    );
  await device.openAsParent();
  await device.pressOn(homework, '答题报告');
  await device.sees('未批改');
  // With one box marked and the others open, the score so far appears as 2.05 with 批改中 beside it,
  // and the keys stay hidden.
  await markRight(boxes.slice(0, 1));
  await device.sees('2.05 批改中');
  await expect(rowOf(device, 1)).not.toContainText('正确答案A');
  // The remaining boxes complete the marking, which brings out the keys. The total of 20.5 is ten
  // times 2.05, free of the stray digits that adding such fractions can leave.
  await markRight(boxes.slice(1));
  await expect(rowOf(device, 1)).toContainText('正确答案A');
  // It is the lowest of the class, too.
  await expect(device.text('20.5')).toHaveCount(2);
});
