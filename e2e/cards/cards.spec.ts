/*
 * Tests answer cards and papers from the teacher's taps to what the school receives: building,
 * reusing, deleting and publishing a card, and filling a basket for a paper. The tests drive the
 * app through a device, then read the requests that the school recorded to check what was really
 * sent. Failures and delays are prepared before the step that meets them, by a queued reply or a
 * held route.
 */
import { expect, test } from '../fixtures';
import { classOf, exam } from '../shared/seeded';
import { fillBatch, option } from './cardEditor';

test.beforeEach(({ school }) => school.givePens());

test('a card is built from nothing and published, and a family has it @main', async ({
  device,
  school,
  anotherDevice,
}) => {
  const { text, button } = device;
  // The clock has to be in place before the app opens, so that the app's timers run on it and can
  // be moved forward later.
  await device.page.clock.install();
  await device.openAsTeacher();
  await device.tap('配答题卡');
  await expect(text('自制题卡')).toBeVisible();
  await button('发布').click();
  await expect(text('请至少添加一个题型')).toBeVisible();
  await fillBatch(device, 3);
  await button('增加单题分值').click();
  await button('确定').click();
  // Three questions, raised to 2 points each, make 6.
  await expect(text('一、单选题 (6分)')).toBeVisible();
  await device.rest();
  await button('发布').click();
  await expect(text('单选题/判断题请选择一个答案')).toBeVisible();
  // Answers question 1 with A, 2 with B and 3 with C; the card opened again below is checked
  // against the B of question 2.
  for (const [place, mark] of [...'ABC'].entries()) await option(device, place + 1, mark).click();
  await button('返回').click();
  await device.sees('题卡还未发布，确定要离开吗？');
  await button('取消').click();
  await device.rest();
  await button('发布').click();
  await expect(text('总分:6')).toBeVisible();
  await button('35班').last().click();
  await button('发布').last().click();

  await button('查看').click();
  await expect(text('发布成功！')).toBeVisible();
  // Looking at the card before the school has stored it must not ask for it.
  expect(await school.asked('queryQuestionRegroupToJobCheck')).toEqual([]);
  const sent = await school.body('addClassStudentsCardReelV2s');
  const first = { qbTypeId: 102, questionNumber: '1', answerContent: 'A', optionCount: 4, score: 2 };
  // An empty object matches any question, but the list must have exactly three entries.
  expect(sent).toMatchObject({
    ctchClassIds: [classOf(35)],
    qbrTitleDomains: [{ qbTypeId: 102, questionBankTopicDomains: [first, {}, {}] }],
  });
  expect(sent).not.toHaveProperty('qbrClassSets');
  // The button waits for the school to store the card.
  await device.page.clock.fastForward(2000);
  await button('查看').click();
  await expect(option(device, 2, 'B')).toBeChecked();
  await expect(button('发布')).toHaveCount(0);
  await device.rest();
  await button('返回').click();
  await expect(text('错题组卷')).toBeVisible();

  // A second device with its own session shows that the card reached the family, found by the name
  // that was sent.
  const family = await anotherDevice();
  await family.openAsParent();
  await expect(family.group((sent.questionRegroupDomain as { name: string }).name)).toBeVisible();
});

test('a stored card is used again, and deleted', async ({ device }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  // A locator is looked up anew at each use, so it can be defined before the list with the card is
  // on screen.
  const stored = device.group('八年级周练答题卡').last();
  await device.tap('配答题卡');
  await button('我的题卡').click();
  await expect(stored).toContainText(/数学.*发布时间：\d{8}/);
  await stored.getByRole('button', { name: '使用模板' }).click();
  await expect(option(device, 1, 'B')).toBeChecked();
  await button('编辑').first().click();
  await device.field('请输入名称').fill('基础题');
  await button('三').click();
  await button('确定').click();
  await expect(text('三、基础题 (24分)')).toBeVisible();

  await button('我的题卡').click();
  await stored.hover();
  await device.swipeLeft(stored);
  await button('删除').click();
  await button('确定').click();
  await expect(text('删除成功')).toBeVisible();
  // After the deletion the locator would find another card of the same name, so this also requires
  // that none is left in view.
  await expect(stored).toBeHidden();
});

