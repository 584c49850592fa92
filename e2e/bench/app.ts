/*
 * Measures the start of the app and the opening of a sheet in Chromium, against a school started
 * for the purpose and a bare page as the yardstick. Both pages note when a certain text appears,
 * and reloads times them by turns; then the storage is filled with saved replies and the app is
 * timed again. The order counts: the times without replies must be taken before saveReplies, and
 * noteWhenShown must be in a page before it loads. Each figure ends in a result with its limit and
 * whether that was kept.
 */
import { spawnSync } from 'node:child_process';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { chromium, type Page } from '@playwright/test';
import { BundleFiles } from '../../school/server/bundle/bundleFiles';
import { startSchool } from '../../school/server/startSchool';
import { chromiumPath } from '../chromium';
import { Device, School } from '../fixtures';
import { upTo, type Result } from './tools/result';
import { longestBlock, saveReplies } from './tools/savedReplies';

const rounds = 9;
/**
 * In KB of 1024 bytes, counted as sent, before decompression.
 */
const mostScript = 450;
const bareFolder = 'node_modules/.cache/bare-page';

/** One list in a stack navigator: what the same stack costs without an app. */
async function serveBarePage() {
  // The call blocks until the export has ended, so the files are there before the server needs
  // them. The command runs in the bare project's folder, so the output folder is given in full
  // from the bench's own.
  const { status } = spawnSync(
    'npx',
    ['expo', 'export', '-p', 'web', '--output-dir', `${process.cwd()}/${bareFolder}`],
    {
      cwd: 'e2e/bench/bare',
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  );
  if (status !== 0) throw new Error('The bare page was not built');
  const files = new BundleFiles(bareFolder);
  const server = createServer((request, response) => {
    void files.send(request, response, request.url === '/' ? 'index.html' : request.url!);
  });
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await new Promise<void>((ready) => server.listen(0, ready));
  return { address: `http://localhost:${(server.address() as AddressInfo).port}/`, close: () => server.close() };
}

/** Notes when a text is first on screen, from the page's start on. */
const noteWhenShown = (text: string) => {
  // Looks every 4 ms, so the time noted can be late by about that much. As an init script it runs
  // before the document is built, when there may be no body yet.
  const timer = setInterval(() => {
    if (!document.body?.innerText.includes(text)) return;
    clearInterval(timer);
    Object.assign(globalThis, { shownAt: performance.now() });
  }, 4);
};
/**
 * waitForFunction goes on until the value is truthy, so an undefined shownAt, as after a reload,
 * means waiting.
 */
const shownAt = async (page: Page) =>
  (await page.waitForFunction(() => (globalThis as { shownAt?: number }).shownAt)).jsonValue() as Promise<number>;

/** The pages take turns, so that a slow minute of the machine weighs on all alike. */
async function reloads<Pages extends Page[]>(...pages: Pages) {
  const times = pages.map(() => [] as number[]);
  for (let round = 0; round < rounds; round++)
    for (const [place, page] of pages.entries()) {
      // What a page still does after it is shown must not weigh on the next start.
      await page.waitForTimeout(1000);
      // A reload makes a new document: the init script runs again, shownAt is gone and
      // performance.now() starts from zero.
      await page.reload();
      times[place]!.push(await shownAt(page));
    }
  return times.map((ofPage) => upTo(0.5, ofPage)) as { [Place in keyof Pages]: number };
}

/**
 * Runs in the page. Scripts whose response ended after the given time are left out; two of 204,800
 * and 102,400 bytes before it make 300 KB.
 */
const scriptBefore = (time: number) =>
  (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
    .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd <= time)
    .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1024;

async function openingASheet(device: Device): Promise<number> {
  await device.page.getByLabel('我的', { exact: true }).click();
  await device.tap('王芳');
  const times = [];
  for (let round = 0; round < rounds; round++) {
    await device.text('性别').waitFor();
    // The clock starts at the click itself, caught before the app's own handlers, not at the
    // test's call. The listener also clears shownAt, or the time of the round before would be read
    // at once. With once it is gone after this click, so 取消 does not set the clock again.
    await device.page.evaluate(() => {
      addEventListener('click', () => Object.assign(globalThis, { pressedAt: performance.now(), shownAt: undefined }), {
        capture: true,
        once: true,
      });
    });
    await device.tap('性别');
    await device.page.evaluate(noteWhenShown, '保存');
    times.push(
      (await shownAt(device.page)) -
        (await device.page.evaluate(() => (globalThis as { pressedAt?: number }).pressedAt!)),
    );
    await device.tap('取消');
    // 保存 must have left the page, or the next round would find the text of the old sheet.
    await device.text('保存').waitFor({ state: 'detached' });
    await device.page.waitForTimeout(600);
  }
  return upTo(0.5, times);
}

export async function benchApp(): Promise<Result[]> {
  const bare = await serveBarePage();
  const school = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
  const browser = await chromium.launch({ executablePath: chromiumPath() });
  try {
    const barePage = await browser.newPage();
    await barePage.addInitScript(noteWhenShown, '第1行');
    await barePage.goto(bare.address);

    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    const door = new School(school.address);
    const device = new Device(page, door);
    await page.addInitScript(noteWhenShown, '最近信息');
    await device.open('teacher');
    const script = await page.evaluate(scriptBefore, await shownAt(page));
    await device.signIn();
    await page.waitForTimeout(2000);
    // homeTime serves twice: measured against the bare page, and as the base for the time with
    // saved replies.
    const [bareTime, homeTime] = await reloads(barePage, page);
    await saveReplies(page, 20);
    const [fullTime] = await reloads(page);
    await page.waitForTimeout(3000);
    // Listened for before the push, since a request that came sooner would be missed.
    const reread = page.waitForResponse(/queryOwnRecentlyQbsV2$/);
    await door.push('13800000001', { method: 'clientrefreshRest', rest: 'queryOwnRecentlyQbsV2' });
    await reread;
    const blocked = await longestBlock(page);
    const sheetTime = await openingASheet(device);
    // The limits are checked on the unrounded figures: 505 ms against 200 ms prints as 2.5 times,
    // yet is not kept, as it exceeds 500 ms.
    return [
      {
        what: 'Home tab after a warm reload, against a bare page of the same stack',
        measured: `${(homeTime / bareTime).toFixed(1)} times (${homeTime.toFixed(0)} ms against ${bareTime.toFixed(0)} ms)`,
        limit: '2.5 times',
        isKept: homeTime <= 2.5 * bareTime,
      },
      {
        what: 'Home tab with 20 MB of saved replies, against none',
        measured: `${(fullTime / homeTime).toFixed(2)} times (${fullTime.toFixed(0)} ms)`,
        limit: '1.2 times',
        isKept: fullTime <= 1.2 * homeTime,
      },
      {
        what: 'Longest block while one more reply is saved beside them',
        measured: `${blocked.toFixed(0)} ms`,
        limit: '50 ms',
        isKept: blocked < 50,
      },
      {
        what: 'Script before the first screen, compressed',
        measured: `${script.toFixed(0)} KB`,
        limit: `${mostScript} KB`,
        isKept: script <= mostScript,
      },
      {
        what: 'Opening a sheet',
        measured: `${sheetTime.toFixed(0)} ms`,
        limit: '100 ms',
        isKept: sheetTime < 100,
      },
    ];
  } finally {
    // Reached after a failed measurement too, so that neither the browser nor a server keeps the
    // process alive.
    await browser.close();
    await school.close();
    bare.close();
  }
}
