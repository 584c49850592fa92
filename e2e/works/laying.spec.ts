import JSZip from 'jszip';
import { workId } from '../../school/seed/works/workId';
import { expect, test, type Device, type School } from '../fixtures';
import { handedOver, textOfPdf } from '../shared/files';
import { cut, lose } from '../shared/lose';
import { classOf, exam, homework, unpublished } from '../shared/seeded';
import { chooseFromMenu } from './homework';

const extendPath = '/extendQbToClassMask';
/** Two tasks, each seen by a poll, and the wait between them. */
const throughBothTasks = { timeout: 20_000 };

async function openSettings(device: Device) {
  await device.openFunction('自助铺码');
  await device.pressOn(unpublished, '去铺码');
  await device.tap('按班铺码');
}

/** Ends on the task's screen, with the task standing at step 3. */
async function layTwoCopies(device: Device, school: School, submit = () => device.button('确定').click()) {
  await school.control('laying', { stepMs: 0, holdAt: 3 });
  await device.page.getByLabel('份数').fill('2');
  await submit();
  await expect(device.text('33%').first()).toBeVisible();
}

async function fetchZip(device: Device) {
  await expect(device.button('下载压缩包')).toBeEnabled(throughBothTasks);
  await device.button('下载压缩包').click();
  const { bytes } = await handedOver(device, () => device.button('下载').click());
  await expect(device.text('当前文档已保存到文件管理，我的下载文件下')).toBeVisible();
  await expect(device.button('重新下载')).toBeEnabled();
  return (await JSZip.loadAsync(bytes)).file(/\.pdf$/);
}

test('a work is laid with two copies, which end in a ZIP', async ({ device, school }) => {
  const { page, text, button } = device;
  await device.openAsTeacher();
  await openSettings(device);
  await page.getByLabel('份数').fill('');
  await button('确定').click();
  await expect(text('请输入份数')).toBeVisible();
  await button('关闭').last().click();
  await device.pressOn(unpublished, '铺码下载');
  await expect(text('暂无铺码文件')).toBeVisible();

  await device.pressOn(unpublished, '去铺码');
  await device.tap('按班铺码');
  await layTwoCopies(device, school, () => device.submitAfterRefusal(button('确定'), '/qbms/bbbRest/appQbrToMask'));
  const qbId = workId(unpublished);
  const classId = '999999999';
  expect(await school.body('/appQbrToMask')).toEqual({
    id: qbId,
    isUseLastFileToMask: 0,
    wordPageType: 3,
    isChangeColor: 0,
    autoGenerateClass: true,
    classId,
    isQbOrQbr: 2,
    extendCopies: 2,
    isAutoMark: 0,
  });
  await school.control('laying', {});
  const copies = await fetchZip(device);
  expect(copies).toHaveLength(2);
  for (const copy of copies) expect(await textOfPdf(await copy.async('uint8array'))).toContain('5x = 0 的解是');
  expect((await school.asked(extendPath)).map(({ body }) => body)).toEqual([
    { qbId, isQbOrQbr: 2, classId, extendCopies: 2 },
  ]);

  await page.reload();
  await chooseFromMenu(device, unpublished, '铺码下载');
  await expect(device.group(unpublished)).toContainText('原始文件铺码');
  await page.goto(`${school.address}/desk`);
  await expect(page.getByText(unpublished).first()).toBeAttached();
});

test('the copies follow once, though the app is restarted during the task and the wait', async ({ device, school }) => {
  const { page, text, button } = device;
  await device.openAsTeacher();
  await openSettings(device);
  await layTwoCopies(device, school);
  await page.reload();
  await expect(button('铺码进度33%')).toBeVisible();

  await school.control('laying', {});
  await expect(text('正在处理')).toBeVisible();
  await page.reload();
  expect(await school.asked(extendPath)).toEqual([]);
  await school.control('laying', { holdAt: 5 });
  await button('铺码进度55%').click(throughBothTasks);
  await expect(button('下载压缩包')).toBeDisabled();
  await page.reload();
  await expect(button('铺码进度55%')).toBeVisible();
  expect(await school.asked(extendPath)).toHaveLength(1);
});

/** From the end of the laying on; each try waits for a moment. */
const orders = (school: School, count: number) =>
  expect.poll(async () => (await school.asked(extendPath)).length, { timeout: 30_000 }).toBe(count);

