import { paperWith, pickPdf, startWork, stemOf } from '../topics/editing';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

export const benchQuestionEditing = onDevice(async (device) => {
  const { page } = device;
  await startWork(device, 'PDF上传', '单元测试');
  await pickPdf(device, await paperWith(200));
  await stemOf(device, '1.').click();
  const keys = await page.evaluate(async () => {
    const taken: number[] = [];
    for (let count = 0; count < 60; count++) {
      const start = performance.now();
      document.execCommand('insertText', false, '字');
      await new Promise(requestAnimationFrame);
      taken.push(performance.now() - start);
    }
    return taken;
  });
  const frame = await frameDuring(page, async () => {
    for (let turn = 0; turn < 150; turn++) await page.mouse.wheel(0, 100);
  });
  return [
    quickerThan(50, 'A typed character in a list of 200 questions: 95 of 100', upTo(0.95, keys)),
    quickerThan(50, 'A frame while 200 imported questions scroll: 95 of 100', frame),
  ];
});
