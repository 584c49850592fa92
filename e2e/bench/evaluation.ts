/*
 * Takes a teacher to the reports of 陈晨 and times the calendar, the school's reply for a year, the
 * drawing of it and the scrolling in both directions. The steps build on each other: the range
 * must be chosen before it is saved, and the history drawn before it is scrolled.
 */
import type { Locator } from '@playwright/test';
import { openPortrait } from '../evaluation/studentReports';
import { frameWhileScrolling, frameWhileScrollingSideways } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan } from './tools/result';

/** From a press to the first frame in which something matches. */
const untilShown = (pressed: Locator, selector: string) =>
  pressed.evaluate(async (button: HTMLElement, selector) => {
    const start = performance.now();
    button.click();
    // A frame passes before each look, so the time includes at least one.
    do await new Promise(requestAnimationFrame);
    while (!document.querySelector(selector));
    return performance.now() - start;
  }, selector);

export const benchEvaluation = onDevice(async (device) => {
  const { page } = device;
  await device.openAsTeacher();
  await device.button('我的').click();
  await openPortrait(device, '智慧课堂');
  await device.button('35班').click();
  await device.tap('07陈晨');
  await device.tap('历次报告');
  await device.text('离均差表').waitFor();

  const now = new Date();
  // Months count from 0, hence the 1 added: in March 2024 the two days are 2024-03-02 and
  // 2023-03-02.
  const firstOf = (year: number) => `${year}-${String(now.getMonth() + 1).padStart(2, '0')}-02`;
  const recent = firstOf(now.getFullYear());
  const oldest = firstOf(now.getFullYear() - 1);
  const opening = await untilShown(device.button('请选择查询日期'), `[aria-label="${recent}"]`);
  const marking = await untilShown(device.button(recent), `[aria-label="${recent}"][aria-pressed=true]`);
  // The wheel acts on what lies under the pointer, so it is put on the calendar first.
  await device.button(recent).hover();
  // The older day is not in the page until the wheel has gone up far enough.
  while (!(await device.button(oldest).count())) await page.mouse.wheel(0, -300);
  await device.button(oldest).click();

  // Listened for before the tap, or a quick reply could be missed.
  const replied = page.waitForResponse(/queryHistory/);
  await device.tap('保存');
  const reply = await replied;
  // responseEnd is known only once the whole body has arrived.
  await reply.finished();
  const start = Date.now();
  await page.getByRole('row').nth(10).waitFor();
  await page.getByRole('img', { name: /：/ }).filter({ visible: true }).first().waitFor();
  const drawing = Date.now() - start;
  const down = await frameWhileScrolling(page, device.text('堂测正确率离差'));
  await page.mouse.move(150, 400);
  const chart = device.text('堂测正确率离差');
  // The legend's distance from the top of the viewport shrinks as the page moves down; under 500
  // px the chart is near enough to be scrolled.
  while (!(await chart.evaluate((legend) => legend.getBoundingClientRect().y < 500))) await page.mouse.wheel(0, 2000);
  const sideways = await frameWhileScrollingSideways(page, 600);
  return [
    quickerThan(200, 'Opening the calendar', opening),
    quickerThan(50, 'Marking a tapped day', marking),
    quickerThan(500, 'The school’s history of a year by days', reply.request().timing().responseEnd),
    quickerThan(1000, 'From that reply to the first rows and the first chart', drawing),
    quickerThan(50, 'Scrolling down that history: 95 of 100 frames', down),
    quickerThan(50, 'Scrolling along one of its charts: 95 of 100 frames', sideways),
  ];
});