test('copies are ordered again when the network fails just then, and once when only the reply is lost', async ({
  device,
  school,
}) => {
  await device.openAsTeacher();
  await openSettings(device);
  await layTwoCopies(device, school);
  await cut(device.page, /extendQbToClassMask$/);
  await school.control('laying', {});
  await device.sees('请检查网络后重试');
  expect(await school.asked(extendPath)).toEqual([]);
  await lose(device.page, /extendQbToClassMask$/);
  await orders(school, 1);
  await device.page.waitForTimeout(15_000);
  await orders(school, 1);
  await device.goHome();
  await chooseFromMenu(device, unpublished, '铺码下载');
  await device.tap('下载');
  await device.sees('ZIP文件');
});

const runningTask = async (school: School) =>
  school.ask<{ maskProgressStepType: number } | null>('/qbms/bbbRest/queryOwnMaskprogress', {});

test('copies wait for the next work that is laid, and leave its screen alone', async ({ device, school }) => {
  await device.openAsTeacher();
  await openSettings(device);
  await layTwoCopies(device, school);
  await school.control('laying', {});
  await device.sees('正在处理');
  await device.back();
  await school.control('laying', { holdAt: 3 });
  await device.pressOn(homework, '去铺码');
  await device.press('确定');
  await device.sees('33%');
  await device.page.waitForTimeout(8000);
  await device.sees('33%');
  await school.control('laying', {});
  await expect(device.button('查看')).toBeEnabled(throughBothTasks);
  await school.control('laying', { holdAt: 5 });
  await expect.poll(async () => (await runningTask(school))?.maskProgressStepType, { timeout: 30_000 }).toBe(3);
  await expect(device.button('查看')).toBeVisible();
  expect((await school.asked(extendPath)).at(-1)!.body).toMatchObject({ qbId: workId(unpublished), extendCopies: 2 });
});

test('copies are ordered only in the school of their work', async ({ device, school }) => {
  const work = '《岳阳楼记》阅读练习';
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.openFunction('自助铺码');
  await device.pressOn(work, '去铺码');
  await device.tap('按班铺码');
  await layTwoCopies(device, school);
  await device.goHome();
  async function changeTo(organ: string, from: string) {
    await device.tap(from);
    await device.tap(organ);
    await device.sees('切换成功');
    await expect(device.text('切换成功')).toBeHidden();
  }
  await changeTo('第二中学', '第一中学');
  await school.control('laying', {});
  await device.page.waitForTimeout(8000);
  expect(await school.asked(extendPath)).toEqual([]);
  await changeTo('第一中学', '第二中学');
  await orders(school, 1);
  expect(await school.body(extendPath)).toMatchObject({ qbId: workId(work), extendCopies: 2 });
});

test('a copy for each student finds the classes also after their read has failed', async ({ device, school }) => {
  await device.openAsTeacher();
  await device.openFunction('自助铺码');
  await school.refuse('/qbms/qbrClassRest/queryOwnOneQbrClassDetails');
  await device.pressOn(homework, '去铺码');
  await device.sees('服务繁忙');
  await device.tap('每学生一份');
  await device.press('34班', '确定');
  expect(await school.body('/appQbrToMask')).toMatchObject({ autoGenerateClass: true, classId: classOf(34) });

  await device.back();
  await device.pressOn(unpublished, '去铺码');
  await device.tap('每学生一份');
  await device.sees('您还没有发布班级哦，请先去发布班级');
});

test('copies of a work follow it, though an earlier laying of another one was never answered', async ({
  device,
  page,
  school,
}) => {
  await page.clock.install();
  await device.openAsTeacher();
  await openSettings(device);
  await page.route(/appQbrToMask$/, () => new Promise(() => undefined), { times: 1 });
  await device.press('确定');
  await device.sees('正在处理');
  await page.clock.fastForward(60_000);
  await device.press('关闭');
  await school.control('laying', { stepMs: 0, holdAt: 3 });
  await device.pressOn(homework, '去铺码');
  await device.tap('每学生一份');
  await device.press('34班', '确定');
  await device.sees('33%');
  await school.control('laying', {});
  await orders(school, 1);
  expect(await school.body(extendPath)).toMatchObject({ qbId: workId(homework), classId: classOf(34) });
});

