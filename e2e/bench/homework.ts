/*
 * Measures two homework screens that are filled with made-up replies: a list of 300 work cards
 * while it scrolls, then the chips of a screen with 200 works and 200 knowledge points. Each
 * function queues its replies through `answer` before the taps that lead to the screen, then
 * returns figures already formatted beside their limits. Both run in turn on one device, so the
 * chips start from wherever the cards' last 返回 has led.
 */
import type { Device, School } from '../fixtures';
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import type { Result } from './tools/result';
import { slowestTap } from './tools/taps';

/**
 * `named(2, '考点', 5)` gives the ids 考点-5 and 考点-6 with the names 考点5 and 考点6; a count of 0 gives
 * an empty list.
 */
const named = (count: number, name: string, from = 0) =>
  Array.from({ length: count }, (_, place) => ({ id: `${name}-${from + place}`, name: `${name}${from + place}` }));
const answer = (school: School, path: string, data: unknown[]) => school.next({ path, reply: { status: 0, data } });

async function scrollingCards(device: Device, school: School): Promise<Result[]> {
  const listPath = '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2';
  const published = { userPublishDomains: [{ organClass: { name: '35班' } }] };
  // Queues 31 replies: thirty pages of ten cards, 练习0 to 练习299, and for `first` = 300 an empty
  // page that ends the list.
  for (let first = 0; first <= 300; first += 10) {
    const page = named(first < 300 ? 10 : 0, '练习', first).map((work) => ({ ...work, ...published }));
    await answer(school, listPath, page);
  }
  await device.tap('作业管理');
  await device.button('作业').click();
  await device.text('练习0').waitFor();
  // Counted once the first card is there, so that the slice below holds just the requests made
  // during the scroll.
  const before = (await school.asked()).length;
  const frame = await frameWhileScrolling(device.page, device.text('没有更多数据了'));
  const others = (await school.asked()).slice(before).filter(({ path }) => path !== listPath);
  await device.button('返回').click();
  return [
    {
      what: 'Scrolling a list of 300 work cards: 95 of 100 frames',
      measured: `${frame.toFixed(0)} ms`,
      limit: '50 ms',
      isKept: frame < 50,
    },
    {
      what: 'Requests beside its pages meanwhile',
      measured: [others.length, ...new Set(others.map(({ path }) => path))].join(' '),
      limit: '0',
      isKept: others.length === 0,
    },
  ];
}

async function tappingChips(device: Device, school: School): Promise<Result> {
  const { page, button, tap } = device;
  const works = named(200, '练习').map((work) => ({ isQbOrQbr: 2, questionRegroupDomain: { ...work, qrType: 1 } }));
  await answer(school, '/qbms/qbrClassRest/queryClassesQbrClassDetails', works);
  await answer(school, '/qbms/chapterKnowledgeRest/queryKnowledges', named(200, '考点'));
  await tap('错题组卷');
  await tap('个性卷');
  await button('35班').click();
  for (const name of ['版本', '章', '节'])
    await page.getByRole('group', { name, exact: true }).getByRole('button').nth(1).click();
  await button('展开知识点').click();
  // The last of the 200 has to be there before any tap is timed, or the list's own unfolding would
  // count.
  await button('考点199').waitFor();

  const names = ['上周', '本月', '自定义', '本周', '练习0', '练习199', '考点0', '考点199'];
  const slowest = await slowestTap(device, names.map(button));
  return {
    what: 'Slowest tap on the screening screen with 200 works and 200 knowledge points',
    measured: `${slowest.toFixed(0)} ms`,
    limit: '100 ms',
    isKept: slowest < 100,
  };
}

export const benchHomework = onDevice(async (device, school) => {
  // The start's last call, once the pen has connected: what follows is the list's.
  await Promise.all([device.page.waitForResponse(/updateSmartPensInfo$/), device.openAsTeacher()]);
  return [...(await scrollingCards(device, school)), await tappingChips(device, school)];
});
