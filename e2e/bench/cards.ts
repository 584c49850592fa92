/*
 * Times how soon a pressed option shows its mark in a card of 999 questions, for the first 40
 * checkboxes of the page.
 */
import { fillBatch, option } from '../cards/cardEditor';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

export const benchCards = onDevice(async (device, school) => {
  await school.givePens();
  await device.openAsTeacher();
  await device.tap('配答题卡');
  await fillBatch(device, 999);
  await device.button('确定').click();
  await option(device, 10, 'A').waitFor();
  // The loop runs inside the page, so round trips between test and browser do not count.
  const times = await device.page.getByRole('checkbox').evaluateAll(async (all: HTMLElement[]) => {
    const taken: number[] = [];
    for (const bubble of all.slice(0, 40)) {
      const start = performance.now();
      bubble.click();
      // Waits for a frame before it looks, so even an immediate mark costs one frame.
      do await new Promise(requestAnimationFrame);
      while (bubble.ariaChecked !== 'true');
      taken.push(performance.now() - start);
    }
    return taken;
  });
  return [
    quickerThan(100, 'From a press on an option to its new look among 999 questions: 95 of 100', upTo(0.95, times)),
  ];
});
