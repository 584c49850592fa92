/*
 * Checks that a class gets its paper or card once, even when the request or its reply is lost, or
 * hangs, and the teacher tries again or turns to another class in between. What counts is read
 * back from the school and not from the screen: made finds the works of the running test, linksOf
 * their classes, and papersOf and cards put the two together. The start time shared by these
 * helpers is set anew before each test.
 */
import { fillBatch, option } from '../cards/cardEditor';
import { expect, test, type Device, type School } from '../fixtures';
import { hold } from '../shared/hold';
import { cut, lose } from '../shared/lose';
import { classOf } from '../shared/seeded';

/**
 * The keys matter as well as the functions: they go into the names of the tests, and one
 * expectation below depends on "reply".
 */
const failures = { request: cut, reply: lose };
let start = 0;

test.beforeEach(async ({ school }) => {
  // Works made before this moment are left out by made, so what earlier tests created doesn't
  // disturb the counts.
  start = Date.now();
  await school.givePens();
});

interface Work {
  id: string;
  createTime: number;
}
interface Link {
  classId: string;
  qbrClassSet: { startTime: number };
}
interface Card {
  detailList: { questionBankTopicDomains: { answerContent: string }[] }[];
}

/** The works, or with `isCard` 0 the cards, that 王芳 has made in this journey, the first one first. */
async function made(school: School, isCard = 1) {
  const filter = { pageNumber: 1, pageSize: 100, isCard };
  const works = await school.ask<Work[]>('/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2', filter);
  // Turned round because the list comes with the newest first, while the expectations below follow
  // the order of making.
  return works.filter(({ createTime }) => createTime >= start).reverse();
}
const linksOf = ({ id }: Work, school: School) =>
  school.ask<Link[]>('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', { qbId: id, isQbOrQbr: 2 });

/** When each paper of a class opens. */
async function papersOf(number: number, school: School) {
  const links = await Promise.all((await made(school)).map((paper) => linksOf(paper, school)));
  // Another class gives an empty list, which flatMap drops, so the length of the result is the
  // number of papers of this class.
  return links.flat().flatMap(({ classId, qbrClassSet }) => (classId === classOf(number) ? qbrClassSet.startTime : []));
}

/** Each card's right answer, and the classes that have it. */
async function cards(school: School) {
  const describe = async (card: Work) => {
    const asked = { questionRegroupId: card.id, isReport: 0, isQuerySfs: 1 };
    const { detailList } = await school.ask<Card>('/qbms/qbRest/queryQuestionRegroupToJobCheck', asked);
    const classIds = (await linksOf(card, school)).map(({ classId }) => classId);
    // Going through the classes in a fixed order makes the text predictable. A card with answer A
    // for both would read "A 34 35", whichever was linked first.
    const classes = [34, 35].filter((number) => classIds.includes(classOf(number)));
    return [detailList[0]!.questionBankTopicDomains[0]!.answerContent, ...classes].join(' ');
  };
  return Promise.all((await made(school, 0)).map(describe));
}

for (const kind of ['个性卷', '分层卷'])
  for (const [lost, fail] of Object.entries(failures))
    test(`${kind} are made for the class that was chosen, though another got its own after a lost ${lost}`, async ({
      device,
      page,
      school,
    }) => {
      async function screen() {
        await device.tap('错题组卷');
        await device.tap(kind);
      }
      // The classes are toggled and not set. The second call presses 35班 again, which takes it
      // out, and leaves 34班 alone as chosen; the third call swaps them back.
      async function makeFor(...toggled: string[]) {
        await device.press(...toggled, '出卷', '下一步');
        await device.sees('发布设置');
        await device.rest();
        await device.press('下一步');
        await device.sees('页面版式');
        await device.press('出卷');
      }
      await device.openAsTeacher();
      await screen();
      await fail(page, /addClassStudents(Idi|Layered)Reels$/);
      await makeFor('35班');
      await device.sees('请检查网络后重试');
      await device.rest();
      await device.press('关闭');
      await device.sees('筛选习题');
      await makeFor('35班', '34班');
      await device.sees('出卷成功');
      // Kept with the opening times, so that the last check notices a changed paper as well as an
      // added one.
      const others = await papersOf(34, school);
      await device.press('取消');
      await screen();
      await makeFor('34班', '35班');
      await device.sees('出卷成功');
      // After a lost reply the school had already made this paper, after a lost request it had
      // not. Either way the repeated order must end with exactly one.
      expect(await papersOf(35, school)).toHaveLength(1);
      expect(await papersOf(34, school)).toEqual(others);
    });

