/*
 * Follows research records through the management screens, often with several people signed in on
 * devices of their own. One device changes something, the school's received requests are checked,
 * and another device then shows what that person may see of it. Because all devices of a test
 * share one school, the order of the steps matters: unread marks, scores and tasks left by one
 * person are what the next one finds. Other tests hold back, abort or refuse requests to see that
 * buttons stay disabled and that a failed read is not shown as an empty result.
 */
import { Workbook } from 'exceljs';
import { organIds } from '../../school/seed/organs';
import { recordId } from '../../school/seed/research/records';
import { teacherId } from '../../school/seed/teachers';
import { buttonIn, expect, test } from '../fixtures';
import { handedOver } from '../shared/files';
import { hold } from '../shared/hold';
import { inkOn } from '../shared/ink';
import { enterManagement, openManagement, spotCheck } from './managing';
import { openResearch } from './research';

const name = '勾股定理/逆定理';
/**
 * Screens know the record by its title, requests by this id; both must mean the same record
 * throughout.
 */
const id = recordId(name);
const update = 'updateOpenCourseV3';

test.beforeEach(({ school }) => school.givePens());

test('a spot check, and what others then see', async ({ device, anotherDevice, school }) => {
  // Triples the time limit, as five devices take part one after another.
  test.slow();
  const { text, tap, button } = device;
  await openManagement(device, '王芳');
  await tap('听课');
  // The number after the name counts records not yet looked at. Both are opened below, the second
  // through the next-lesson button, and then the number is gone.
  await expect(button(/^孙国平/)).toHaveText('孙国平2');
  await tap('孙国平');
  expect(await school.body('addOrUpdateUserCheckOc')).toEqual({ userOcSumId: expect.any(String) });
  await expect(button('抽查评价')).toHaveCount(2);
  await spotCheck(device, name);
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  // An array demands exactly these buttons: on the first record there is a way forward and none
  // back.
  await expect(button(/课时$/)).toHaveText(['下一课时']);
  // Opening the record is enough to send this. In these updates 0 stands for done: looked at here,
  // marked as excellent below.
  expect(await school.body(update)).toEqual({ id, isAdminRead: 0 });
  await tap('设为优质');
  await expect(text('设置成功')).toBeVisible();
  expect(await school.body(update)).toEqual({ id, isShareAdmin: 0 });
  await tap('去评价');
  expect(await school.body('queryOneOcUserScoreItemDetails')).toMatchObject({
    appraiserId: teacherId('王芳'),
    classify: 2,
  });
  await tap('评价等级');
  await device.page.getByLabel('教学目标得分').fill('9');
  await device.page.getByLabel('教学过程得分').fill('8');
  // The sum is formed while typing, 9 + 8 = 17, and the same 17 must later stand on the button
  // that changes the appraisal.
  await expect(text('总分: 17')).toBeVisible();
  await device.press('完成');
  await expect(text('17分')).toBeVisible();
  await device.press('完成');
  await expect(button(/^修改评价/)).toHaveText('修改评价17');
  await tap('下一课时');
  await expect(button('设为优质')).toBeVisible();
  const upright = device.page.viewportSize()!;
  // Turns the screen on its side by swapping width and height. It is set upright again before
  // going on, because the later steps expect the first layout.
  await device.page.setViewportSize({ width: upright.height, height: upright.width });
  await device.press('适应高度');
  await device.page.setViewportSize(upright);
  await tap('上一课时');
  // Coming back from the other lesson, the button offers to withdraw the mark, so the mark
  // outlived the change of record.
  await expect(button('取消优质')).toBeVisible();
  await device.back();
  await device.back();
  await expect(button(/^孙国平/)).toHaveText('孙国平');

  const colleague = await anotherDevice();
  await openResearch(colleague, school, '刘洋', '听课');
  await colleague.button('优质听课').click();
  await expect(colleague.group(name)).toContainText('校本');
  await colleague.pressOn(name, '笔迹');
  await expect.poll(() => inkOn(colleague)).toBeGreaterThan(0);
  // A colleague may read the strokes but is offered neither adding photos nor sharing.
  await expect(colleague.button(/拍照上传|分享笔迹/)).toHaveCount(0);
  await colleague.back();
  // Counted before the colleague opens the appraisal and compared afterwards: a look by someone
  // without a managing role must not send a read mark.
  const updates = (await school.asked(update)).length;
  await colleague.pressOn(name, '评价');
  await expect(colleague.text('平均分：17.0')).toBeVisible();
  expect(await school.asked(update)).toHaveLength(updates);

  const owner = await anotherDevice();
  await openResearch(owner, school, '孙国平', '听课');
  // A locator is looked up anew at each use, so the same constant finds the dot now and proves it
  // gone after the return.
  const dot = owner.group(name).getByLabel('未读');
  await expect(owner.group(name).getByLabel('校级已阅')).toBeVisible();
  await dot.click();
  await expect(owner.text('共1人评')).toBeVisible();
  await expect.poll(() => school.body(update)).toEqual({ id, isReadAdminLead: 0 });
  await owner.back();
  await expect(dot).toBeHidden();

  const lead = await anotherDevice();
  await openManagement(lead, '高翔', '第二中学');
  await expect(lead.button('第一中学')).toBeVisible();
  await lead.tap('听课');
  // Unread records are counted for each viewer: the first manager has seen both, yet the count
  // here is 2 again.
  await expect(lead.button(/^孙国平/)).toHaveText('孙国平2');
  await lead.tap('孙国平');
  await spotCheck(lead, name);
  // The same action as in the first spot check, but another field: isLeadRead here, isAdminRead
  // for the manager within the school.
  await expect.poll(() => school.body(update)).toEqual({ id, isLeadRead: 0 });
  await lead.tap('设为优质');
  await expect.poll(() => school.body(update)).toEqual({ id, isShareLead: 0 });
  await lead.tap('修改评价');
  await lead.tap('甲');
  await lead.press('完成');
  await expect(lead.button(/^修改评价/)).toHaveText('修改评价甲');
  // The level of the appraiser travels as classify: 2 for the school's own manager above, 3 here.
  expect(await school.body('addAndUpdateUserScoreItemV3s')).toMatchObject({ classify: 3 });

  const later = await anotherDevice();
  await openResearch(later, school, '孙国平', '听课');
  // The owner had cleared the dot before; the lead's appraisal has made the record unread again.
  await later.group(name).getByLabel('未读').click();
  await later.tap('区级');
  await expect(later.text('最高评级：甲')).toBeVisible();
});

