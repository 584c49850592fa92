/*
 * These tests break one request on its way and then repeat the action, to show that the school
 * ends up with what the user wanted, once. The first half is a table of losses run by a single
 * loop: prepare a form, lose the request, press, see the network message, then carry on. The
 * second half is about laying codes on a work and ordering its copies, where the order must follow
 * the right laying exactly once. There the simulated laying is held in progress and let go by
 * control calls, so their order relative to the presses matters.
 */
import type { Page } from '@playwright/test';
import { png } from '../../school/drawings/png';
import { workId } from '../../school/seed/works/workId';
import { fillBatch, option } from '../cards/cardEditor';
import { Device, expect, test, type School } from '../fixtures';
import { openSource } from '../papers/picking';
import { openResearch } from '../research/research';
import { hold } from '../shared/hold';
import { cut, lose, resend } from '../shared/lose';
import { classOf, homework, unpublished } from '../shared/seeded';
import { chooseMathematics } from '../student/family';

test.beforeEach(({ school }) => school.givePens());

interface Work {
  id: string;
  name: string;
  userPublishDomains: { classId: string }[];
}
const listPath = '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2';

/** The works of 王芳, or with `makeUserType` 4 the papers of 陈晨, the newest first. */
async function worksOf(school: School, filter: object = {}) {
  // The presence of the key decides, not its value: { isCard: 0 } asks as the teacher, {
  // makeUserType: 4, isCard: 1 } as the parent.
  const who = 'makeUserType' in filter ? await school.asParent() : await school.asTeacher();
  // The filter is spread last and so could replace the paging. One page of 100 is read, and works
  // beyond it would go unseen.
  return who.get<Work[]>(listPath, { pageNumber: 1, pageSize: 100, ...filter });
}

/**
 * One row of the table below. Its prepare must stop just short of the press that is to fail,
 * because the loss is set up between the two. Then goOn starts with the network message on the
 * screen and makes the final checks itself.
 */
interface Loss {
  what: string;
  path: RegExp;
  /** The school never gets the request. */
  isCut?: boolean;
  /** Up to the press that gets no reply. */
  prepare: (device: Device, school: School) => Promise<unknown>;
  button: string;
  /** What the user does then, up to the outcome. */
  goOn: (device: Device, school: School) => Promise<unknown>;
}

const makeLayout = async (device: Device) => {
  // The step before has a button 出卷 as well, so the page of layouts must be there before the
  // press.
  await device.sees('页面版式');
  await device.press('出卷');
};
/**
 * Ends on the page of layouts without its last press, so that a row can lose exactly that request
 * or send it with makeLayout.
 */
const makeIndividual = async (device: Device) => {
  await device.press('出卷', '下一步');
  await device.sees('文档名称');
  await device.rest();
  await device.press('下一步');
  await device.sees('页面版式');
};
/**
 * Chooses the classes but doesn't confirm: the 发布 pressed here opens the settings, and the one
 * inside them is left to the caller.
 */
async function setUpCard(device: Device, ...classNames: string[]) {
  await device.press('发布');
  await device.sees('发布设置');
  await device.press(...classNames);
  await device.rest();
}
async function fillMeeting(device: Device, school: School) {
  await openResearch(device, school, '孙国平', '会议');
  await device.tap('创建会议');
  await device.field('请输入课题名称').fill('期中质量会');
}
async function fillApplication(device: Device) {
  await device.openAsTeacher();
  await openSource(device, '教辅选题');
  await device.press('更换教辅', '添加教辅', '申请教辅(委托电子化）');
  await device.field('请输入您要申请的教辅名称').fill('同步精练');
  await device.press('请选择', '九年级', '全学年', '数学', '人教版', '确定');
  await device.field('例:2015年7月第1版 2018年7月第7次印刷').fill('第1版');
  const base64 = png(40, 60, ['#0096ff'], () => 0).toString('base64');
  // The picture is handed to the simulated phone before the album is opened, so that the choice
  // finds it waiting.
  await device.page.evaluate((base64) => phone.pick([{ name: 'cover.png', type: 'image/png', base64 }]), base64);
  await device.button(/添加/).click();
  await device.text(/相册/).click();
  // The button to remove the picture shows that it has been taken in; submitting earlier could
  // leave it out.
  await expect(device.button(/删除/)).toBeVisible();
}
const applications = async (school: School) =>
  (await school.ask<{ name: string }[]>('/qbms/questionBankApplyRest/queryOwnQuestionBankApplyDetails', {})).filter(
    ({ name }) => name.startsWith('同步精练'),
  );

