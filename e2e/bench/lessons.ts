/*
 * Records a lesson while a pen writes, and measures two things: how smoothly the page draws
 * meanwhile, and whether the video file is as long as the recorder's clock says. The same
 * recording serves both, so the order counts: first the writing, then a pause and a blocked page,
 * then the stop that yields the clock's seconds.
 */
import type { PaperPoint } from '../../school/drawings/paperPoint';
import { recordingArguments } from '../chromium';
import type { Device, School } from '../fixtures';
import { clockReaches, herPen, openVideo, openWorks, pauseAndStop, secondPage } from '../lessons/recorder';
import { homework } from '../shared/seeded';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan } from './tools/result';

/** Ten seconds of 100 points each. */
async function write({ page }: Device, school: School) {
  for (let run = 0; run < 100; run++) {
    // The runs fill ten columns and ten rows: run 23 at step 4 lies at x = 30 + 45 + 4 = 79 and y
    // = 40 + 40 + 1 = 81.
    const points = Array.from({ length: 10 }, (_, step): PaperPoint => [
      30 + (run % 10) * 15 + step,
      40 + Math.floor(run / 10) * 20 + (step % 3),
    ]);
    // The wait runs beside the writing, so a run takes the longer of the two and not their sum.
    await Promise.all([
      herPen(school).act({ do: 'write', writing: { pi: secondPage, pt: 5, points } }),
      page.waitForTimeout(100),
    ]);
  }
}

export const benchLessons = onDevice(async (device, school) => {
  const { page } = device;
  await device.openAsTeacher();
  await herPen(school).connected();
  await openWorks(device);
  await device.pressOn(homework, '按页录制');
  await device.button('开始录制').click();
  await clockReaches(device, 1);
  const frame = await frameDuring(page, () => write(device, school));

  await device.button('暂停录制').click();
  await page.waitForTimeout(2000);
  await device.button('继续录制').click();
  // A busy loop, given as text, that holds the page's main thread for three seconds.
  await page.evaluate('for (const until = performance.now() + 3000; performance.now() < until; );');
  await clockReaches(device, 30);
  const seconds = await pauseAndStop(device);
  // Both lengths are in seconds; the difference is turned into milliseconds below, so 30.4 against
  // 30 gives 400.
  const { duration } = await openVideo(page, (await page.locator('video[src]').getAttribute('src'))!);
  return [
    quickerThan(50, 'A frame while recording a pen that writes 100 points a second: 95 of 100', frame),
    quickerThan(
      1000,
      'How far file and clock differ after 30 s with a pause, blocked for 3 s',
      Math.abs(duration - seconds) * 1000,
    ),
  ];
}, recordingArguments);
