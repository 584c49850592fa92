/*
 * Measures how questions are picked for a paper: scrolling and ticking on a long page with
 * formulas, swiping to the next page of a teaching aid, and having the school put together papers
 * for a class. The first two run in the browser and take their times there, while the last is a
 * plain request without a screen. `turning` reloads first, so it doesn't depend on where
 * `longPage` stopped.
 */
import type { Device, School } from '../fixtures';
import { openRecombining, openSource, tick } from '../papers/picking';
import { classOf } from '../shared/seeded';
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan } from './tools/result';

/**
 * The place goes into the equation, so no two questions share it: place 3 gives x²−3x+¼=0.
 */
const questions = Array.from({ length: 40 }, (_, place) => ({
  id: `q${place}`,
  isTitle: 1,
  questionNumber: `${place + 1}.`,
  showQbtContent: `已知 $x^2-${place}x+\\frac{1}{4}=0$，求 $\\sqrt{x_1^2+x_2^2}$ 的值。`,
}));

async function longPage(device: Device, school: School) {
  const answer = (name: string, data: unknown) =>
    school.next({ path: `/qbms/qbRest/${name}`, reply: { status: 0, data } });
  await answer('queryQuestionRegroupToCheck', { detailList: questions });
  await openRecombining(device);
  await tick(device, 1).waitFor();
  const frame = await frameWhileScrolling(device.page, tick(device, 40));
  await answer('addOwnQbtToRedis', null);
  await answer('queryOwnQbtRedis', [questions[0]]);
  const ticking = await tick(device, 1).evaluate(async (tick: HTMLElement) => {
    // Forgets earlier requests, so that the entry found below belongs to this click.
    performance.clearResourceTimings();
    tick.click();
    while (tick.ariaPressed !== 'true') await new Promise(requestAnimationFrame);
    const reply = performance.getEntriesByType('resource').find(({ name }) => name.endsWith('queryOwnQbtRedis'))!;
    // Start plus duration is the moment the reply had arrived, on the same clock as `now`. Start
    // 1000, duration 40 and a tick seen at 1075 give 35 ms.
    return performance.now() - (reply.startTime + reply.duration);
  });
  return [
    quickerThan(50, 'Scrolling a page of 40 questions with formulas: 95 of 100 frames', frame),
    quickerThan(100, 'From the basket’s reply to the tick', ticking),
  ];
}

async function turning(device: Device) {
  await device.page.reload();
  await openSource(device, '教辅选题');
  const boxes = device.button(/^第.+题$/);
  await boxes.first().waitFor();
  // Not awaited yet: the page must already be listening when the swipe below lifts its finger, and
  // awaiting here would wait for a swipe that never starts.
  const turned = boxes.first().evaluate(async (old) => {
    await new Promise((lifted) => addEventListener('touchend', lifted, { capture: true }));
    const start = performance.now();
    // The turn is done when the old first box has left the document and another question can be
    // ticked.
    while (old.isConnected || !document.querySelector('[aria-label$=题][aria-pressed]'))
      await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  await device.swipe(boxes.first(), -200);
  return quickerThan(200, 'A swipe to the next page of a teaching aid', await turned);
}

async function individualPapers(school: School) {
  const teacher = await school.asTeacher();
  // Taken after the teacher has signed in, so that the figure covers the one request.
  const start = Date.now();
  await teacher.get('/qbms/qbRest/addClassStudentsIdiReels', {
    ctchClassIds: [classOf(35)],
    subjectId: '2',
    pushErrorCount: 15,
    startTime: start,
    finishTime: start + 1000,
  });
  return quickerThan(2000, 'Individual papers for 42 students, up to 15 questions each', Date.now() - start);
}

export const benchPapers = onDevice(async (device, school) => {
  await device.openAsTeacher();
  return [...(await longPage(device, school)), await turning(device), await individualPapers(school)];
});