const losses: Loss[] = [
  {
    what: 'an answer card is one, though its settings are opened anew, and a class that was added gets it, too',
    path: /addClassStudentsCardReelV2s$/,
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('配答题卡');
      await fillBatch(device, 1);
      await device.press('确定');
      await option(device, 1, 'A').click();
      await setUpCard(device, '35班');
    },
    button: '发布',
    async goOn(device, school) {
      await device.press('关闭');
      await expect(device.text('发布设置')).toBeHidden();
      await device.rest();
      await setUpCard(device, '35班', '34班');
      await device.press('发布');
      await device.sees('发布成功！');
      const [card, ...earlier] = await worksOf(school, { isCard: 0 });
      // The list is newest first, so this is the card just published. It must carry both classes,
      // the one from the lost press and the one added since.
      expect(card!.userPublishDomains.map(({ classId }) => classId)).toEqual([classOf(35), classOf(34)]);
      // A duplicate would show by its number: if the newest were called 练习（2）, the suffix is cut
      // off and 练习 must not be among the earlier names.
      expect(earlier.map(({ name }) => name)).not.toContain(card!.name.replace(/（\d）$/, ''));
    },
  },
  {
    what: "a class's papers are one set, though the page of layouts was left, and a class that was added gets its own",
    path: /addClassStudentsIdiReels$/,
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('错题组卷');
      await device.tap('个性卷');
      await device.press('35班');
      await makeIndividual(device);
    },
    button: '出卷',
    async goOn(device, school) {
      await device.press('关闭');
      await device.sees('筛选习题');
      await device.rest();
      await device.press('34班');
      await makeIndividual(device);
      await makeLayout(device);
      await device.sees('出卷成功');
      const asked = await school.asked('addClassStudentsIdiReels');
      // The first request did reach the school, so 35班 has its papers already. The second must
      // name 34班 alone, or 35班 would get another set.
      expect(asked.map(({ body }) => body.ctchClassIds)).toEqual([[classOf(35)], [classOf(34)]]);
    },
  },
  {
    what: 'a meeting whose name is corrected is one, under its new name',
    path: /addOpenCourseV3$/,
    prepare: fillMeeting,
    button: '完成',
    async goOn(device) {
      await device.field('请输入课题名称').fill('期中质量分析');
      await device.press('完成');
      await device.sees('创建成功');
      await expect(device.group('期中质量分析')).toBeVisible();
      // The first press has already created the meeting under the old name. If the second had
      // added one instead of changing it, both names would be listed.
      await expect(device.group('期中质量会')).toHaveCount(0);
    },
  },
  {
    what: 'an open course whose name is corrected keeps its period',
    path: /addOpenCourseV3$/,
    async prepare(device, school) {
      await openResearch(device, school, '孙国平', '公开课');
      await device.tap('创建公开课');
      await device.field('请输入课题名称').fill('溶液的浓度');
      await device.field('请输入公开课开课地点').fill('九年级1班');
      await device.pressOn('节次', '3');
      // The check that follows the choice of a period must be over, so that the form is settled
      // before its request is lost.
      await expect(device.text('正在校验')).toBeHidden();
    },
    button: '完成',
    async goOn(device) {
      await device.field('请输入课题名称').fill('溶液的质量分数');
      await device.press('完成');
      await device.sees('创建成功');
      await expect(device.group('溶液的质量分数')).toBeVisible();
      await expect(device.group('溶液的浓度')).toHaveCount(0);
    },
  },
  {
    what: 'a preparation also gets the pages and the course that were chosen since',
    path: /addOpenCourseV3$/,
    async prepare(device, school) {
      await openResearch(device, school, '孙国平', '备课');
      await device.tap('创建备课');
      await device.field('请输入课题名称').fill('溶液');
    },
    button: '完成',
    async goOn(device) {
      await device.page.getByRole('checkbox', { name: '备课记录 化学方程式' }).click();
      await device.tap('请选择公开课');
      await device.tap('质量守恒定律');
      await device.press('确定');
      await expect(device.group('公开课')).toContainText('质量守恒定律');
      await device.press('完成');
      await device.sees('创建成功');
      // The school had the record before the course was chosen, so this text proves that the
      // second press sent the later choices along.
      await expect(device.group('溶液')).toContainText('公开课：质量守恒定律');
      await expect(device.group('备课记录 化学方程式')).toHaveCount(0);
    },
  },
  {
    what: 'a second record of the same name that is created on purpose stays a second one',
    path: /addOpenCourseV3$/,
    prepare: fillMeeting,
    button: '完成',
    async goOn(device) {
      // Leaving the form ends the attempt. What is typed afterwards is a new wish, even with the
      // same name, and must not be merged with the lost one.
      await device.press('关闭', '确定');
      await expect(device.field('请输入课题名称')).toHaveCount(0);
      await device.tap('创建会议');
      await device.field('请输入课题名称').fill('期中质量会');
      await device.press('完成');
      await device.sees('创建成功');
      // One is from the press whose reply was lost, the other from the new form.
      await expect(device.group('期中质量会')).toHaveCount(2);
    },
  },
  {
    what: "another device's work with a longer name doesn't get the questions that are typed here",
    path: /addOwnAppQbr$/,
    isCut: true,
    async prepare(device) {
      await device.openAsTeacher();
      await openSource(device, '拍照上传');
      await device.page.getByRole('textbox').last().fill('周练');
    },
    button: '下一步',
    async goOn(device, school) {
      // This longer name begins with the one typed here. An app that looked for its own work by
      // the beginning of the name would take this one, although its own request never arrived.
      await school.ask('/qbms/appQbRest/addOwnAppQbr', { name: '周练（八年级）', qrType: 1 });
      await device.press('重新加载');
      await expect(device.button('保存')).toBeEnabled();
      await device.goHome();
      // The typed work must exist on its own and be the newest, with the other device's work right
      // after it.
      expect((await worksOf(school)).slice(0, 2).map(({ name }) => name)).toEqual(['周练', '周练（八年级）']);
    },
  },
  {
    what: "a child gets a paper of its own picks, and not its father's of the same name",
    path: /addOwnQbtRedisToDb$/,
    isCut: true,
    async prepare(device) {
      await device.openAsParent();
      await device.tap('错题管理');
      await chooseMathematics(device);
      await device.tap('全选');
      await device.press('出卷');
      await device.group('名称').getByRole('textbox').fill('本周错题');
      await device.press('下一步');
      await device.sees('页面版式');
    },
    button: '出卷',
    async goOn(device, school) {
      const father = await school.asParent();
      const scope = { gradeId: '109', subjectId: '2', qbtRedisKeyType: 3 };
      // One pick is kept back, all are deleted and that one is added again, so the father's paper
      // is made from a single question. The four calls share one scope, or they would work on
      // different picks.
      const [pick] = await father.get<{ id: string }[]>('/qbms/qbRest/queryOwnQbtRedis', scope);
      await father.get('/qbms/qbRest/deleteOwnAllQbtRedis', scope);
      const qbtRedisDomains = [{ questionBankTopicId: pick!.id }];
      await father.get('/qbms/qbRest/addOwnQbtToRedis', { ...scope, qbtRedisDomains });
      await father.get('/qbms/qbRest/addOwnQbtRedisToDb', { ...scope, customName: '本周错题', outFuseSet: '111110' });
      await makeLayout(device);
      await device.sees('出卷成功');
      const papers = await worksOf(school, { makeUserType: 4, isCard: 1 });
      // The father's paper and the child's: a count of 1 would mean that the app took his for the
      // result of its own lost request.
      expect(papers.filter(({ name }) => name === '本周错题')).toHaveLength(2);
    },
  },
  {
    what: 'an application for a teaching aid is filed once',
    path: /addQuestionBankApply$/,
    prepare: fillApplication,
    button: '提交',
    async goOn(device, school) {
      await device.press('提交');
      await device.sees('提交成功！');
      expect(await applications(school)).toHaveLength(1);
    },
  },
];

