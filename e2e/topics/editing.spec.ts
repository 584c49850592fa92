/*
 * Checks how questions get into a work and are changed there, whether they come from a PDF, are
 * typed in or belong to a seeded work. A test usually opens a work, edits it through the question
 * and stemOf locators, saves, and then compares the message on the screen with what was sent
 * (lastUpdate) or stored (storedIn). Several tests make a save or a reply fail on purpose, to
 * prove that nothing is lost or stored twice. In the lists of questions, headings are rows as
 * well, so the first question of a work with a heading stands at index 1.
 */
import type { QuestionBankTopicDomain as Question } from '@/domain/works/question';
import { workId } from '../../school/seed/works/workId';
import { expect, test, type School } from '../fixtures';
import { textOfPdf } from '../shared/files';
import { hold } from '../shared/hold';
import { homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { paperWith, pickPdf, question, startWork, stemOf } from './editing';

const exportPath = '/qbms/questionRegroupRest/exportQuestionRegroupToWord';

/**
 * The double cast is needed because this request carries a bare list of questions as its body.
 */
const lastUpdate = async (school: School) => (await school.body('updateAppQbts')) as unknown as Question[];

/**
 * The export answers with an address, from which the bytes are then fetched. They serve both as a
 * document to upload and as a printed paper to read.
 */
async function paperOf(school: School, id: unknown) {
  const { wordUrl } = await (await school.asTeacher()).get<{ wordUrl: string }>(exportPath, { id });
  return new Uint8Array(await (await fetch(wordUrl)).arrayBuffer());
}
async function storedIn(school: School, questionRegroupId: unknown) {
  const path = '/qbms/qbRest/queryQuestionRegroupToCheck';
  return (await (await school.asTeacher()).get<{ detailList: Question[] }>(path, { questionRegroupId })).detailList;
}

test('a PDF becomes a work, which is edited later', async ({ device, school }) => {
  const { page, text, button, rest } = device;
  await startWork(device, 'PDF上传', '单元测试');
  // The two ticked styles are the ones sent later as titleUseTypes 'china' and
  // topicContentUseTypes 'number'.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText(['一', '1']);
  // Uses the export of the seeded homework as the upload, so its questions have to survive the way
  // out to a PDF and back.
  await pickPdf(device, await paperOf(school, workId(homework)));
  await question(device, '1.').getByRole('checkbox', { name: 'B' }).click();
  await button('提交').click();
  await expect(text('创建成功!')).toBeVisible();
  const sent = await school.body('WordToDb');
  expect(sent).toMatchObject({ isToDb: 0, titleUseTypes: 'china', topicContentUseTypes: 'number' });
  const rows = sent.questionBankTopicDomains as Question[];
  // Counts the rows by kind: 4 headings (isTitle 0) and 10 questions (isTitle 1), which makes 14
  // rows.
  expect([0, 1].map((kind) => rows.filter(({ isTitle }) => isTitle === kind).length)).toEqual([4, 10]);
  expect(rows[1]).toMatchObject({ qbTypeId: '102', optionCount: 4, answerContent: 'B' });
  // Texts that surround the questions on the sheet must not end up in a row.
  expect(JSON.stringify(rows)).not.toMatch(/第一中学|二次函数的图象与性质|页/);

  await device.openAsTeacher();
  await chooseFromMenu(device, '单元测试', '校本改编');
  await device.pressOn('题目1.', '添加题目');
  await stemOf(device, '2').fill('新的题');
  await button('保存').click();
  await expect(text('更新成功')).toBeVisible();
  await expect(button('保存')).toBeDisabled();
  await device.pressOn('题目2', '增加赋分');
  await stemOf(device, '1.').fill('改过的题');
  await rest();
  await button('返回').click();
  // Leaving with unsaved changes asks first, and the press on 确定 below saves them. The stored
  // questions prove it, since the second round of edits is never saved with the button.
  await expect(text('您要保存当前编辑信息吗？')).toBeVisible();
  await button('确定').click();
  await expect(question(device, '1.')).toBeHidden();
  const stored = await storedIn(school, sent.questionBankId);
  // The 14 imported rows and the added question.
  expect(stored).toHaveLength(15);
  // Skips the heading at index 0. The added question took number 2, so the one that had it before
  // must now be number 3.
  expect(stored.slice(1, 4)).toMatchObject([
    { topicContent: '改过的题' },
    { questionNumber: 2, topicContent: '新的题', score: 2 },
    { questionNumber: 3 },
  ]);
});

test('imported questions whose save gets no answer are corrected and sent anew', async ({ device, page, school }) => {
  // The clock has to be replaced before the screens start their timers; otherwise runFor could not
  // move them.
  await page.clock.install();
  await startWork(device, 'PDF上传', '单元测试');
  await pickPdf(device, await paperWith(2));
  const path = /WordToDb$/;
  await expect(device.button('提交')).toBeEnabled();
  // The handler neither answers nor passes the request on, so it hangs. With times set to 1, the
  // second attempt gets through to the school.
  await page.route(path, () => undefined, { times: 1 });
  // Makes sure that the request is on its way before the clock is moved.
  await Promise.all([page.waitForRequest(path), device.press('提交')]);
  // Lets 46 seconds pass at once, after which the screen has to accept corrections and another
  // press.
  await page.clock.runFor(46_000);
  await stemOf(device, '1.').fill('改过的题');
  // The hanging first request fails at the second press, which shows that it is given up and
  // cannot store the old text beside the new one.
  await Promise.all([page.waitForEvent('requestfailed', (request) => path.test(request.url())), device.press('提交')]);
  await device.sees('创建成功!');
  const { questionBankTopicDomains } = await school.body('WordToDb');
  // An array in toMatchObject must match in length too: two questions, the first with the
  // corrected text, the second free in its content.
  expect(questionBankTopicDomains).toMatchObject([{ topicContent: '改过的题' }, {}]);
});

test('imported questions are saved also by an answer that comes late', async ({ device, page }) => {
  await page.clock.install();
  await startWork(device, 'PDF上传', '单元测试');
  await pickPdf(device, await paperWith(2));
  await expect(device.button('提交')).toBeEnabled();
  // The request is held until release is called, so its answer comes after the 46 seconds in which
  // the screen waits.
  const release = await hold(page, /WordToDb$/);
  await Promise.all([page.waitForRequest(/WordToDb$/), device.press('提交')]);
  await page.clock.runFor(46_000);
  release();
  await device.sees('上传成功');
  await device.back();
  // The late answer counts as the save, so going back must not lead to the same questions waiting
  // to be submitted again.
  await expect(device.button('提交')).toBeHidden();
});

test("an answer survives a slip, and isn't given up unasked", async ({ device, school }) => {
  const { button, pressOn, rest } = device;
  const first = question(device, '1.');
  // Locators search anew at each use, so this one can be made before the work is open and still
  // finds option D after it was taken away and put back.
  const answer = first.getByRole('checkbox', { name: 'D' });
  const isChosen = () => expect(answer).toBeChecked();
  await device.openAsTeacher();
  await chooseFromMenu(device, homework, '校本改编');
  await answer.click();
  // The question has four options, so one fewer removes D, the chosen answer. Putting it back must
  // also bring back the choice.
  await pressOn('题目1.', '减少答案数量');
  await expect(answer).toHaveCount(0);
  await pressOn('题目1.', '增加答案数量');
  await isChosen();
  // A blank to fill in has no options. The answer must outlast the change to that type and back.
  for (const type of ['填空题', '单选题']) await first.getByText(type, { exact: true }).click();
  await isChosen();

  await rest();
  await pressOn('题目1.', '减少答案数量');
  await button('保存').click();
  await device.sees('题目1的答案已被去掉，确定不设答案并保存吗？');
  await button('取消').click();
  // Cancelling the question about the lost answer must keep the whole update from being sent.
  expect(await school.asked('updateAppQbts')).toEqual([]);
  await rest();
  await pressOn('题目1.', '增加答案数量');
  await isChosen();
  await button('保存').click();
  await device.sees('更新成功');
  // Index 1 is the first question, after the heading.
  expect((await lastUpdate(school))[1]).toMatchObject({ qbTypeId: '102', optionCount: 4, answerContent: 'D' });
  await rest();
  await pressOn('题目1.', '减少答案数量');
  await button('保存').click();
  await button('确定').click();
  // Polls because the press does not wait for the request, and until it is sent the last update is
  // still the previous one, with 4 options.
  await expect.poll(async () => (await lastUpdate(school))[1]).toMatchObject({ optionCount: 3, answerContent: '' });
});

test('a document that is too long, has no numbers or is none leaves the screen usable', async ({ device, school }) => {
  await startWork(device, 'PDF上传', '单元测试');
  // The cases run one after another on the same screen, so each also proves that the failure
  // before it left the screen usable. 201 is the smallest count over the limit of 200, and the
  // last case begins like a PDF but cannot be parsed.
  for (const [bytes, message] of [
    [await paperWith(201), '当前上传题数超过200，请编辑后重新上传'],
    [await paperWith(0), '未识别到题目，请检查上传文件内容'],
    [Buffer.from('%PDF-1.7 damaged'), '文件解析错误'],
  ] as const) {
    await pickPdf(device, bytes);
    await expect(device.text(message)).toBeVisible();
  }
  // The next document gets the work that the first was for.
  expect(await school.asked('/addOwnAppQbr')).toHaveLength(1);
});

test('typed questions are stored once, also when opening and export have to be tried again @main', async ({
  device,
  school,
}) => {
  const { page, text, button, tap, rest } = device;
  // Has to be set before startWork, which sends this request on its way to the questions.
  await school.next({ path: '/qbms/appQbRest/addOwnAppQbr', reply: { status: 1, errMsg: '稍后再试' } });
  await startWork(device, '拍照上传', '手写题');
  await button('重新加载').click();
  await expect(button('其他')).toBeInViewport();
  await stemOf(device, '1').fill('长方形 width: 5 cm');
  await device.putPhotoInAlbum();
  await device.pressOn('题目1', '题干插入图片');
  await tap('从手机相册选择');
  await expect(stemOf(device, '1').locator('img')).toBeAttached();
  await device.pressOn('题目1', '添加题目');
  await expect(stemOf(device, '2')).toBeFocused();
  await page.keyboard.type('正方形😀');
  // Makes the export fail after the questions themselves were sent, so the next save has to finish
  // the job without storing them again.
  await school.next({ path: exportPath, reply: { status: 1, errCode: 200400, errMsg: '系统繁忙' } });
  await button('保存').click();
  await expect(text('系统繁忙')).toBeVisible();
  const [first] = await lastUpdate(school);
  // The text typed first looks like a style rule and must come through unchanged, with the image
  // directly behind it.
  expect(first?.topicContent).toContain('长方形 width: 5 cm<img src="data:image/png;base64,');
  await rest();
  await button('保存').click();
  await expect(text('创建成功!')).toBeVisible();
  // Two questions after two saves: the second save did not add copies.
  expect(await storedIn(school, first?.questionBankId)).toHaveLength(2);
  const paper = await paperOf(school, first?.questionBankId);
  // The s flag lets the dot match line breaks, as the two stems may stand on different lines of
  // the page.
  expect(await textOfPdf(paper)).toMatch(/长方形.*正方形😀/s);
  // Reads the raw bytes, because the extracted text cannot tell whether the photo was drawn.
  expect(Buffer.from(paper).includes('/Subtype /Image')).toBe(true);
});

test('a paste is undone and redone like typing', async ({ device }) => {
  const { keyboard } = device.page;
  await startWork(device, '拍照上传', '手写题');
  const stem = stemOf(device, '1');
  await stem.click();
  await keyboard.type('甲');
  // A paste event sent by script inserts nothing by itself in the browser. The text can therefore
  // appear only if the field's own handler puts it in, and that handler has to keep the undo
  // history right.
  await stem.evaluate((field) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', '乙');
    field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  });
  await expect(stem).toHaveText('甲乙');
  // Undo must take back the paste alone and leave the character typed before it.
  await keyboard.press('Control+z');
  await expect(stem).toHaveText('甲');
  await keyboard.press('Control+Shift+z');
  await expect(stem).toHaveText('甲乙');
});

