/*
 * Measures marking on a crowded page: the frames while a brush is drawn across it, and the wait
 * for the next student's question after a save. `fillPage` stores 20,000 points and 50 marks at
 * the school before the device opens, and `brushing` adds 50 marks by hand. `nextStudent` goes on
 * from the screen that `brushing` leaves. Its times come from notes taken inside the page, all on
 * the page's own clock, so they can be subtracted from one another.
 */
import { packPoints } from '@/domain/pens/stroke';
import type { Device, School } from '../fixtures';
import { boxesOf, openMarking, pointIn, regions, savePath, sheet, verdicts } from '../marking/marking';
import { pupil } from '../shared/seeded';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, type Result } from './tools/result';

/** Notes when texts and new canvases appear, and when the latter have ink. As a text, see `noteFrames`. */
const noteTimes = `
  times = {};
  old = new Set(document.querySelectorAll('canvas'));
  note = () => {
    if (document.body.textContent.includes('保存成功')) times.saved ??= performance.now();
    if ([...document.querySelectorAll('canvas')].some((canvas) => !old.has(canvas))) times.shown ??= performance.now();
  };
  new MutationObserver(note).observe(document.body, { childList: true, subtree: true, characterData: true });
  stroke = globalThis.stroke ?? CanvasRenderingContext2D.prototype.stroke;
  CanvasRenderingContext2D.prototype.stroke = function (...path) {
    if (!old.has(this.canvas)) times.inked ??= performance.now();
    stroke.apply(this, path);
  };
  addEventListener('click', () => (times.clicked = performance.now()), true)`;

/**
 * Installs the notes afresh, takes the step and waits until a canvas that wasn't there before has
 * ink. It can be called repeatedly: `times` and `old` start anew, and the wrapper around `stroke`
 * reuses the method kept the first time instead of wrapping itself. `clicked` holds the last
 * click, the others the first moment of their kind.
 */
async function timesAround({ page }: Device, step: () => Promise<unknown>) {
  await page.evaluate(noteTimes);
  await step();
  await page.waitForFunction('times.inked');
  return page.evaluate<Record<'clicked' | 'saved' | 'shown' | 'inked', number>>('times');
}

async function fillPage(school: School) {
  const userOrStudentId = pupil(1);
  // 200 strokes in ten columns and twenty rows: place 37 starts at left 1500 + 7 × 1800 = 14100
  // and top 3000 + 3 × 1200 = 6600. A stroke is 99 × 12 = 1188 wide, so neighbours don't touch.
  const studentStrokes = Array.from({ length: 200 }, (_, place) => {
    const left = 1500 + (place % 10) * 1800;
    const top = 3000 + Math.floor(place / 10) * 1200;
    const points = Array.from({ length: 100 }, (_, step) => [
      left + step * 12,
      Math.round(top + Math.sin(step / 3) * 200),
    ]);
    // Each stroke has 100 points, so the numbers advance by 100 and the ranges don't overlap: 1 to
    // 100, then from 101.
    const run = { mac: 'AA:BB:CC:00:99:01', num: place * 100 + 1, stroke: place * 100 + 1, time: Date.now() };
    return { ...run, pi: 1201, pt: 5, pw: 210, ph: 297, tk: 1, fc: 1, ig: 0, points: packPoints(points.flat()) };
  });
  await school.ask('/qbms/strokeRest/addTeacherStrokes', { userOrStudentId, studentStrokes });
  const box = (await boxesOf(school))[0]!;
  // All fifty lie in the first box, 36 apart and 190 wide, so that they overlap heavily.
  const canvasDatas = Array.from({ length: 50 }, (_, place) => ({
    id: box.id,
    className: 'Mark',
    type: `right${(place % 10) + 1}`,
    px: box.topx + place * 36,
    py: box.topy,
    width: 190,
    height: 190,
  }));
  const { id: markId, pageId, paperType } = box;
  await school.ask(savePath, [{ userOrStudentId, markId, pageId, paperType, isCorrect: 0, userScore: 4, canvasDatas }]);
}

async function brushing(device: Device, school: School): Promise<Result> {
  const { page, button } = device;
  const box = (await boxesOf(school))[2]!;
  await button('正确').click();
  // Dividing by 52 keeps the clicks off both ends: they run from 1/52 to 50/52.
  for (let place = 1; place <= 50; place++) await page.mouse.click(...(await pointIn(device, box, place / 52)));
  // The hundredth verdict: 50 were stored beforehand and 50 have just been clicked.
  await verdicts(device).nth(99).waitFor();
  await button('画笔').click();
  const [x, y] = await pointIn(device, box, 0.1);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // The button goes down before and up after, so the frames cover the moves alone: 250 pixels to
  // the right in a wave of 12 up and down.
  const frame = await frameDuring(page, async () => {
    for (let move = 0; move < 500; move++) await page.mouse.move(x + move / 2, y + Math.sin(move / 5) * 12);
  });
  await page.mouse.up();
  await button('清空').click();
  return quickerThan(50, 'A brush stroke over 20,000 points and 100 marks: 95 of 100 frames', frame);
}

async function nextStudent(device: Device): Promise<Result> {
  const { page, button, text } = device;
  // 02 is opened as a page first and 03 as a region, each for the first time on this device.
  await text(/^35班 01/).click();
  await button(/^02/).waitFor();
  const opening = await timesAround(device, () => button(/^02/).click());
  for (let level = 0; level < 2; level++) {
    await device.rest();
    await button('返回').click();
  }
  await openMarking(device, '按题');
  await button('批改设置').click();
  await page.getByRole('switch', { name: '自动按题切换学生' }).click();
  await button('确定').click();
  await button('正确').click();
  async function markAndSave() {
    await device.rest();
    await regions(device).click();
    return timesAround(device, () => button('保存批改').click());
  }
  // Leads from 01 to 02, which has been opened before, so its times are dropped. The next save
  // leads to 03.
  await markAndSave();
  const next = await markAndSave();
  // The page counts from its click, the region from the message 保存成功, so the save's own duration
  // stays out. With 400 ms for the page, the region may take 600.
  const asPage = opening.inked - opening.clicked;
  const asRegion = next.inked - next.saved;
  return {
    what: "From a save to the next student's question, against the first opening of a page",
    measured: `${(asRegion / asPage).toFixed(2)} times (${asRegion.toFixed(0)} against ${asPage.toFixed(0)} ms)`,
    limit: '1.5 times',
    isKept: asRegion <= 1.5 * asPage,
  };
}

export const benchMarking = onDevice(async (device, school) => {
  await fillPage(school);
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await sheet(device).waitFor();
  // The stored marks must be on the page before brushing begins, as it counts up to a hundred.
  await verdicts(device).nth(49).waitFor();
  return [await brushing(device, school), await nextStudent(device)];
});