// Each row becomes a test of its own, with its description as the end of the title.
for (const { what, path, isCut, prepare, button, goOn } of losses)
  test(`pressed again after a lost reply, ${what}`, async ({ device, page, school }) => {
    await prepare(device, school);
    await device.rest();
    // Set up after the preparation, so that the requests made on the way there are not lost with
    // it. A row without isCut loses the reply: the school has done the work, and the app can't
    // know.
    await (isCut ? cut : lose)(page, path);
    await device.press(button);
    await device.sees('请检查网络后重试');
    await device.rest();
    await goOn(device, school);
  });

/**
 * The orders for copies as the school received them, from whichever window they came. The tests
 * below count these.
 */
const extensions = (school: School) => school.asked('/extendQbToClassMask');

/**
 * Leaves the form filled in with 30 copies but not confirmed, so that a test can first arrange how
 * the laying runs and how its request fails.
 */
async function layCopies(device: Device, school: School) {
  await device.openAsTeacher();
  await device.openFunction('自助铺码');
  await device.pressOn(unpublished, '去铺码');
  await device.tap('按班铺码');
  await device.page.getByLabel('份数').fill('30');
  await school.control('laying', { stepMs: 0 });
}

/** That laying, which stands still if it has reached the school, gets no answer. */
async function loseLaying(device: Device, school: School, fail: typeof lose) {
  await layCopies(device, school);
  // Must follow layCopies, which makes a setting for the laying itself. If the request is cut, no
  // laying starts and there is nothing to hold.
  await school.control('laying', { holdAt: 3 });
  await fail(device.page, /appQbrToMask$/);
  await device.press('确定');
  await device.sees('请检查网络后重试');
}