test('a second task leads to the running one, whose failure makes no copies', async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await openSettings(device);
  await device.tap('黑白打印');
  await layTwoCopies(device, school);
  expect(await school.body('/appQbrToMask')).toMatchObject({ isChangeColor: 1, isAutoMark: 0 });
  await button('返回').click();
  await device.pressOn(homework, '去铺码');
  await button('确定').click();
  await expect(text('已有铺码任务正在进行')).toBeVisible();
  await expect(text('正在铺码')).toBeVisible();

  await school.control('laying', { fail: '纸张用完了' });
  await expect(text('纸张用完了').first()).toBeVisible();
  await button('查看').click();
  await expect(text('获取铺码文件失败，请重试')).toBeVisible();
  expect(await school.asked(extendPath)).toEqual([]);
});

test('a task that the school no longer knows is given up', async ({ device, school }) => {
  const { page, text, button } = device;
  const path = '/qbms/bbbRest/maskprogress';
  const keptKeys = async () =>
    (await page.evaluate(() => phone.storage.keys())).filter((key) => key.startsWith('pending_copies'));
  await device.openAsTeacher();
  await openSettings(device);
  await layTwoCopies(device, school);
  await school.next({ path, reply: { status: 1, errMsg: '系统繁忙' } });
  await page.reload();
  await expect(button('铺码进度33%')).toBeVisible();
  expect(await keptKeys()).toHaveLength(1);

  await school.next({ path: '/qbms/bbbRest/queryOwnMaskprogress', times: 9, reply: { status: 0, data: null } });
  await school.next({ path, times: 9, reply: { status: 1, errMsg: '铺码任务不存在' } });
  await page.reload();
  await expect(text('铺码任务不存在')).toBeVisible();
  await expect.poll(keptKeys).toEqual([]);
});

test('a laid work is copied for a class, and its packages are listed', async ({ device, school }) => {
  const { text, button, tap } = device;
  await school.control('laying', { stepMs: 0 });
  await device.openAsTeacher();
  await chooseFromMenu(device, exam, '铺码下载');
  await button('班级智能本').click();
  await button('34班').click();
  await button('确定').click();
  expect(await fetchZip(device)).toHaveLength(40);

  await device.page.route(/\.zip/, (route) => route.abort());
  await device.rest();
  await button('重新下载').click();
  await expect(device.text('下载失败,请重试')).toBeVisible();
  await expect(button('重新下载')).toBeEnabled();
  expect((await handedOver(device, () => button('分享压缩包').click())).name).toMatch(/_34班_\d+\.zip$/);

  await button('返回').click();
  await tap('下载');
  await tap('ZIP文件');
  await expect(text(/\.zip$/)).toHaveText([/_34班_/, /_智能本45份_/]);
});

test('binding a smart notebook publishes its work where the class lacks it', async ({ device, school }) => {
  const { text, button, tap } = device;
  async function bindFrom(className: string) {
    await tap(className);
    await button('更多').click();
    await tap('绑定智能本');
    await device.scan('学生智能本');
    await expect(text(`确定给${className}批量绑定当前智能本？`)).toBeVisible();
    await button('确定').click();
    await expect(text('绑定成功')).toBeVisible();
    await button('返回').click();
    await expect(text('绑定成功')).toBeHidden();
  }
  await device.openAsTeacher();
  await tap('班级管理');
  await bindFrom('34班');
  await bindFrom('35班');

  const calls = (await school.asked()).filter(({ path }) => /ClassToMaskPage|updateQbAndClass/.test(path));
  const lookup = 'queryBindClassToMaskPageNeedPublish';
  const publish = 'updateQbAndClassV2s';
  const bind = 'bindClassToMaskPage';
  expect(calls.map(({ path }) => path.split('/').at(-1))).toEqual([lookup, publish, bind, lookup, bind]);
  expect(calls[0]!.body).toEqual({ classId: classOf(34), qbId: 'notebook-0001' });
  const times = { startTime: expect.any(Number), finishTime: expect.any(Number) };
  expect(calls[1]!.body.qbrClassSets).toEqual([
    { classId: classOf(34), isShowAnswer: 4, isShowScore: 0, isPhoto: 1, isPublish: 1, ...times },
  ]);
  await button('返回').click();
  await expect(device.group(exam)).toContainText('当前作业 35班 34班');
});
