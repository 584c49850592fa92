/*
 * Walks a parent through the book of wrong questions in mathematics: picking questions, laying out
 * a paper from them, filtering the list and clearing a marked work. The tests rest on a book that
 * holds three wrong questions, which openBook checks before it hands over, and goToLayout carries
 * a selection on to the page where the layout is chosen. The picked questions also live in a
 * basket at the school, so the tests read back the requests that fill it, empty it or turn it into
 * a paper, beside what the screen shows.
 */
import { buttonIn, expect, test, type Device } from '../fixtures';
import { textOfPdf } from '../shared/files';
import { exam, homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { chooseMathematics } from './family';

async function openBook(device: Device) {
  await device.openAsParent();
  await device.tap('错题管理');
  await chooseMathematics(device);
  await expect(device.text('共有错题3道')).toBeVisible();
}

async function goToLayout({ page, button, text }: Device, name: string) {
  await button('出卷').click();
  await expect(text('设置')).toBeVisible();
  await page.getByRole('group', { name: '名称' }).getByRole('textbox').fill(name);
  await button('下一步').click();
  await expect(page.getByRole('heading', { name: '页面版式' })).toBeVisible();
}

test.beforeEach(({ school }) => school.givePens());

test('wrong questions and a similar one become a paper, and that a similar paper', async ({ device, school }) => {
  const { page, text, button } = device;
  await openBook(device);
  await expect(button('初三上数学')).toBeVisible();
  const scope = { gradeId: '109', subjectId: '2' };
  expect(await school.body('/deleteOwnAllQbtRedis')).toEqual({ ...scope, qbtRedisKeyType: 3 });
  const monday = new Date();
  // Adding 6 modulo 7 turns getDay() into the days since Monday: Monday (1) gives 0, Wednesday (3)
  // gives 2 and Sunday (0) gives 6, so that a Sunday still belongs to the week before it.
  monday.setDate(monday.getDate() - ((monday.getDay() + 6) % 7));
  // setHours returns the time in milliseconds, so the range runs from the first millisecond of
  // Monday to the last one of today.
  expect(await school.body('/queryOwnSfsToNeaten')).toEqual({
    ...scope,
    semester: 1,
    beginTime: monday.setHours(0, 0, 0, 0),
    endTime: new Date().setHours(23, 59, 59, 0),
    beginCorrectRate: 0,
    endCorrectRate: 100,
    questionBankIds: [],
    chapterIds: [],
    sectionIds: [],
    knowledgeIds: [],
  });

  await button('出卷').click();
  await expect(text('请勾选题目')).toBeVisible();
  await device.tap('全选');
  await expect(button('已勾题目(3)')).toBeVisible();
  const first = page.getByRole('listitem').filter({ has: button('选择题目1.') });
  await buttonIn(first, '相似题 (0/2)').click();
  await button('选择题目1').click();
  await expect(buttonIn(first, '相似题 (1/2)')).toBeVisible();
  // Three wrong questions and one similar question make 4. The first tap drops the three and
  // leaves the similar one, hence 1; the second tap picks them again, so the loop ends with four
  // picked.
  for (const count of [4, 1]) {
    await expect(button(`已勾题目(${count})`)).toBeVisible();
    await device.tap('全选');
  }
  await device.rest();
  await goToLayout(device, '本周错题');
  await button('预览').click();
  await page.getByRole('img', { name: '第2页' }).waitFor();
  const entries = (await school.body('/addOwnQbtToRedis')).qbtRedisDomains as object[];
  const plain = ['questionBankId', 'questionBankTopicId'];
  // Compares the names of the fields, in their order. The similar question comes last and has two
  // more, which tie it to the question it was found for.
  expect(entries.map(Object.keys)).toEqual([plain, plain, plain, [...plain, 'topicId', 'masterTopicId']]);

  await device.back();
  await button('关闭').click();
  // Unpicks the similar question, so the paper made below must end at number 3.
  await button('选择题目4.').click();
  await goToLayout(device, '本周错题');
  // Meanwhile another of the family's phones opens the book, which empties the basket.
  await (await school.asParent()).get('/qbms/qbRest/deleteOwnAllQbtRedis', { ...scope, qbtRedisKeyType: 3 });
  // The paper must still hold the questions picked on this phone, although the basket at the
  // school has just been emptied.
  await button('出卷').click();
  await expect(text('出卷成功')).toBeVisible();
  await expect(button('已勾题目(0)')).toBeVisible();
  await expect(text('出卷成功!')).toBeVisible();
  const paper = { ...scope, customName: '本周错题', qbtRedisKeyType: 3, outFuseSet: '111110' };
  expect(await school.body('/addOwnQbtRedisToDb')).toEqual(paper);
  // Listening starts before the press, or a quick request for the file could be missed.
  const file = page.waitForRequest(/\/papers\/.*\.pdf/);
  await button('查看预览').click();
  const printed = await textOfPdf(await (await fetch((await file).url())).bytes());
  expect(printed).toContain('3.');
  expect(printed).not.toContain('4.');

  await button('返回').click();
  await expect(text('出卷成功!')).toBeVisible();
  await button('返回').click();
  await button('我的错卷').click();
  const papers = page.getByRole('group').filter({ has: button('相似卷') });
  await expect(papers).toContainText(['本周错题', '解方程错题重做', '期中错题重做']);
  await device.pressOn('本周错题', '相似卷');
  await button('确定').click();
  await expect(text('生成成功')).toBeVisible();
  await expect(text('分享')).toBeVisible();
  await page.keyboard.press('Escape');
  // The three papers listed above and the similar one just made.
  await expect(papers).toHaveCount(4);
  for (const name of ['本周错题', '本周错题（相似卷）'])
    await expect(buttonIn(device.group(name), '相似卷')).toBeDisabled();
});

test('conditions that leave nothing are reset from the bar', async ({ device }) => {
  const { text, button } = device;
  await openBook(device);
  await button('更多条件').click();
  await button(homework).click();
  await button('确定').click();
  await expect(text(/^当前条件没有筛选出任何错题/)).toBeVisible();
  await expect(button('出卷')).toBeHidden();
  await button('重置').click();
  await expect(text('共有错题3道')).toBeVisible();
});

test('the preview unpicks, and a basket that cannot be emptied leads to no paper', async ({ device, school }) => {
  const { text, button } = device;
  await openBook(device);
  await device.tap('全选');
  await button('已勾题目(3)').click();
  await button('选择题目2').click();
  await button('关闭').last().click();
  await expect(button('已勾题目(2)')).toBeVisible();

  // Set after openBook, because opening the book sends this request too and would use up the
  // failing reply.
  await school.next({ path: '/qbms/qbRest/deleteOwnAllQbtRedis', reply: { status: 1, errMsg: '系统繁忙' } });
  await goToLayout(device, '错题');
  await button('出卷').click();
  await expect(text('系统繁忙')).toBeVisible();
  // Had the paper been made after the failed emptying, questions left in the basket could have got
  // into it.
  expect(await school.asked('/addOwnQbtRedisToDb')).toHaveLength(0);
});

test('a marked work keeps its writing and its wrong questions when the family clears it', async ({ device }) => {
  await openBook(device);
  await device.back();
  await chooseFromMenu(device, exam, '清除笔迹');
  await device.press('确定', '暂不');
  await device.sees('老师已批改，不能清除笔迹');
  await device.tap('错题管理');
  await device.sees('共有错题3道');
});

test('on a phone held sideways the filter leaves room for a wrong question', async ({ device, page }) => {
  await page.setViewportSize({ width: 740, height: 360 });
  await openBook(device);
  const first = page.getByRole('listitem').filter({ has: device.button('选择题目1.') });
  await first.scrollIntoViewIfNeeded();
  // At least 80 percent of the question's area has to fit beside the filter on a screen 360 pixels
  // high.
  await expect(first).toBeInViewport({ ratio: 0.8 });
});
