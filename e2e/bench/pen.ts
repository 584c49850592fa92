/*
 * Takes the figures for drawing, storing and uploading pen ink and holds each against a fixed
 * limit. `benchPen` starts one school server and two browsers, then runs the measurements strictly
 * one after another, so that no figure competes with another for the machine. A measurement opens
 * a page in a browser context of its own, drives the page's `bench` object through `evaluate`, and
 * condenses the raw times with `upTo`. A figure over its limit comes back with `isKept` false and
 * doesn't throw, so the later ones are still taken.
 */
import { chromium, type Browser } from '@playwright/test';
import { startSchool } from '../../school/server/startSchool';
import { chromiumPath } from '../chromium';
import { buildPage } from '../pens/buildPage';
import { signIn } from '../pens/people';
import { penOf } from '../shared/seeded';
import type {} from './page';
import { upTo, type Result } from './tools/result';

const rounds = 12;
const ms = (value: number) => `${value.toFixed(0)} ms`;

/**
 * A new context per call means empty storage and no session from an earlier measurement. The scale
 * factor of 2 makes the screen 780 by 1688 device pixels, which is what a canvas has to fill.
 * Contexts that a caller leaves open end with the browser.
 */
async function pageOf(browser: Browser, address: string) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 });
  const page = await context.newPage();
  await page.goto(address);
  return page;
}

async function fullPage(browser: Browser, school: string): Promise<Result> {
  const page = await pageOf(browser, `${school}/teacher/`);
  await page.evaluate((points) => bench.fill(points), 100_000);
  const times = [];
  for (let round = 0; round < rounds; round++) times.push(await page.evaluate(() => bench.drawPage()));
  // The first round also loads the picture.
  const measured = times.slice(1);
  // The first of 12 rounds is dropped, so `upTo` picks index 5 of 11 sorted values, the median. It
  // is the median of each round's own ratio, not the ratio of the two medians printed beside it,
  // so the printed numbers need not divide to it exactly.
  const ratio = upTo(
    0.5,
    measured.map(({ view, bare }) => view / bare),
  );
  const view = upTo(
    0.5,
    measured.map((time) => time.view),
  );
  const bare = upTo(
    0.5,
    measured.map((time) => time.bare),
  );
  return {
    what: 'Opening a page of 100,000 points, against a bare canvas',
    measured: `${ratio.toFixed(2)} times (${ms(view)} against ${ms(bare)})`,
    limit: '1.5 times',
    isKept: ratio <= 1.5,
  };
}

async function manyStudents(browser: Browser, school: string): Promise<Result> {
  const page = await pageOf(browser, `${school}/teacher/`);
  const { frames, missing, lost } = await page.evaluate(() => bench.manyStudents(50, 10));
  const frame = upTo(0.95, frames);
  return {
    what: '50 students write 100 points a second, three are shown: 95 of 100 frames',
    measured: `${ms(frame)}, ${missing} points not drawn, ${lost} not stored`,
    limit: '50 ms, none, none',
    isKept: frame < 50 && missing === 0 && lost === 0,
  };
}

/**
 * Checks how upload time grows, not how long it takes: ten times the points may take at most 12
 * times as long, so slightly more than linear growth still passes, while quadratic growth would
 * come out near 100.
 */
async function backlog(browser: Browser, school: string): Promise<Result> {
  const teacher = await signIn(school, 'teacher', '13800000001');
  async function timeOf(points: number) {
    const times = [];
    for (let round = 0; round < 3; round++) {
      // Each round needs a context of its own, as points stored by the round before would
      // otherwise still lie in the page's storage.
      const page = await pageOf(browser, `${school}/teacher/`);
      const person = { ...teacher, owner: teacher.account };
      times.push(await page.evaluate((given) => bench.uploadBacklog(given.person, given.points), { person, points }));
      await page.context().close();
    }
    // Of three rounds this is index 1, the middle one, so a single slow round doesn't count.
    return upTo(0.5, times);
  }
  const small = await timeOf(20_000);
  const large = await timeOf(200_000);
  return {
    what: 'Uploading a backlog of 200,000 points, against one of 20,000',
    measured: `${(large / small).toFixed(1)} times (${ms(large)} against ${ms(small)})`,
    limit: '12 times',
    isKept: large / small <= 12,
  };
}

