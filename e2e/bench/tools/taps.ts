import type { Locator } from '@playwright/test';
import type { Device } from '../../fixtures';
import { upTo } from './result';

/** From the finger's lifting to the end of the frame that follows. As a text, for the same reason as `noteFrames`. */
const noteTaps = `
  taps = [];
  onpointerup = ({ timeStamp }) =>
    setTimeout(() => requestAnimationFrame(() => setTimeout(() => taps.push(performance.now() - timeStamp))))`;

/** Taps these one after the other; the longest that one took to show. */
export async function slowestTap({ page, rest }: Device, targets: Locator[]) {
  await page.evaluate(noteTaps);
  for (const target of targets) {
    await target.click();
    await rest();
  }
  return upTo(1, await page.evaluate<number[]>('taps'));
}