test('a question that students have answered returns to its place', async ({ device }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await chooseFromMenu(device, homework, '校本改编');
  // Read before the deletion, to recognise the question when it comes back.
  const first = await stemOf(device, '1.').innerText();
  await device.pressOn('题目1.', '删除此题');
  await button('确定').click();
  await expect(question(device, '1.')).toBeHidden();
  await button('保存').click();
  // The deletion is taken on the screen at first and refused when saving. The question must then
  // return to number 1 with its old text, and the next save must succeed.
  await expect(text('该题已有学生作答，不能删除')).toBeVisible();
  await expect(stemOf(device, '1.')).toHaveText(first, { useInnerText: true });
  await device.rest();
  await button('保存').click();
  await expect(text('更新成功')).toBeVisible();
});

test('a card takes its texts from a document', async ({ device, school }) => {
  await device.openAsTeacher();
  await device.tap('作业管理');
  await device.button('作业').click();
  await chooseFromMenu(device, '第二十一章测验答题卡', '校本改编');
  await device.tap('文件关联');
  await pickPdf(device, await paperWith(2));
  await device.button('保存').click();
  // Leaves out the headings, so the two stems of the document have to land in the first two
  // questions of the card.
  const stems = (await lastUpdate(school)).filter(({ isTitle }) => isTitle === 1).map((one) => one.topicContent);
  expect(stems.slice(0, 3)).toEqual(['求第1个数。', '求第2个数。', '']);
});

