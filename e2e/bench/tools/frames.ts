import type { Locator, Page } from '@playwright/test';
import { upTo } from './result';

/** As a text: the runner would mark the functions in it in a way that the page doesn't know. */
const noteFrames = `
  times = [];
  requestAnimationFrame(function note(time) {
    if (times.at(-1) !== time) times.push(time);
    requestAnimationFrame(note);
  })`;

const screens = 7000;

/** Runs through the list on screen as far as `end`, and back some way; 95 of 100 frames take no longer than this. */
export async function frameWhileScrolling(page: Page, end: Locator): Promise<number> {
  // The list grows while it is run through.
  const endAt = async () => ((await end.count()) > 0 ? (await end.boundingBox())?.y : undefined) ?? Infinity;
  return frameDuring(page, async () => {
    while ((await endAt()) > page.viewportSize()!.height) await scroll(page, { yDistance: -screens });
    await scroll(page, { yDistance: screens });
  });
}

/** The same for what scrolls sideways at that height. */
export const frameWhileScrollingSideways = (page: Page, y: number) =>
  frameDuring(page, () => scroll(page, { y, xDistance: -screens }));

async function scroll(page: Page, gesture: { y?: number; xDistance?: number; yDistance?: number }) {
  const wheel = await page.context().newCDPSession(page);
  await wheel.send('Input.synthesizeScrollGesture', {
    x: 150,
    y: 400,
    speed: 3000,
    gestureSourceType: 'mouse',
    ...gesture,
  });
}

export async function frameDuring(page: Page, action: () => Promise<void>) {
  await page.evaluate(noteFrames);
  await action();
  const times = await page.evaluate<number[]>('times');
  const frames = times.slice(1).map((time, index) => time - times[index]!);
  return upTo(0.95, frames);
}
