import { chromium, expect } from '@playwright/test';
import { BundleFiles } from '../../school/bundleFiles';
import { startSchool } from '../../school/startSchool';
import { chromiumPath } from '../chromium';
import { Device, School } from '../fixtures';
import type { Result } from './result';

/** As a text: the runner would mark the functions in it in a way that the page doesn't know. */
const noteFrames = `
  times = [];
  requestAnimationFrame(function note(time) {
    times.push(time);
    requestAnimationFrame(note);
  })`;

/** Runs through a class of 200 and back. */
export async function benchClasses(): Promise<Result[]> {
  const school = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
  const browser = await chromium.launch({ executablePath: chromiumPath() });
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 });
    const page = await context.newPage();
    const device = new Device(page, new School(school.address));
    await device.open('teacher');
    await device.signIn();
    await device.tap('班级管理');
    await device.tap('合唱团');
    await device.text(/^01 /).first().waitFor();

    const wheel = await context.newCDPSession(page);
    const scroll = (yDistance: number) =>
      wheel.send('Input.synthesizeScrollGesture', { x: 150, y: 400, yDistance, speed: 3000, gestureSourceType: 'mouse' });
    await page.evaluate(noteFrames);
    await scroll(-7000);
    // It stands under the last student.
    await expect(device.button('新建学生')).toBeInViewport();
    await scroll(7000);
    const times = await page.evaluate<number[]>('times');

    const frames = times.slice(1).map((time, index) => time - times[index]!);
    const frame = frames.toSorted((a, b) => a - b)[Math.floor(frames.length * 0.95)]!;
    return [
      {
        what: 'Scrolling a class of 200 students: 95 of 100 frames',
        measured: `${frame.toFixed(0)} ms`,
        limit: '50 ms',
        isKept: frame < 50,
      },
    ];
  } finally {
    await browser.close();
    await school.close();
  }
}
