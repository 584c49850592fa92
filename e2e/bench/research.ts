/*
 * Measures two parts of the research pages on one device: how long a sheet with two cut boxes
 * takes to appear, relative to making the page's picture alone, and how smoothly 300 record cards
 * scroll. The first works by marks set inside the page, the second by replies queued beforehand.
 * Appraising runs first and closes its sheet after every round, which leaves the list free for the
 * scrolling.
 */
import { teacherId } from '../../school/seed/teachers';
import { buttonIn, type Device, type School } from '../fixtures';
import { openResearch } from '../research/research';
import { ratio, strokesReply } from './notebooks';
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

const strokesPath = '/qbms/strokeRest/queryComplexStrokeV3s';
const pageWithBoxes = 1132;

/** The sheet with two cut boxes, against the page's picture as the export makes it. */
async function appraising(device: Device, school: School) {
  const { page } = device;
  const card = device.group('听《质量守恒定律》');
  const reply = strokesReply(pageWithBoxes, 20_000);
  // The picture is made between the question for the strokes and its encoding.
  await page.evaluate(() => {
    const encode = HTMLCanvasElement.prototype.toBlob;
    // A plain function, not an arrow, because `this` must be the canvas being encoded. The mark is
    // set when the finished JPEG is handed over, so the picture's time includes its encoding;
    // other image types pass unmarked.
    HTMLCanvasElement.prototype.toBlob = function (done, type, quality) {
      encode.call(
        this,
        (blob) => {
          if (type === 'image/jpeg') performance.mark('picture');
          done(blob);
        },
        type,
        quality,
      );
    };
  });
  const sheets = [];
  const pictures = [];
  for (let round = 0; round < 5; round++) {
    await school.next({ path: strokesPath, reply });
    await device.rest();
    // Without this, `find` below would return the request of an earlier round and the times would
    // grow from round to round. The marks are not cleared, which is why the last one is taken
    // there.
    await page.evaluate(() => performance.clearResourceTimings());
    await buttonIn(card, '评价老师').click();
    const [start, picture, shown] = await page.evaluate(async (path) => {
      while (!document.querySelector('[contenteditable]')) await new Promise(requestAnimationFrame);
      // A sheet lacking one of its pictures would look faster than it is, so the round fails
      // instead of giving a figure.
      if (document.querySelectorAll('[contenteditable] img').length < 2) throw new Error('A box was not cut');
      const asked = performance.getEntriesByType('resource').find(({ name }) => name.includes(path))!;
      return [asked.startTime, performance.getEntriesByName('picture').at(-1)!.startTime, performance.now()] as const;
    }, strokesPath);
    sheets.push(shown - start);
    pictures.push(picture - start);
    await device.press('关闭');
  }
  const what = "From the question for 20,000 points to the sheet with two cut boxes, against the page's picture alone";
  // Medians of five rounds, the third value of each sorted list.
  return ratio(2, what, upTo(0.5, sheets), upTo(0.5, pictures));
}

async function scrolling(device: Device, school: School) {
  // Queues 31 replies: 30 with ten records each, for `first` from 0 to 290, and an empty one at
  // 300. The scrolling below goes on until the text for the end of the list has come into view.
  for (let first = 0; first <= 300; first += 10) {
    const data = Array.from({ length: first < 300 ? 10 : 0 }, (_, place) => ({
      id: `${first + place}`,
      name: `备课${first + place}`,
      type: 3,
      userId: teacherId('王芳'),
      createTime: Date.now(),
    }));
    await school.next({ path: '/qbms/openCourseRest/queryOpenCourseDetailV3s', reply: { status: 0, data } });
  }
  await device.tap('备课');
  await device.text('备课0').waitFor();
  const frame = await frameWhileScrolling(device.page, device.text('没有更多数据了'));
  return quickerThan(50, 'Scrolling 300 record cards: 95 of 100 frames', frame);
}

export const benchResearch = onDevice(async (device, school) => {
  await openResearch(device, school, '王芳', '听课');
  return [await appraising(device, school), await scrolling(device, school)];
});