test('the listeners of a course are named to a manager, not to the lecturer', async ({
  device,
  anotherDevice,
  school,
}) => {
  const { text, tap, button, page } = device;
  const course = '《背影》第二课时';
  await openManagement(device, '王芳');
  await tap('林晓燕');
  await spotCheck(device, course);
  for (const line of ['听课老师共 3 人', '已打分人数 2 人', '平均得分 16', '高翔'])
    await expect(text(line)).toBeVisible();
  // The total on the button has to agree with the rows of the sheet opened next: 8 + 10 = 18.
  await expect(button('孙国平的评分表')).toHaveText('18');
  await button('孙国平的评分表').click();
  await expect(page.getByRole('table').getByRole('row')).toHaveText([/得分$/, /8$/, /10$/]);
  // Someone else's sheet is shown for reading, so it must hold no input at all.
  await expect(page.getByRole('textbox')).toHaveCount(0);

  const lecturer = await anotherDevice();
  await openResearch(lecturer, school, '林晓燕', '公开课');
  await expect(lecturer.group(course)).toContainText('平均得分 ：16.5');
  await lecturer.pressOn(course, '查看评价');
  await expect(lecturer.text('共2人评')).toBeVisible();
  // Checked after the count of appraisers has appeared; before that, the names would be missing
  // merely because nothing had loaded.
  for (const absent of ['校级', '孙国平']) await expect(lecturer.text(absent)).toBeHidden();
});

test('tasks that were listed a while ago are read again before a new one can be given', async ({ device }) => {
  const { press, button, page } = device;
  await page.clock.install();
  await openManagement(device, '陈立新');
  await press('分配任务');
  await expect(button('新增任务')).toBeEnabled();
  await device.back();
  // One minute, after which the list read earlier no longer counts as fresh.
  await page.clock.fastForward('01:00');
  const release = await hold(page, /queryKbSetDetails$/, 1);
  await press('分配任务');
  await expect(device.group('赵雪梅')).toBeVisible();
  // The old list may be shown while the new one is under way, but nothing can be added on the
  // strength of it.
  await expect(button('新增任务')).toBeDisabled();
  release();
  await expect(button('新增任务')).toBeEnabled();
});