test('a question is typed to record on, and the next follows it', async ({ device, school }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  for (const entry of ['录制微课', '新增', '单题拍照']) await tap(entry);
  await expect(button('保存')).toBeEnabled();
  await expect(question(device, '1.').getByRole('button', { name: '判断题', pressed: true })).toBeVisible();
  await stemOf(device, '1.').fill('圆是轴对称图形');
  await device.pressOn('题目1.', '录制微课');
  await expect(question(device, '1.')).toBeHidden();
  // The typed text must have reached the recording screen, where it is folded away at first.
  await button('展开题目').click();
  await tap('原题');
  await expect(text('圆是轴对称图形')).toBeVisible();
  await button('返回').click();
  await tap('新增');
  await stemOf(device, '2.').fill('直径是弦');
  await button('保存').click();
  // Counts the questions that carry an id. Polling bridges the time until the second save replaces
  // the first as the last update.
  await expect.poll(async () => (await lastUpdate(school)).filter(({ id }) => id)).toHaveLength(2);
});

test('a document to record on ends in the offer to lay code', async ({ device }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  for (const entry of ['录制微课', '新增', '上传Pdf']) await tap(entry);
  await pickPdf(device, await paperWith(2));
  await button('提交').click();
  // Reading the document and saving it may take longer than the usual wait of an expectation.
  await expect(text('是否自动铺码?')).toBeVisible({ timeout: 15_000 });
  await device.tap('否');
  await expect(question(device, '1.')).toBeHidden();
});
