import { Workbook } from 'exceljs';
import { workId } from '../../school/seed/works/workId';
import { expect, test } from '../fixtures';
import { handedOver } from '../shared/files';
import { classOf, homework, unpublished } from '../shared/seeded';
import { chooseFromMenu } from './homework';

test('a work is published from its list, and a class that has handed in stays', async ({
  device,
  school,
  anotherDevice,
}) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await tap('作业管理');
  await button('作业').click();
  await expect(device.group(unpublished)).not.toContainText('当前作业');
  await device.pressOn(unpublished, '发布班级');
  await expect(button('完成')).toBeVisible();
  await button('35班').last().click();
  await device.tap('自定义');
  await device.tap('不公布');
  await button('完成').click();
  await expect(text('修改成功')).toBeVisible();
  expect(await school.body('/updateQbAndClassV2s')).toMatchObject({
    isQbOrQbr: 2,
    delIds: [],
    qbrClassSets: [{ isShowAnswer: 2, answerTime: expect.any(Number), isShowScore: 1, isPhoto: 1, isPublish: 1 }],
  });
  await expect(device.group(unpublished)).toContainText('当前作业 35班');

  await device.pressOn(homework, '发布班级');
  await expect(text('截止时间')).toBeVisible();
  await button('35班').last().click();
  await expect(text(/^已有\d+人提交，无法删除$/)).toBeVisible();
  await expect(button('35班').last()).toHaveAttribute('aria-pressed', 'true');
  await button('关闭').last().click();
  await button('返回').click();
  await expect(device.group(unpublished)).toContainText('当前作业 35班');

  const family = await anotherDevice();
  await family.openAsParent();
  await expect(family.group(unpublished)).toContainText('未提交未批改');
});

test('the home page follows what its teacher publishes and deletes on another device', async ({ device, school }) => {
  await device.openAsTeacher();
  const card = device.group(unpublished);
  await expect(card).not.toContainText('当前作业');
  const phone = await school.asTeacher();
  const work = workId(unpublished);
  const times = { startTime: Date.now(), finishTime: Date.now() + 3_600_000 };
  const qbrClassSets = [{ classId: classOf(35), isPublish: 0, ...times }];
  await phone.get('/qbms/qbrClassRest/updateQbAndClassV2s', { qbId: work, qbrClassSets });
  await expect(card).toContainText('当前作业 35班');
  await phone.get('/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById', { questionBankId: work });
  await expect(card).toBeHidden();
});

test('the count row opens the class, whose table is handed over', async ({ device }) => {
  const { page, button, tap } = device;
  await device.openAsTeacher();
  await tap('作业管理');
  await button('作业').click();
  await button('35班').click();
  const counts = device.group(homework).getByRole('button', { name: /已交/ });
  const [published, committed, marked] = (await counts.innerText()).match(/\d+/g)!.map(Number);
  await counts.click();
  const rows = page.getByRole('row');
  await expect(rows).toHaveCount(43);
  expect(published).toBe(42);
  await expect(rows.filter({ hasText: '已提交' })).toHaveCount(committed!);
  await expect(rows.filter({ hasText: '已批改' })).toHaveCount(marked!);

  await tap('分享');
  const { name, bytes } = await handedOver(device, () => tap('分享到微信'));
  expect(name).toBe(`35班${homework}批改详情.xlsx`);
  const sheet = (await new Workbook().xlsx.load(new Uint8Array(bytes).buffer)).worksheets[0]!;
  expect(sheet.rowCount).toBe(43);
  expect((sheet.getRow(8).values as string[]).slice(1)).toEqual(['07', '陈\u3000晨', '未批改', '未提交']);
});

test('a work is deleted by a swipe; a period has a shorter menu', async ({ device }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await tap('作业管理');
  await button('教辅列表').click();
  await device.field('请输入想要搜索的教辅').fill('八年级');
  await tap('八年级数学同步练习');
  await device.pressOn('13.1 勾股定理', '更多操作');
  await expect(button('批改点评')).toBeVisible();
  await expect(button(/^(批改详情|自助铺码|铺码下载)$/)).toHaveCount(0);
  await device.page.getByLabel('关闭菜单').click();

  await button('作业').click();
  await device.swipeLeft(device.group(unpublished));
  await button('删除').click();
  await expect(text('此操作将会删除该作业所有数据，确定要删除吗？')).toBeVisible();
  await button('确定').click();
  await expect(text('删除成功')).toBeVisible();
  await expect(device.group(unpublished)).toBeHidden();
});

test('a class without the teaching aid that was used last shows the periods of its own', async ({ device }) => {
  await device.openAsTeacher();
  await device.tap('作业管理');
  await device.press('八年级数学同步练习');
  await device.sees('13.1 勾股定理');
  await device.press('35班');
  await device.sees('24.1 圆的有关性质');
  await device.press('全部');
  await device.sees('13.1 勾股定理');
});

test('marking by page takes all classes of the work, and its sheet outlasts a failure', async ({ device, school }) => {
  const { text, button } = device;
  const path = '/qbms/userMarkRest/queryOrganOnePageQbWriteDetails';
  await device.openAsTeacher();
  await chooseFromMenu(device, unpublished, '批改点评');
  await expect(text('作业未铺智能码，不支持批改点评')).toBeVisible();

  await school.next({ path, reply: { status: 1, errMsg: '系统繁忙' } });
  await chooseFromMenu(device, homework, '批改点评');
  await button('按页').click();
  await expect(text('系统繁忙')).toBeVisible();
  await expect(button('按题')).toBeVisible();
  expect(await school.body(path)).toMatchObject({ classIds: [classOf(35), classOf(34)] });
});

test("a family clears its child's writing in a whole work", async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsParent();
  await chooseFromMenu(device, homework, '清除笔迹');
  await button('确定').click();
  await device.tap('需要');
  await expect(text('清除成功')).toBeVisible();
  expect(await school.body('/cleanStrokeFileV3')).toMatchObject({
    userType: 4,
    isHistory: true,
    userOrStudentDomains: [{ name: '陈晨' }],
    maskPageDomains: [{ pageId: 1201 }, { pageId: 1202 }, { pageId: 1203 }],
  });
});

test('a new work gets its chapter, and goes on to the photos', async ({ device }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await device.openFunction('创建作业');
  await tap('拍照上传');
  await tap('请选择章节');
  await button(/^21\.2/).click();
  await button('保存').click();
  await expect(button('保存')).toBeHidden();
  await expect(text('21.2 解一元二次方程')).toBeVisible();
  const later = '第二十六章 反比例函数';
  await device.rest();
  await tap('21.2 解一元二次方程');
  await tap('下学期');
  await button(later).waitFor();
  await device.press('保存');
  await device.rest();
  await tap(later);
  await expect(button(later)).toHaveCount(2);
  await device.press('保存');
  await expect(device.group('选择章节')).toContainText(later);
  await button('下一步').click();
  await expect(text('发布设置')).toBeHidden();
  await expect(text('创建作业')).toBeHidden();
});
