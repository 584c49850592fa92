/*
 * Measures typing into and scrolling through an imported list of 200 questions, and counts how
 * much of a neighbouring question React draws again meanwhile. The order matters: the cursor is
 * put into question 1 first, and the properties of question 2 are noted before the typing and
 * compared after it.
 */
import type { Device } from '../fixtures';
import { paperWith, pickPdf, question, startWork, stemOf } from '../topics/editing';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

/** React keeps an element's properties on it, and replaces them whenever it draws the element again. */
const propsOf = (device: Device, number: string) =>
  question(device, number).evaluateHandle((row) => {
    const key = Object.keys(row).find((name) => name.startsWith('__reactProps'));
    if (!key) throw new Error('React keeps no properties here');
    // The row itself comes first, then its descendants in document order, so equal places in two
    // lists mean the same element as long as the structure stays.
    return [row, ...row.querySelectorAll('*')].map((element): unknown => Reflect.get(element, key));
  });

export const benchQuestionEditing = onDevice(async (device) => {
  const { page } = device;
  await startWork(device, 'PDF上传', '单元测试');
  await pickPdf(device, await paperWith(200));
  await stemOf(device, '1.').click();
  const propsBefore = await propsOf(device, '2.');
  const keys = await page.evaluate(async () => {
    const taken: number[] = [];
    for (let count = 0; count < 60; count++) {
      const start = performance.now();
      document.execCommand('insertText', false, '字');
      // Waiting for the next frame puts the work that the character causes before that frame into
      // the measured time.
      await new Promise(requestAnimationFrame);
      taken.push(performance.now() - start);
    }
    return taken;
  });
  // Both lists stay in the page as handles, because the comparison is by identity; copies sent
  // through the runner would all count as different.
  const drawnAgain = await (
    await propsOf(device, '2.')
  ).evaluate((now, before) => now.filter((props, place) => props !== before[place]).length, propsBefore);
  const frame = await frameDuring(page, async () => {
    for (let turn = 0; turn < 150; turn++) await page.mouse.wheel(0, 100);
  });
  return [
    quickerThan(50, 'A typed character in a list of 200 questions: 95 of 100', upTo(0.95, keys)),
    {
      what: 'Elements of the next question that were drawn again for it',
      measured: String(drawnAgain),
      limit: '0',
      isKept: drawnAgain === 0,
    },
    quickerThan(50, 'A frame while 200 imported questions scroll: 95 of 100', frame),
  ];
});
