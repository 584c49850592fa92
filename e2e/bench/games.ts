/*
 * Measures 标准舒尔特 in two ways: how soon a tapped cell changes at 高级, and how exactly a run of 10 s
 * ends at 初级 while the page is kept busy.
 */
import type { Device } from '../fixtures';
import { cardAction, cells, openGames, tab } from '../games/gamesHome';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

async function tapping(device: Device) {
  await tab(device, '高级').click();
  await device.button('开始训练').click();
  await device.button('结束训练').waitFor();
  const times = await cells(device).evaluateAll(async (all: HTMLElement[]) => {
    const taken: number[] = [];
    // Sorted as numbers, since as text 10 would come before 2. The last cell is left out, so the
    // loop does not tap the grid to its end.
    for (const cell of all.sort((a, b) => Number(a.textContent) - Number(b.textContent)).slice(0, -1)) {
      const start = performance.now();
      cell.click();
      do await new Promise(requestAnimationFrame);
      while (cell.textContent);
      taken.push(performance.now() - start);
    }
    return taken;
  });
  return quickerThan(50, 'From a tap to the new look of a cell among 35: 95 of 100', upTo(0.95, times));
}

async function keepingTime(device: Device) {
  await tab(device, '初级').click();
  await device.button('开始训练').click();
  const took = await device.page.evaluate(async () => {
    // Holds the main thread for 300 ms in each second, so the game's timers come late.
    setInterval(() => {
      for (const until = performance.now() + 300; performance.now() < until;);
    }, 1000);
    const times: number[] = [];
    // The first text marks the start of the run, the return of the second its end.
    for (const text of ['结束训练', '开始训练']) {
      while (!document.body.textContent.includes(text)) await new Promise(requestAnimationFrame);
      times.push(performance.now());
    }
    return times[1]! - times[0]!;
  });
  // Early and late count alike: 9,700 ms and 10,300 ms are both 300 off.
  return quickerThan(400, 'How far a run of 10 s is off, blocked for 300 ms a second', Math.abs(took - 10_000));
}

export const benchGames = onDevice(async (device, school) => {
  await school.givePens();
  await openGames(device);
  await cardAction(device, '标准舒尔特', '线上练');
  return [await tapping(device), await keepingTime(device)];
});