test('a unified paper holds what is ticked, whatever its basket held', async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  // The first attempt to empty the basket is refused, so the paper is right only if the app
  // empties it again before adding.
  await school.next({ path: '/qbms/qbRest/deleteOwnAllQbtRedis', reply: { status: 1, errMsg: '系统繁忙' } });
  await device.tap('错题组卷');
  await device.tap('统一卷');
  for (const name of ['35班', exam, '出卷', '下一步']) await button(name).click();
  await button('取消全选').click();
  await button('出卷').click();
  await expect(text('请勾选题目')).toBeVisible();
  await button(/^选择题目/)
    .first()
    .click();
  await button(/^相似题 \(0\/[1-9]/)
    .first()
    .click();
  await device.page.getByRole('group', { name: '相似题' }).getByRole('button', { name: '选择题目1' }).click();
  // One ticked question and one similar to it make two.
  await expect(text('已勾题目(2)')).toBeVisible();
  await device.rest();
  await button('出卷').click();
  await expect(text('文档名称')).toBeVisible();
  // The refused request and one more. The second entry below must name a master topic, while the
  // first may be anything.
  expect(await school.asked('deleteOwnAllQbtRedis')).toHaveLength(2);
  expect(await school.body('addOwnQbtToRedis')).toMatchObject({
    qbtRedisKeyType: 3,
    qbtRedisDomains: [{}, { masterTopicId: expect.any(String) }],
  });
});

test('a basket is emptied for the second try, however late it was emptied at first', async ({ device, school }) => {
  const { page, text, button } = device;
  await device.openAsTeacher();
  let answer = () => {};
  // The function given to a promise runs at once, so `answer` already releases the route when the
  // next line is reached.
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route(
    /deleteOwnAllQbtRedis/,
    async (route) => {
      // The school empties the basket right away; only its reply is held back from the app. With
      // `times: 1`, later requests pass untouched.
      const response = await route.fetch();
      await held;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await device.tap('错题组卷');
  await device.tap('统一卷');
  for (const name of ['35班', exam, '出卷', '下一步']) await button(name).click();
  await expect(button('取消全选')).toBeVisible();
  await button('出卷').click();
  await expect(text('文档名称')).toBeVisible();
  // Released only after the first paper has been reached, so the late reply meets an app that has
  // already moved on.
  answer();
  await page.goBack();
  await device.rest();
  await button('出卷').click();
  // Polls because the second request is sent some time after the tap.
  await expect.poll(() => school.asked('addOwnQbtToRedis')).toHaveLength(2);
  // The held request and two that went straight through. Fewer would mean that the second try
  // relied on an earlier emptying.
  expect(await school.asked('deleteOwnAllQbtRedis')).toHaveLength(3);
});

test('a general template is adjusted and published without its unanswered end', async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsDeveloper();
  for (const name of ['我的', '设置', '通用题卡', '20题选择题卡']) await button(name).click();
  await option(device, 1, 'A').click();
  // Three marks on one question turn it into one with several answers, which the title checked
  // next shows.
  for (const mark of 'ABD') await option(device, 2, mark).click();
  await expect(text('一、不定项 (2分)')).toBeVisible();
  await button('编辑').click();
  await device.tap('选项数');
  for (let count = 1; count <= 3; count++) await button('增加全部设置').click();
  await button('确定').click();
  // With three options left, D is gone, and the answer ABD is sent as AB below.
  await expect(option(device, 2, 'D')).toBeHidden();
  await button('发布').click();
  await expect(text('总分:2')).toBeVisible();
  await button('35班').last().click();
  await button('发布').last().click();
  await expect(text('发布成功！')).toBeVisible();
  const questionBankTopicDomains = [
    { qbTypeId: 102, answerContent: 'A', optionCount: 3 },
    { qbTypeId: 117, answerContent: 'AB', optionCount: 3 },
  ];
  // The list has to match in length too, so the questions left without an answer must not be sent.
  expect(await school.body('addClassStudentsCardReelV2s')).toMatchObject({
    questionRegroupDomain: { superId: expect.any(String) },
    qbrTitleDomains: [{ questionBankTopicDomains }],
  });
});