test('a task is given, changed and taken away', async ({ device, anotherDevice, school }) => {
  const { text, tap, button } = device;
  await openManagement(device, '陈立新');
  // Set up before the press, so that the very first read is caught and the button can be seen
  // disabled.
  const release = await hold(device.page, /queryKbSetDetails$/, 1);
  await button('分配任务').click();
  await expect(button('新增任务')).toBeDisabled();
  release();
  await tap('新增任务');
  await expect(button('确定')).toBeDisabled();
  await tap('请选择教师');
  // Teachers who already have a task are marked in the chooser.
  await expect(button(/^赵雪梅/)).toContainText('已设置');
  await tap('刘洋');
  await device.pressOn('学科', '语文');
  for (const grade of ['八年级', '九年级']) await device.pressOn('年级', grade);
  await device.submitAfterRefusal(button('确定'), '/qbms/kbSetRest/addKbSet');
  await expect(device.group('刘洋')).toContainText('年级：八年级、九年级');
  expect(await school.body('addKbSet')).toEqual({
    type: 3,
    userId: teacherId('刘洋'),
    sgOrganId: organIds.first,
    subjectIds: ['1'],
    gradeIds: ['108', '109'],
  });

  const assigned = await anotherDevice();
  await openManagement(assigned, '刘洋');
  await expect(assigned.button('八年级语文')).toBeVisible();
  await expect(assigned.text('林晓燕')).toBeVisible();
  // The new task reaches as far as its grades and subject: one teacher of the school is listed,
  // another is not.
  await expect(assigned.text('孙国平')).toBeHidden();

  await device.pressOn('刘洋', '设置');
  await expect(button('确定')).toBeEnabled();
  // Choosing a further subject makes the grades be read again. While that answer is held back,
  // confirming must be impossible, since the grades on offer are not settled.
  const releaseGrades = await hold(device.page, /queryOrganGrades$/);
  await device.pressOn('学科', '历史');
  await expect(button('确定')).toBeDisabled();
  releaseGrades();
  // The ninth grade was chosen already, so this press takes it away. From grades eight and nine
  // only eight remains, while the subjects grow from one to two.
  await device.pressOn('年级', '九年级');
  await device.press('确定');
  await expect(device.group('刘洋')).toContainText('年级：八年级学科：语文、历史');

  await expect(text('设置成功')).toBeHidden();
  await device.swipeLeft(device.group('刘洋'));
  await button('删除').click();
  await expect(text(/此操作将会删除该教师设置/)).toBeVisible();
  await device.press('确定');
  await expect(text('删除成功')).toBeVisible();
  // This device was open before the task was deleted; its next step must meet the refusal instead
  // of working on with the old right.
  await assigned.tap('听课');
  await expect(assigned.text('您没有权限进行此操作').first()).toBeVisible();
});

test('what could not be read is not taken for none', async ({ device }) => {
  const { text, tap, button, page } = device;
  const reads = /queryUserOcFavoriteDetails|queryOrganSubjects|openCourseReport/;
  // An aborted request gives no answer at all, unlike an empty list. The screens must offer a
  // retry and keep choosing and exporting out of reach, not show zero.
  await page.route(reads, (route) => route.abort());
  await openManagement(device, '陈立新');
  await tap('抽查');
  await expect(button('重新加载')).toBeVisible();
  await expect(button('设置抽查老师')).toBeDisabled();
  await tap('数据看板');
  await expect(button('重新加载')).toBeVisible();
  await expect(button('导出')).toBeHidden();
  await device.back();
  await button('分配任务').click();
  await tap('设置');
  await expect(text('加载失败，点击重试')).toBeVisible();
  await page.unroute(reads);
  // With the routes lifted, the retry has to recover in place, without leaving the form.
  await tap('加载失败，点击重试');
  await expect(device.group('学科')).toContainText('英语');
});