async function startCard(device: Device, answer: string) {
  await device.tap('配答题卡');
  await fillBatch(device, 1);
  await device.press('确定');
  await option(device, 1, answer).click();
}
async function publishTo(device: Device, ...classNames: string[]) {
  await device.press('发布');
  await device.sees('发布设置');
  await device.press(...classNames);
  await device.rest();
  await device.press('发布');
}
async function closeSheet(device: Device) {
  await device.press('关闭');
  await expect(device.text('发布设置')).toBeHidden();
  await device.rest();
}
const cardPath = /addClassStudentsCardReelV2s$/;

for (const [lost, fail] of Object.entries(failures)) {
  /** With the card still open. */
  async function failToPublish(device: Device, ...classNames: string[]) {
    await startCard(device, 'A');
    await fail(device.page, cardPath);
    await publishTo(device, ...classNames);
    await device.sees('请检查网络后重试');
    await device.rest();
    await closeSheet(device);
  }

  test(`after a lost ${lost} a card is made with its own key, though another class got another one`, async ({
    device,
    school,
  }) => {
    await device.openAsTeacher();
    await failToPublish(device, '35班');
    // Gives up the card that failed. The same card is built again below, after a different one
    // went to the other class, and must still be recognised as the first.
    await device.press('返回', '确定');
    await startCard(device, 'B');
    await publishTo(device, '34班');
    await device.sees('发布成功！');
    await device.goHome();
    await startCard(device, 'A');
    await publishTo(device, '35班');
    await device.sees('发布成功！');
    expect((await cards(school)).sort()).toEqual(['A 35', 'B 34']);
  });

  test(`after a lost ${lost} a card that is published to another class stays with the first`, async ({
    device,
    school,
  }) => {
    await device.openAsTeacher();
    await failToPublish(device, '35班');
    await publishTo(device, '34班');
    await device.sees('发布成功！');
    // When just the reply was lost, the school already holds a card for 35班, and 34班 gets a second
    // one. When the request was lost, the card for 34班 is the only one.
    expect(await cards(school)).toEqual(lost === 'reply' ? ['A 35', 'A 34'] : ['A 34']);
    await device.goHome();
    await startCard(device, 'A');
    await publishTo(device, '35班');
    await device.sees('发布成功！');
    // Both cases meet here: the repeated order adds a card for 35班 where the request was lost, and
    // none where the school had it already.
    expect((await cards(school)).sort()).toEqual(['A 34', 'A 35']);
  });
}

test('a card whose reply hangs is made once, and a second one on purpose', async ({ device, page, school }) => {
  await page.clock.install();
  await device.openAsTeacher();
  await startCard(device, 'A');
  const release = await hold(page, cardPath, 1);
  await publishTo(device, '35班');
  // The school must have the order before the clock moves on, or there would be no first card for
  // the second attempt to repeat.
  await school.body('addClassStudentsCardReelV2s');
  // A minute passes for the page while the reply is still held back.
  await page.clock.fastForward(60_000);
  await closeSheet(device);
  await page.goBack();
  await device.press('确定');
  await startCard(device, 'A');
  await publishTo(device, '35班');
  await device.sees('发布成功！');
  // Two orders with the same content, the first never answered, count as one card.
  expect(await cards(school)).toEqual(['A 35']);
  release();
  await device.goHome();
  await startCard(device, 'A');
  await publishTo(device, '35班');
  await device.sees('发布成功！');
  // After a confirmed success the same content is a new wish, and so gives a second card.
  expect(await cards(school)).toEqual(['A 35', 'A 35']);
});
