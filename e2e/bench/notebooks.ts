/*
 * Checks that work on a notebook grows no faster than it should with its size: opening 200 pages
 * against 3 and exporting 30 against 3, then the frames while much ink is replayed and while a pen
 * writes. Nearly everything goes through `openBook`, which makes up a new notebook, announces it
 * to the device and times the tap until ink shows. Two counters shared by the whole module keep
 * page ids and stroke numbers from coming up twice, since a page seen before could be drawn from
 * what the device has kept.
 */
import type { PaperPoint } from '../../school/drawings/paperPoint';
import { teacherId } from '../../school/seed/teachers';
import { expect, type Device, type School } from '../fixtures';
import { pressControl } from '../notebooks/notebooks';
import { handWith } from '../shared/hand';
import { inkOn } from '../shared/ink';
import { penOf } from '../shared/seeded';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo, type Result } from './tools/result';

const mac = penOf.王芳;
const strokesPath = '/qbms/strokeRest/queryComplexStrokeV3s';
const writtenPage = 1111;

/**
 * Both times are in milliseconds. The unrounded ratio decides: 360 against 300 gives 1.20 and
 * keeps a limit of 1.2, while 361.2 also prints 1.20 but fails.
 */
export const ratio = (limit: number, what: string, large: number, small: number): Result => ({
  what,
  measured: `${(large / small).toFixed(2)} times (${large.toFixed(0)} ms against ${small.toFixed(0)} ms)`,
  limit: `${limit} times`,
  isKept: large / small <= limit,
});

async function timeOf(step: () => Promise<unknown>) {
  const start = performance.now();
  await step();
  return performance.now() - start;
}

/**
 * Ids follow one another from `first`, while all pages share a single background picture.
 */
const pagesFrom = (first: number, count: number, { address }: School) =>
  Array.from({ length: count }, (_, place) => ({
    pageId: first + place,
    pageNumber: place + 1,
    paperType: 'Paper_A4P',
    paperTypeInt: 5,
    width: 2480,
    height: 3508,
    pageBgpUrl: `${address}/pages/${writtenPage}-5.svg`,
  }));

let nextNumber = 50_000_000;

/** The school's answer for a page with so many points. */
export function strokesReply(pi: number, count: number) {
  // One stroke for every hundred points: 1000 give ten strokes, and a remainder below a hundred is
  // dropped.
  const studentStrokes = Array.from({ length: count / 100 }, (_, line) => {
    const num = (nextNumber += 100);
    // One pair, 49 times two pairs and a last one make 100 pairs, which is why `num` advances by
    // 100. The 200 strokes of the largest page start between 3000 and 3000 + 199 × 120 = 26880.
    const points = `2000_${3000 + line * 120}${'_150_40_150_-40'.repeat(49)}_150_0`;
    return { mac, num, stroke: num, time: line, pi, pt: 5, pw: 210, ph: 297, tk: 1, fc: 1, ig: 0, points };
  });
  return { status: 0, data: { userOrStudentId: teacherId('王芳'), studentStrokes } };
}

let nextPage = 5000;

/** Opens a notebook that this device has never seen, with that many pages and points on the first. */
async function openBook(device: Device, school: School, count: number, points = 1000) {
  // The step of 500 exceeds the largest notebook of 200 pages, so no two books share a page. The
  // first one starts at 5500.
  const dataList = pagesFrom((nextPage += 500), count, school);
  const name = `本子${nextPage}`;
  const answer = (path: string, data: unknown) => school.next({ path, reply: { status: 0, data } });
  await answer('/qbms/userHwRest/queryOwnUserHwDetails', [{ id: name, hwId: name, name, isFavorite: 1 }]);
  await answer('/qbms/bbbRest/queryOwnQbMaskPages', { dataList, lastIndex: 0, isPublish: 1 });
  await school.next({ path: strokesPath, reply: strokesReply(nextPage, points) });
  // Comes after all replies are queued, because the device may ask as soon as it hears of the
  // change.
  await school.push('13800000001', { method: 'clientrefreshRest', rest: 'file_list_key' });
  await device.text(name).waitFor();
  await device.rest();
  // Read once the device is at rest, so that downloads from before the tap don't count.
  const before = (await school.asked(strokesPath)).length;
  const time = await timeOf(async () => {
    await device.tap(name);
    // Looks every 5 ms, as the usual, longer intervals would blur the very differences to be
    // measured.
    await expect.poll(() => inkOn(device), { intervals: [5] }).toBeGreaterThan(0);
  });
  return { time, dataList, downloads: (await school.asked(strokesPath)).length - before };
}

