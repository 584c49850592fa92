/*
 * Follows the making of papers from the choice of questions to the finished paper, for teachers
 * and for a child, from several sources: recombined questions, teaching aids, exam papers and
 * wrong answers. Ticks go into a basket kept by the school, so many checks compare the count on
 * the screen with what a reload or a later request brings back. Replies are delayed, refused or
 * held at chosen moments to see that the screen doesn't run ahead of the school.
 */
import { png } from '../../school/drawings/png';
import { expect, test, type Device } from '../fixtures';
import { textOfPdf } from '../shared/files';
import { hold } from '../shared/hold';
import { classOf, exam } from '../shared/seeded';
import { openRecombining, openSource, tick } from './picking';

/** On the page of layouts, once the sheet before it has gone. */
async function make(device: Device, button = '出卷') {
  await device.sees('页面版式');
  await device.press(button);
}

test('a question makes room for a scrollbar', async ({ device, page }) => {
  await device.openAsTeacher();
  // The journeys' browser shows none.
  await page.addStyleTag({ content: '#root { padding-right: 15px }' });
  await openRecombining(device);
  const frame = page.locator('.html-text', { hasText: '一元二次方程' }).locator('..');
  // The difference is the part that sticks out sideways. With 15 px taken from the width it must
  // still be 0.
  expect(await frame.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('questions of two pages are recombined, previewed, made and sent @main', async ({
  device,
  school,
  page,
  anotherDevice,
}) => {
  await device.openAsTeacher();
  await openRecombining(device);
  await device.press('出卷');
  await device.sees('至少需要选中一道题目');
  // Slows the storing of the tick, so that the next check catches the moment between press and
  // reply. The tick may not show as set before the school has taken it.
  await school.next({ path: '/qbms/qbRest/addOwnQbtToRedis', delay: 500 });
  await tick(device, 1).click();
  await expect(tick(device, 1)).toHaveAttribute('aria-pressed', 'false');
  await device.sees('已勾题目(1)');
  expect(await school.body('addOwnQbtToRedis')).toMatchObject({
    qbtRedisKeyType: 1,
    subjectId: '2',
    qbtRedisDomains: [{}],
  });
  await device.swipe(
    device
      .button(/^相似题/)
      .first()
      .locator('..'),
    -200,
  );
  await device.sees('2/2');
  await tick(device, 7).click();
  await device.sees('已勾题目(2)');
  // The reload drops what the page knew, so the tick found afterwards must come from the school's
  // basket.
  await page.reload();
  await openRecombining(device);
  await expect(tick(device, 1)).toHaveAttribute('aria-pressed', 'true');

  await device.press('出卷');
  await expect(device.button('下一步')).toBeDisabled();
  await expect(device.text('学科')).toHaveCount(0);
  await device.press('35班', '下一步');
  // The wait begins before the preview is pressed and is awaited later; begun after the press, it
  // could miss the file.
  const pdf = page.waitForResponse(/\.pdf/);
  await make(device, '预览');
  const text = await textOfPdf(await (await page.request.get((await pdf).url())).body());
  const basket = { qbtRedisKeyType: 1, subjectId: '2' };
  const data = await school.ask<{ topicContent: string }[]>('/qbms/qbRest/queryOwnQbtRedis', basket);
  // Takes from each question the first run of at least two Chinese characters, as a mark by which
  // to find it in the PDF.
  const [first, second] = data.map(({ topicContent }) => /\p{Script=Han}{2,}/u.exec(topicContent)![0]);
  // Number 1 must be followed by the first question of the basket, and number 2 by the second. The
  // dot matches no line break, so this needs the text of the PDF in one line.
  expect(text).toMatch(new RegExp(`1\\..*${first}.*2\\..*${second}`));
  await device.press('返回');

  // Refuses the step after the questions have been stored, so that the second attempt starts with
  // half of the work done.
  await school.next({ path: '/qbms/qbRest/addClassStudentsUnifyReels', reply: { status: 1, errMsg: '服务繁忙' } });
  await make(device);
  await device.sees('服务繁忙');
  await device.rest();
  await make(device);
  await device.sees('出卷成功', '分享');
  const made = (await school.asked('addOwnQbtRedisToDb')).map(({ body }) => body);
  const settings = {
    outFuseSet: '111110',
    isUseAnswerLine: 1,
    qrType: 1,
    isAddScore: 2,
    isShowAnswer: 4,
    isShowScore: 0,
    isPhoto: 1,
    toStudent: true,
  };
  // Three presses, two requests: one for the preview, with isPreview 0, and one for the paper,
  // with 1. The attempt after the refusal must not store the questions again.
  expect(made).toMatchObject([{ isPreview: 0 }, { isPreview: 1, ...settings }]);
  expect(made[1]).not.toHaveProperty('answerTime');
  expect(await school.body('addClassStudentsUnifyReels')).toEqual({
    id: expect.any(String),
    ctchClassIds: [classOf(35)],
  });
  const name = made[1]!.customName as string;
  await device.sees(name);
  // The parent's device must show the paper under the very name that was sent.
  const family = await anotherDevice();
  await family.openAsParent();
  await family.sees(name);
});

test('a first teaching aid is added, picked from and published', async ({ device, school, page }) => {
  await school.givePens();
  await device.openAsTeacher('黄建国');
  await openSource(device, '教辅选题');
  await device.sees('您还没有教辅，赶快去添加教辅吧～');
  await device.press('添加教辅');
  await device.pressOn('七年级数学同步练习', '添加');
  const boxes = device.button(/^第.+题$/);
  const picked = page.getByRole('button', { name: /^第.+题$/, pressed: true });
  await boxes.first().click();
  await expect(boxes.first()).toHaveCSS('border-top-color', 'rgb(0, 150, 255)');
  expect(await school.body('addOwnUserQuestionBanks')).toEqual([
    { questionBankId: expect.any(String), oqbsId: 1, isAddUserPeriod: 0 },
  ]);
  await device.tap('全选');
  // The locator is evaluated afresh at each try, so this waits until as many boxes are pressed as
  // there are on the page.
  await expect(picked).toHaveCount(await boxes.count());
  await device.rest();
  await device.tap('全选');
  await device.sees('已勾题目(0)');

  await device.press('目录');
  await device
    .button(/^\d+\s+\S/)
    .nth(1)
    .click();
  // The first page has to be gone before boxes are picked by their place, or the presses could hit
  // those of the old page.
  await expect(device.text(/^1\/\d+$/)).toHaveCount(0);
  for (const place of [0, 1]) {
    await boxes.nth(place).click();
    await device.sees(`已勾题目(${place + 1})`);
  }
  await device.press('出卷', '下一步');
  await make(device);
  await device.sees('创建成功!');
  const made = await school.body('addOwnQbtRedisToDb');
  // Unlike the recombined paper above, this one is sent without isPreview, and the undefined
  // stands for that.
  expect([made.outFuseSet, made.isPreview]).toEqual(['111110', undefined]);
  await device.press('发布班级', '12班', '完成');
  await device.sees('发布成功', '创建成功!');
  expect(await school.body('updateQbAndClassV2s')).toMatchObject({ isQbOrQbr: 2 });
  await device.press('查看');
  await device.sees('答案');
  await device.press('返回');
  await device.sees('创建成功!');
  await device.press('返回');
  await device.sees('创建作业');
});

test('what was ticked but not read again is seen before a paper is made of it', async ({ device, school }) => {
  await device.openAsTeacher();
  await openRecombining(device);
  await tick(device, 1).click();
  await device.sees('已勾题目(1)');
  // The second tick is still stored, but reading the basket afterwards fails, so the page doesn't
  // yet know its true content.
  await school.refuse('/qbms/qbRest/queryOwnQbtRedis');
  await tick(device, 2).click();
  await device.sees('服务繁忙');
  // This press brings the count up to date and goes no further. The settings open with the next
  // one, when the teacher has seen what the paper will hold.
  await device.press('出卷');
  await device.sees('已勾题目(2)');
  await device.rest();
  await expect(device.text('发布设置')).toHaveCount(0);
  await device.press('出卷');
  await device.sees('发布设置');
});

test('a finished paper gives way to what was opened meanwhile, and leaves what was ticked', async ({
  device,
  page,
}) => {
  await device.openAsTeacher();
  await openSource(device, '试卷选题');
  await device.pressOn('2022年南京市九年级数学期末卷', '勾选题目');
  const ticks = device.button(/^选择题目/);
  await ticks.first().click();
  await device.sees('已勾题目(1)');
  await device.press('出卷', '下一步');
  // Holds the making of the paper, so that the teacher can close the sheet, tick another question
  // and open a new sheet before it is finished.
  const release = await hold(page, /addOwnQbtRedisToDb$/);
  await make(device);
  await device.press('关闭');
  await expect(device.text('页面版式')).toHaveCount(0);
  await ticks.nth(1).click();
  await expect(ticks.nth(1)).toHaveAttribute('aria-pressed', 'true');
  await device.press('输入页码');
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeVisible();
  release();
  await device.sees('出卷成功');
  // The late success may be announced, but must not close the sheet that was opened since.
  await expect(sheet).toBeVisible();
  await page.goBack();
  await device.rest();
  // Two were ticked and one went into the paper. The one ticked during the making has to stay in
  // the basket.
  await device.sees('已勾题目(1)');
  await expect(ticks.nth(1)).toHaveAttribute('aria-pressed', 'true');
});

test('an exam paper is found by its area, and the basket is looked at and emptied', async ({ device, school }) => {
  await device.openAsTeacher();
  await openSource(device, '试卷选题');
  await device.sees('九年级人教版', '2022年南京市九年级数学期末卷');
  // Opening the list with its grade and edition already filled in must cost one request, not one
  // for each filter.
  expect(await school.asked('queryAllBkQuestionBanks')).toHaveLength(1);
  await device.press('区域', '选择地区');
  await device.tap('杭州市');
  await device.press('保存');
  await expect(device.text('选择地区')).toHaveCount(0);
  await device.press('确定');
  await expect(device.button('勾选题目')).toHaveCount(1);
  expect(await school.body('queryAllBkQuestionBanks')).toMatchObject({ qbType: 2, areaId: '330100' });
  await device.pressOn('2023年杭州市中考数学模拟卷', '勾选题目');
  const ticks = device.button(/^选择题目/);
  // The places are 0, 1 and 0 again. Before the third tick the page is turned, so it falls on
  // another question and the count goes on to 3 and not back to 1.
  for (const [count, place] of [0, 1, 0].entries()) {
    if (count === 2) {
      await device.press('输入页码', '2');
      await device.sees('2/2');
    }
    await ticks.nth(place).click();
    await device.sees(`已勾题目(${count + 1})`);
  }
  // Opens the basket and takes the third question out again, hence 2.
  await device.press('已勾题目(3)', '选择题目3');
  await device.sees('已勾题目(2)');
  await device.press('清空选题', '确定');
  await device.sees('已勾题目(0)');
  await expect(device.text('清空选题')).toHaveCount(0);
});

test('a teaching aid is given up, and another applied for', async ({ device, school, page }) => {
  await device.openAsTeacher();
  await openSource(device, '教辅选题');
  await device.press('更换教辅');
  const former = device.text('九年级数学同步练习');
  await device.swipeLeft(former);
  await device.press('删除');
  await expect(former).toBeHidden();
  await device.press('添加教辅', '申请教辅(委托电子化）');
  // Each press on submit must stop at the first thing still lacking. The calls below fill in one
  // after the other: name, grade with subject and edition, printing, cover.
  async function refused(text: string) {
    await device.press('提交');
    await device.sees(text);
    await device.rest();
  }
  await refused('请输入教辅名称');
  await device.field('请输入您要申请的教辅名称').fill('同步精练');
  await refused('请输入年级学科版本');
  await device.press('请选择', '九年级', '全学年', '数学', '人教版', '确定');
  await device.sees('九年级数学人教版');
  await refused('请输入印刷版次');
  await device.field('例:2015年7月第1版 2018年7月第7次印刷').fill('第1版');
  await refused('请上传教辅封面');
  const base64 = png(40, 60, ['#0096ff'], () => 0).toString('base64');
  // The picture has to lie ready on the phone before the album is opened.
  await page.evaluate((base64) => phone.pick([{ name: 'cover.png', type: 'image/png', base64 }]), base64);
  await device.button(/添加/).click();
  await device.text(/相册/).click();
  await expect(device.button(/删除/)).toBeVisible();
  // What was chosen can't be changed any more.
  const release = await hold(page, /addQuestionBankApply$/);
  await device.press('提交');
  // With force the click skips Playwright's checks, which would otherwise wait for a field that no
  // longer takes presses. No dialog may open from it while the application is being sent.
  await device.text('九年级数学人教版').click({ force: true });
  await device.rest();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  release();
  await device.sees('提交成功！');
  expect(await school.body('addQuestionBankApply')).toMatchObject({
    coverUrl: expect.stringMatching(/^http/),
    termIndex: 2,
    semester: null,
  });

  // Finishes the application on the school's side. The other one stays pending, so the list has to
  // tell the two states apart.
  await school.control('application', { name: '同步精练', status: 3 });
  await device.press('确定', '申请教辅(委托电子化）', '申请列表');
  await expect(device.group('九年级数学课时作业本')).toContainText('申请中');
  await device.pressOn('同步精练', '已完成');
  await device.press('联系管理员');
  await device.sees('拨打热线');
});

test('layered papers are made of a class’s wrong questions', async ({ device, school }) => {
  await device.openAsTeacher();
  await device.tap('错题组卷');
  await device.tap('分层卷');
  await device.press('35班', '出卷', '下一步');
  await device.sees('发布设置');
  await device.press('下一步');
  await make(device);
  await expect(device.button('预览')).toHaveCount(0);
  await device.sees('出卷成功', '分享');
  expect(await school.body('addClassStudentsLayeredReels')).toMatchObject({
    layereds: [0, 50, 100],
    beginCorrectRate: 0,
    endCorrectRate: 100,
  });
});

test('a child ticks what it got wrong, and gets a paper of it', async ({ device }) => {
  await device.openAsParent();
  await device.pressOn(exam, '勾选标错');
  // The first question can't be ticked from the start, so the second is used. After the paper is
  // made and the page reloaded, that one must be locked as well, which shows that the school has
  // kept it.
  await expect(tick(device, 1)).toBeDisabled();
  await tick(device, 2).click();
  await device.sees('已勾题目(1)');
  await device.press('出卷', '九年级', '下一步');
  await make(device);
  await device.sees('出卷成功');
  await device.page.reload();
  await device.pressOn(exam, '勾选标错');
  await expect(tick(device, 2)).toBeDisabled();
});