test('copies of a laying that never reached the school follow none of another device', async ({ device, school }) => {
  await layCopies(device, school);
  await cut(device.page, /appQbrToMask$/);
  // The wait begins before the press, so that an early answer is not missed. The app must have
  // heard the state of things before the tablet's laying starts, or that one could be running by
  // the first answer.
  const knowsRunning = device.page.waitForResponse(/queryOwnMaskprogress$/);
  await device.press('确定');
  await device.sees('请检查网络后重试');
  await knowsRunning;
  const tablet = await school.asTeacher();
  await school.control('laying', { holdAt: 3 });
  // The same work is laid from another device, which makes it easy to mistake for the lost one.
  await tablet.get('/qbms/bbbRest/appQbrToMask', { id: workId(unpublished), isQbOrQbr: 2, isAutoMark: 0 });
  await device.page.reload();
  await expect(device.button('铺码进度33%')).toBeVisible();
  await school.control('laying', {});
  await expect(device.button('铺码进度33%')).toBeHidden();
  // That nothing is sent can't be awaited, so the app gets five seconds after the end of the
  // laying to send a wrong order.
  await device.page.waitForTimeout(5000);
  expect(await extensions(school)).toEqual([]);
});

test('copies follow a laying that the browser has sent again by itself', async ({ device, page, school }) => {
  await layCopies(device, school);
  await school.control('laying', { holdAt: 3 });
  await resend(page, /appQbrToMask$/);
  await device.press('确定');
  // The second sending is refused because the first is running. The app sees just the refusal, yet
  // the running laying is its own.
  await device.sees('已有铺码任务正在进行');
  await school.control('laying', {});
  expect(await school.body('/extendQbToClassMask')).toMatchObject({ extendCopies: 30 });
});