async function oldWriting(browser: Browser, school: string): Promise<Result> {
  const page = await pageOf(browser, `${school}/teacher/`);
  await page.evaluate(() => bench.fillWithOld(20_000));
  // The reload throws away the page's memory but keeps the context's storage, so the app starts
  // with the old strokes already stored.
  await page.reload();
  const time = await page.evaluate(() => bench.openWhileTidying());
  return {
    what: 'A page shows its ink after a start with 20,000 strokes of long ago',
    measured: ms(time),
    limit: '500 ms',
    isKept: time < 500,
  };
}

async function absences(browser: Browser, school: string): Promise<Result> {
  const page = await pageOf(browser, `${school}/teacher/`);
  const few = await page.evaluate(() => bench.numbersWritten(1));
  // Runs on the same page as the call before. Only this second number decides the result; the
  // first is printed for comparison.
  const many = await page.evaluate(() => bench.numbersWritten(1000));
  return {
    what: 'Known numbers that a stored moment writes after 1,000 absences of its pen',
    measured: `${many} bytes (${few} after one)`,
    limit: '100 bytes',
    isKept: many <= 100,
  };
}

const touches = 40;

/** The desk stands in a browser of its own: one that is covered by another page draws nothing. */
async function fromDeskToPixel(browser: Browser, deskBrowser: Browser, school: string): Promise<Result> {
  const teacher = await signIn(school, 'teacher', '13800000001');
  const mac = penOf.王芳;
  const app = await pageOf(browser, `${school}/teacher/`);
  await app.evaluate(
    (person) => {
      pens.show([{ userId: person.owner, pageId: 1201 }]);
      pens.signIn(person);
    },
    { ...teacher, owner: teacher.account, mac },
  );
  const desk = await deskBrowser.newPage({ viewport: { width: 1024, height: 768 } });
  await desk.goto(`${school}/desk`);
  await desk.getByText('王芳').click();
  await desk.getByText('已连接').waitFor();
  // Time origin plus `performance.now()` gives an absolute time. The desk and the app are separate
  // pages whose own clocks start at different moments, so bare `performance.now()` values could
  // not be subtracted from each other.
  await desk.evaluate(() => {
    const times: number[] = [];
    Object.assign(globalThis, { times });
    document
      .querySelector('canvas')!
      .addEventListener('pointerdown', () => times.push(performance.timeOrigin + performance.now()), { capture: true });
  });
  const paper = (await desk.locator('#paper canvas').boundingBox())!;
  const delays: number[] = [];
  for (let touch = 0; touch < touches; touch++) {
    // The 40 touches fill 8 columns and 5 rows, so no two share a place and ink of an earlier
    // touch can't be taken for the new one. Touch 9, for example, lands at x 4500 and y 21200.
    const x = 3000 + (touch % 8) * 1500;
    const y = 20000 + Math.floor(touch / 8) * 1200;
    // Left unawaited on purpose: the app must already be watching this place when the desk is
    // touched. The result is collected below, once the touch is over.
    const seen = app.evaluate(([left, top]) => bench.inkAt(left!, top!), [x, y]);
    // Scales sheet units, 21000 by 29700, to the canvas as it lies on screen: x 3000 is a seventh
    // of its width.
    await desk.mouse.move(paper.x + (x / 21000) * paper.width, paper.y + (y / 29700) * paper.height);
    await desk.mouse.down();
    await desk.mouse.up();
    const touched = await desk.evaluate(() => (globalThis as unknown as { times: number[] }).times.at(-1)!);
    delays.push((await seen) - touched);
  }
  // With 40 delays this is index 37 of the sorted list, so the two slowest touches may exceed the
  // limit.
  const delay = upTo(0.95, delays);
  return {
    what: 'From a point on the desk to its pixel in the app: 95 of 100 points',
    measured: `${ms(delay)} (half of them ${ms(upTo(0.5, delays))})`,
    limit: '50 ms',
    isKept: delay < 50,
  };
}

/** The figures that make the pen feel like a pen. */
export async function benchPen(): Promise<Result[]> {
  const school = await startSchool({ bundle: await buildPage('bench/page.ts') });
  const open = () => chromium.launch({ executablePath: chromiumPath() });
  const [browser, deskBrowser] = await Promise.all([open(), open()]);
  try {
    return [
      await fullPage(browser, school.address),
      await manyStudents(browser, school.address),
      await fromDeskToPixel(browser, deskBrowser, school.address),
      await backlog(browser, school.address),
      await oldWriting(browser, school.address),
      await absences(browser, school.address),
    ];
  } finally {
    // Runs also when a measurement throws. The browsers go first, so no page is left talking to a
    // closed server.
    await Promise.all([browser.close(), deskBrowser.close()]);
    await school.close();
  }
}