async function opening(device: Device, school: School): Promise<Result[]> {
  const times = { 3: [] as number[], 200: [] as number[] };
  let downloads = 0;
  // Small and large alternate, five times each, so that a drift in the machine's speed touches
  // both.
  for (const count of [3, 200, 3, 200, 3, 200, 3, 200, 3, 200] as const) {
    const opened = await openBook(device, school, count);
    times[count].push(opened.time);
    // Keeps the worst of the ten openings: one that fetched a second page is enough to break the
    // limit.
    downloads = Math.max(downloads, opened.downloads);
    await pressControl(device, '关闭');
  }
  return [
    ratio(1.2, 'First drawn page of 200, against one of 3', upTo(0.5, times[200]), upTo(0.5, times[3])),
    { what: 'Pages downloaded for it', measured: String(downloads), limit: '1', isKept: downloads === 1 },
  ];
}

async function exportTime(device: Device, school: School, count: number) {
  const { dataList } = await openBook(device, school, count);
  await school.next({ path: '/qbms/strokeFileRest/queryStrokeFiles', reply: { status: 0, data: dataList } });
  // One reply for each page, in page order, with strokes that carry that page's id.
  for (const { pageId } of dataList) await school.next({ path: strokesPath, reply: strokesReply(pageId, 1000) });
  await pressControl(device, '导出PDF');
  // Waits up to five minutes, so that a slow export yields a figure instead of a timeout.
  const time = await timeOf(() => device.text('导出笔迹').waitFor({ timeout: 300_000 }));
  // A sheet that has just opened takes a tap beside it for the second of two.
  await device.rest();
  await device.page.mouse.click(5, 100);
  await device.text('导出笔迹').waitFor({ state: 'hidden' });
  await pressControl(device, '关闭');
  return time;
}

async function drawing(device: Device, school: School): Promise<Result[]> {
  await openBook(device, school, 3, 20_000);
  await pressControl(device, '笔迹回放');
  await pressControl(device, '2.0X');
  const replaying = await frameDuring(device.page, () => device.page.waitForTimeout(5000));
  const hand = handWith(school, mac);
  await hand.connected();
  // Fifty lines of twenty points with a pause of 100 ms after each, so at most 200 points a second
  // for at least five seconds.
  const writing = await frameDuring(device.page, async () => {
    for (let line = 0; line < 50; line++) {
      const points = Array.from({ length: 20 }, (_, x): PaperPoint => [30 + x * 5, 40 + line * 4]);
      await hand.act({ do: 'write', writing: { pi: writtenPage, pt: 5, points } });
      await device.page.waitForTimeout(100);
    }
  });
  return [
    quickerThan(50, 'Replaying 20,000 points at 2.0X: 95 of 100 frames', replaying),
    quickerThan(50, 'Writing in an open notebook: 95 of 100 frames', writing),
  ];
}

export const benchNotebooks = onDevice(async (device, school) => {
  await device.openAsTeacher();
  await device.tap('笔迹管理');
  await device.text('备课本').waitFor();
  const opened = await opening(device, school);
  // The first export also loads the PDF library.
  await exportTime(device, school, 1);
  const few = await exportTime(device, school, 3);
  const many = await exportTime(device, school, 30);
  // Ten times the pages may take twelve times as long, which leaves a fifth for what doesn't grow
  // evenly.
  return [...opened, ratio(12, 'Exporting 30 written pages, against 3', many, few), ...(await drawing(device, school))];
});
