/*
 * Measures three pages of a parent's device: a form of 100 questions, a report of 80 and a book of
 * 300 wrong questions. Each function queues its reply before the tap that opens the page, then
 * times taps, the first rows or the scrolling. They share one device and one session, so the form
 * and the report go back at their end to where the next step starts.
 */
import { buttonIn, type Device, type School } from '../fixtures';
import { quiz, rowOf } from '../student/family';
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan } from './tools/result';
import { slowestTap } from './tools/taps';

/**
 * Every question carries formulas with its own number, so the page has different ones to set for
 * each row. `typeOf` receives the place from 0, while the shown number starts at 1.
 */
const questions = (count: number, typeOf = (_: number) => 102) =>
  Array.from({ length: count }, (_, place) => ({
    id: `q${place}`,
    topicId: `t${place}`,
    questionNumber: `${place + 1}.`,
    qbTypeId: typeOf(place),
    optionCount: 4,
    selectAnswer: 'A',
    isUserMark: 0,
    score: 5,
    correctRate: 60,
    showQbtContent: `<p>解方程 \\(\\frac{x^2-${place}}{2}=\\sqrt{x+1}\\)，并求 \\(x_1^2+x_2^2\\) 的值。</p>`,
  }));

const answer = (school: School, path: string, detailList: object[]) =>
  school.next({ path: `/qbms/${path}`, reply: { status: 0, data: { detailList } } });

async function form(device: Device, school: School) {
  const section = { allTotalScore: 500, questionBankTopicDomains: questions(100) };
  await answer(school, 'qbRest/queryQuestionRegroupToJobCheck', [section]);
  await device.pressOn(quiz, '无笔提交');
  // Takes rows from the start, the middle and the end, since a tap's cost may depend on the place
  // in the form.
  const options = [1, 2, 50, 100].map((number) => buttonIn(rowOf(device, number), 'C'));
  await options[0]!.hover();
  const slowest = await slowestTap(device, options);
  await device.button('返回').click();
  return [quickerThan(50, 'Slowest tap on an option in a form of 100 questions', slowest)];
}

/**
 * Looks once per frame for the first row, and then waits one frame more, so the drawing of the row
 * is part of the time. The reply's entry is looked up only after the row exists, when the request
 * has surely ended.
 */
const sinceReply = `new Promise(function look(shown) {
  if (!document.querySelector('[aria-label="题目1."]')) return requestAnimationFrame(() => look(shown));
  const reply = performance.getEntriesByType('resource').findLast(({ name }) => name.endsWith('queryAppQbts'));
  requestAnimationFrame(() => shown(performance.now() - reply.responseEnd));
})`;

async function report(device: Device, school: School) {
  const { page } = device;
  // Types alternate: even places get 102 and odd ones 107, so 40 questions of each.
  const section = { questionBankTopicDomains: questions(80, (place) => (place % 2 ? 107 : 102)) };
  await answer(school, 'appQbRest/queryAppQbts', [section]);
  // A first row left over from the form would satisfy `sinceReply` at once, before the report had
  // even been asked for.
  await page.locator('[aria-label="题目1."]').waitFor({ state: 'detached' });
  await page.evaluate('performance.clearResourceTimings()');
  // The wait is started together with the tap, not after it, so that it is already looking when
  // the rows come. Only its time is kept.
  const [first] = await Promise.all([page.evaluate<number>(sinceReply), device.pressOn(quiz, '答题报告')]);
  const frame = await frameWhileScrolling(page, rowOf(device, 80));
  await device.button('返回').click();
  return [
    quickerThan(500, 'From the reply to the first rows of a report of 80 questions', first),
    quickerThan(50, 'Scrolling it: 95 of 100 frames', frame),
  ];
}

async function book(device: Device, school: School) {
  const { page, button } = device;
  await answer(school, 'qbRest/queryOwnSfsToNeaten', questions(300));
  await device.tap('错题管理');
  // The formulas must be on the page before tapping, or setting them would be counted as part of
  // the first tick.
  await page.locator('[role=math]').first().waitFor();
  await device.rest();
  const all = device.text('全选');
  // The last control is tapped twice, so the second tap starts from the state that the first one
  // left.
  const slowest = await slowestTap(device, [button('选择题目1.'), button('选择题目2.'), all, all]);
  const frame = await frameWhileScrolling(page, button('选择题目300.'));
  return [
    quickerThan(100, 'Slowest tick or "全选" in a book of 300 wrong questions with formulas', slowest),
    quickerThan(50, 'Scrolling it: 95 of 100 frames', frame),
  ];
}

export const benchStudent = onDevice(async (device, school) => {
  await school.givePens();
  await device.openAsParent('13900000001', { child: '小明' });
  return [...(await form(device, school)), ...(await report(device, school)), ...(await book(device, school))];
});