test('a full notebook is archived, and its records keep their strokes', async ({ device, anotherDevice, school }) => {
  const { text, tap, button } = device;
  await openResearch(device, school, '孙国平', '听课');
  await tap('查看本子');
  await tap('听课记录本');
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  await school.refuse('/qbms/strokeFileRest/cleanOneUserQbStrokeFiles');
  await tap('笔迹存档，启用新本');
  await device.press('确定');
  await expect(text('服务繁忙')).toBeVisible();
  // What the device had given up comes back from the school.
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  // The second attempt goes through, as the refusal was meant for one request.
  await tap('笔迹存档，启用新本');
  await device.press('确定');
  // While the archiving runs, the notebook cannot be opened.
  await expect(button('查看').last()).toBeDisabled();
  expect(await school.body('cleanOneUserQbStrokeFiles')).toEqual({
    userType: 2,
    userOrStudentId: teacherId('孙国平'),
    qbId: expect.any(String),
    isHistory: true,
  });
  await expect(text('100%')).toBeVisible({ timeout: 10_000 });
  // At 100% the page must stop asking: the number of progress requests is taken, and after a
  // second and a half it has to be the same.
  const polls = (await school.asked('cleanOneUserQbProgress')).length;
  await device.page.waitForTimeout(1500);
  expect(await school.asked('cleanOneUserQbProgress')).toHaveLength(polls);
  await tap('查看');
  await expect(text('左右滑动可进行翻页')).toBeVisible();
  await device.rest();
  // Read once after the page has come to rest. Polling for 0 would succeed at once, even if old
  // strokes were still about to appear.
  expect(await inkOn(device)).toBe(0);
  await device.back();
  await expect(text('本子列表')).toBeVisible();
  await device.back();
  await expect(device.page.getByLabel('已存档')).toHaveCount(2);
  await expect(button('重命名')).toHaveCount(0);
  // The notebook starts empty, yet the record made from its former pages must still show ink.
  await device.pressOn(name, '听课笔迹');
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);

  const manager = await anotherDevice();
  await openManagement(manager, '王芳');
  await manager.tap('听课');
  await manager.tap('孙国平');
  await spotCheck(manager, name);
  await expect(manager.button('设为优质')).toBeEnabled();
  // For this record the manager can still give the mark, but can no longer start an appraisal.
  await expect(manager.button('去评价')).toBeDisabled();
});

test('the board is sorted and exported, and a teacher is chosen for spot checks', async ({ device }) => {
  const { text, tap, button, page } = device;
  await device.openAsTeacher('王芳', { organ: '第一中学' });
  await enterManagement(device);
  await tap('数据看板');
  await button('听课节数').click();
  await device.rest();
  // The second press on the same heading turns the order round; row 0 is the heading, so row 1 is
  // the first teacher.
  await button('听课节数').click();
  await expect(page.getByRole('row').nth(1)).toContainText('孙国平化学九年级');
  await tap('导出');
  const file = await handedOver(device, () => tap('分享到微信'));
  expect(file.name).toBe('第一中学日常教研管理数据报告.xlsx');
  const [sheet] = (await new Workbook().xlsx.load(new Uint8Array(file.bytes).buffer)).worksheets;
  // In exceljs the values of a row start at index 1. The slice therefore yields the first five
  // cells, and row 2 is the first below the heading.
  expect((sheet!.getRow(2).values as unknown[]).slice(1, 6)).toEqual(['孙国平', '化学', '九年级', 1, 2]);
  await device.back();

  await tap('抽查 0');
  await tap('设置抽查老师');
  await tap('孙国平');
  await expect(text('已选(1)')).toBeVisible();
  await device.submitAfterRefusal(button('确定'), '/qbms/userOcFavoriteRest/addUserOcFavorites');
  await expect(text('抽查 1')).toBeVisible();
});

test('a teacher links homework and a file, and looks at the coming courses', async ({ device, school }) => {
  const { text, tap, button, page } = device;
  await openResearch(device, school, '王芳', '备课');
  const card = device.group('二次函数的图象和性质');
  await buttonIn(card, '作业').click();
  await tap('关联作业');
  await page.getByRole('checkbox', { name: '勾股定理及其应用' }).click();
  await device.submitAfterRefusal(button('确定'), '/qbms/ocSfRest/addOcSf');
  await expect(button('勾股定理及其应用')).toBeVisible();
  await device.back();

  await buttonIn(card, '附件').click();
  await tap('文件');
  // The file is laid ready on the page's phone object before the button is tapped, because the tap
  // asks for it at once.
  await page.evaluate(() => phone.pick([{ name: '教案.PDF', type: 'application/pdf', base64: btoa('%PDF-1.4') }]));
  await tap('添加文件');
  const opened = await handedOver(device, () => tap('教案.PDF'));
  // What is handed over must be the very bytes that were put in, not a converted file.
  expect(Buffer.from(opened.bytes).toString()).toBe('%PDF-1.4');
  await device.swipeLeft(button('教案.PDF'));
  await button('删除').click();
  await device.press('确定');
  await expect(text('教案.PDF')).toBeHidden();
  await device.back();

  await tap('公开课');
  await button('全校公开课').click();
  await expect(device.group('浮力的应用')).toBeVisible();
  await expect(text('现在完成时复习')).toBeHidden();
});