// Both ways of failing must end alike: after a cut request nothing runs and the second press
// starts the laying, after a lost reply the first one is already standing still at the school.
for (const [lost, fail] of Object.entries({ request: cut, reply: lose }))
  test(`copies are as many as are wanted when a laying is asked for again after a lost ${lost}`, async ({
    device,
    page,
    school,
  }) => {
    await loseLaying(device, school, fail);
    // By then the app knows what runs.
    await page.waitForTimeout(3000);
    await page.getByLabel('份数').fill('5');
    await device.press('确定');
    await expect(page.getByLabel('份数')).toBeHidden();
    await school.control('laying', {});
    await expect.poll(() => extensions(school), { timeout: 30_000 }).not.toEqual([]);
    await page.waitForTimeout(5000);
    // One order with the 5 of the second press. The 30 of the first must neither replace it nor
    // come in addition.
    expect((await extensions(school)).map(({ body }) => body.extendCopies)).toEqual([5]);
  });

const runningPath = /queryOwnMaskprogress$/;
/**
 * Resolves with the next answer about progress that names a running task. An answer without the
 * key says that nothing runs and is passed over.
 */
const knowsTask = (page: Page) =>
  page.waitForResponse(
    async (response) => runningPath.test(response.url()) && (await response.text()).includes('maskProgressKey'),
  );

test('copies of a lost laying come, though another work is refused before the school is heard of again', async ({
  device,
  page,
  school,
}) => {
  // With the progress requests aborted the app can't find out that its laying is running. The
  // refusal of the other work is then the first it hears of any.
  await page.route(runningPath, (route) => route.abort());
  await loseLaying(device, school, lose);
  await device.press('关闭');
  await device.pressOn(homework, '去铺码');
  await device.press('确定');
  await device.sees('已有铺码任务正在进行');
  await page.unroute(runningPath);
  // The laying is let go after the app has seen it, so that its end can be noticed.
  await knowsTask(page);
  await school.control('laying', {});
  await expect.poll(() => extensions(school), { timeout: 30_000 }).toHaveLength(1);
  // The refused work must not have taken the place of the first one: the order still names that
  // work and its 30 copies.
  expect(await school.body('/extendQbToClassMask')).toMatchObject({ qbId: workId(unpublished), extendCopies: 30 });
});

test('copies follow once a laying whose reply comes after its end', async ({ device, page, school }) => {
  await layCopies(device, school);
  await school.control('laying', { holdAt: 3 });
  // The reply is kept back until release is called, so the app has to learn from the progress
  // alone that its laying runs and ends.
  const release = await hold(page, /appQbrToMask$/);
  await device.press('确定');
  await knowsTask(page);
  await school.control('laying', {});
  await expect.poll(() => extensions(school), { timeout: 30_000 }).toHaveLength(1);
  // By now the copies are ordered. The late reply reports the same laying once more and must not
  // lead to a second order.
  release();
  await device.sees('已完成');
  await page.waitForTimeout(5000);
  expect(await extensions(school)).toHaveLength(1);
});

async function secondWindow(page: Page, school: School) {
  // A page of the same browser context shares its storage, and with it the login and whatever the
  // app has stored about the laying.
  const other = new Device(await page.context().newPage(), school);
  await other.page.goto(page.url());
  return other;
}

test('two windows order the copies of one laying once', async ({ device, page, school }) => {
  await layCopies(device, school);
  await school.control('laying', { holdAt: 3 });
  // The loss applies to the first window; the requests of the second one get through.
  await lose(page, /appQbrToMask$/);
  await device.press('确定');
  await device.sees('请检查网络后重试');
  const other = await secondWindow(page, school);
  // The second window must have seen the laying before it ends, or it would have no reason to
  // order copies and the test would prove nothing.
  await expect(other.button('铺码进度33%')).toBeVisible();
  await school.control('laying', {});
  await expect.poll(() => extensions(school), { timeout: 30_000 }).not.toEqual([]);
  await page.waitForTimeout(5000);
  expect(await extensions(school)).toHaveLength(1);
});
