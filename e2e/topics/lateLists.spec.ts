/*
 * Checks that saved questions keep their text while the school still answers with older lists. The
 * first test switches such answers on and off through the object from fallBehind, and sets the
 * page's clock to fixed seconds after the save, so that a slow machine cannot change the outcome.
 * The second alters the real answer on its way to the page instead. Both finally compare the texts
 * stored or sent.
 */
import type { QuestionBankTopicDomain as Question } from '@/domain/works/question';
import { workId } from '../../school/seed/works/workId';
import { expect, test } from '../fixtures';
import { fallBehind } from '../shared/fallBehind';
import { homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { question, stemOf } from './editing';

const questionsPath = '/qbms/qbRest/queryQuestionRegroupToCheck';

test('questions are saved again, and opened again, before the school’s lists know of them', async ({
  device,
  page,
  school,
}) => {
  const stored = async () => {
    const { detailList } = await school.ask<{ detailList: Question[] }>(questionsPath, {
      questionRegroupId: workId(homework),
    });
    // Keeps every copy of the added question, so that one stored twice would show as two entries.
    return detailList.map(({ topicContent }) => topicContent).filter((text) => text?.includes('新的题'));
  };
  const lists = await fallBehind(page, /queryQuestionRegroupToCheck$/);
  await device.openAsTeacher();
  await chooseFromMenu(device, homework, '校本改编');
  await device.pressOn('题目1.', '添加题目');
  await stemOf(device, '2').fill('新的题');
  const savedAt = Date.now();
  /** So many seconds after the first save, however slow the machine is. */
  const goOnAt = (seconds: number) => page.clock.setFixedTime(savedAt + seconds * 1000);
  await goOnAt(0);
  await device.press('保存');
  await device.sees('更新成功');

  await stemOf(device, '2').fill('新的题，改过');
  await goOnAt(1);
  // Waiting starts before the press, and the list is allowed to catch up only after this answer
  // has arrived. The page is thus sure to have been given an old list after its second save.
  const askedAgain = page.waitForResponse(/queryQuestionRegroupToCheck$/);
  await device.press('返回', '确定');
  await askedAgain;
  lists.areBehind = false;
  await expect(question(device, '2')).toBeHidden();
  expect(await stored()).toEqual(['新的题，改过']);

  lists.areBehind = true;
  await goOnAt(2);
  await chooseFromMenu(device, homework, '校本改编');
  // The list is behind again, so the corrected text can't have come from it.
  await expect(stemOf(device, '2')).toHaveText('新的题，改过');
  await device.pressOn('题目2', '增加赋分');
  lists.areBehind = false;
  await device.press('保存');
  await device.sees('更新成功');
  // Saving after the reopening must change the same question, neither bringing back the first text
  // nor adding a copy.
  expect(await stored()).toEqual(['新的题，改过']);
});

test('a question that was typed to record on keeps its text when the next is added', async ({
  device,
  page,
  school,
}) => {
  // The list knows of the question by now, but not yet what was typed into it.
  await page.route(/queryAppQbts$/, async (route) => {
    // Fetches the real answer and takes out just the typed text, so the question is still listed,
    // with its id and the rest.
    const response = await route.fetch();
    const text = (await response.text()).replaceAll('圆是轴对称图形', '');
    await route.fulfill({ response, body: text });
  });
  await device.openAsTeacher();
  for (const entry of ['录制微课', '新增', '单题拍照']) await device.tap(entry);
  await expect(device.button('保存')).toBeEnabled();
  await stemOf(device, '1.').fill('圆是轴对称图形');
  // Stops the page's date here, so that no time seems to pass between saving the first question
  // and coming back to add the next.
  await page.clock.setFixedTime(Date.now());
  await device.pressOn('题目1.', '录制微课');
  await expect(device.button('展开题目')).toBeVisible();
  await device.press('返回');
  await device.tap('新增');
  await stemOf(device, '2.').fill('直径是弦');
  await device.press('保存');
  const sent = async () => (await school.body('updateAppQbts')) as unknown as Question[];
  // Polls until the last save is the one with both questions; the first of them must not have been
  // overwritten by the emptied text.
  await expect
    .poll(async () => (await sent()).map(({ topicContent }) => topicContent))
    .toEqual(['圆是轴对称图形', '直径是弦']);
});
