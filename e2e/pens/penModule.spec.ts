/*
 * Runs the pen module on a bare page of its own and checks the news it gives, the ink it draws and
 * the strokes it keeps. The page offers a global named pens, through which a test signs in, shows
 * pages and reads the collected events, while the pen fixture moves the pen from outside by way of
 * the school. News takes time to arrive, so tests wait for an event such as 'status 1' before they
 * write. The list of events keeps growing, and a test that wants fresh news empties it first.
 */
import { test as base, expect, type Page } from '@playwright/test';
import type { PenAction } from '../../school/pens/order';
import { startSchool } from '../../school/server/startSchool';
import { School } from '../fixtures';
import { penOf } from '../shared/seeded';
import { buildPage } from './buildPage';
import type { Person } from './page';
import { signIn } from './people';

const mac = penOf.王芳;
/**
 * The keys join pi and pt. Writing on page 903 with pt 5 matches '903-5' and selects the value 3,
 * which comes back as tk in the news about a marked page.
 */
const commands = { tkPages: { '903-5': 3 }, discernPages: ['922-5'], ignorePages: ['903-5', '922-5'] };

interface Fixtures {
  school: School;
  pen(action: PenAction): Promise<unknown>;
  person: Person;
}

/** 王芳 with her pen, on the page of the pen module alone. */
const test = base.extend<Fixtures>({
  // Each test gets a school of its own, so strokes and calls do not leak from one to the next.
  // What follows use runs when the test is over. Playwright wants a destructured first parameter
  // even where no fixture is needed.
  school: async ({}, use) => {
    const school = await startSchool({ bundle: await buildPage() });
    await use(new School(school.address));
    await school.close();
  },
  pen: ({ school }, use) => use((action) => school.control('pen', { mac, ...action })),
  // The page is opened before the person is handed out, because pens exists only once the page has
  // loaded. Account and owner are the same here, so strokes are kept under the account.
  person: async ({ school, page }, use) => {
    const { account, token } = await signIn(school.address, 'teacher', '13800000001');
    await page.goto(`${school.address}/teacher/`);
    await use({ account, token, owner: account, mac, commands });
  },
});

/**
 * A level line of 40 points from x 20 to x 59, which is where the 40 in the counts comes from.
 * Lines at heights 50 and 90 do not touch, so their ink adds up.
 */
const stroke = (pi: number, y = 50) => ({
  pi,
  pt: 5,
  points: Array.from({ length: 40 }, (_, x) => [20 + x, y] as [number, number]),
});
/**
 * Shortens the events to words without changing their order. Returning an empty list to flatMap
 * drops an event, so news of other kinds cannot disturb an exact comparison.
 */
const namesOf = (page: Page) =>
  page.evaluate(() =>
    pens.events.flatMap((event) => {
      if (event.eventName === 'connectPenStatus') return `status ${event.connectPenStatus}`;
      if (event.eventName === 'connectedPen') return event.connectedPen ? 'pen' : 'no pen';
      if (event.eventName === 'sdkConnectStatus') return `link ${event.sdkConnectStatus.status}`;
      return event.eventName === 'unSynchronizedDataPercentage' ? `share ${event.unSynchronizedDataPercentage}` : [];
    }),
  );

test('a link tells its news in the order that the app relies on', async ({ page, person, pen }) => {
  // Stored before the sign-in, so that the new link finds writing to fetch and reports its share
  // from 100 down to 0. That last share marks the list as complete.
  await pen({ do: 'remember', pi: 1201, pt: 5, points: 300 });
  await page.evaluate((given) => pens.signIn(given), person);
  await expect.poll(() => namesOf(page)).toContain('share 0');
  expect(await namesOf(page)).toEqual(['status 0', 'pen', 'status 1', 'link 2', 'share 100', 'share 0']);

  // Setting the length empties the same array that the page goes on filling. A new array in its
  // place could leave the page writing to the old one.
  await page.evaluate(() => (pens.events.length = 0));
  await pen({ do: 'switch', on: false });
  // The page asks for the pen again, which is off and stays silent.
  await expect.poll(() => namesOf(page)).toContain('link 1');
  // Compared up to the sixth entry, because the page may go on asking for the silent pen and add
  // more.
  expect((await namesOf(page)).slice(0, 6)).toEqual(['no pen', 'status 3', 'status 0', 'no pen', 'status 4', 'link 1']);

  // All in one call, so that the list is emptied right after the sign-out and then holds what
  // connect and the two disconnects tell. The second disconnect finds nothing left to end and must
  // stay silent.
  await page.evaluate(() => {
    pens.signOut();
    pens.events.length = 0;
    pens.manager.connect('AA:BB:CC:00:12:02', 10, 500, 180000);
    pens.manager.disconnect();
    pens.manager.disconnect();
  });
  // A plain wait, since a poll would pass at the first 'status 0' and miss news that comes too
  // late.
  await page.waitForTimeout(500);
  expect(await namesOf(page)).toEqual(['status 0']);
});

test('writing appears, and a page shows what the school has of it', async ({ page, person, pen, school }) => {
  const show = {
    userId: person.owner,
    token: person.token,
    downloadUrl: `${school.address}/oew/api/qbms/strokeRest/queryComplexStrokeV3s`,
  };
  const ink = () => page.evaluate(() => pens.ink());
  const waiting = () =>
    page.evaluate(() => pens.events.findLast((event) => event.eventName === 'unSyncCount')?.unSyncCount);
  await page.evaluate((given) => pens.signIn(given), person);
  await page.evaluate((info) => pens.show([{ ...info, pageId: 1203 }]), show);
  await expect.poll(() => namesOf(page)).toContain('share 0');
  // Without this, a 0 left from the sign-in could end the wait below before the new stroke has
  // reached the school.
  await page.evaluate(() => (pens.events.length = 0));
  await pen({ do: 'write', writing: stroke(1203) });
  await expect.poll(ink).toBeGreaterThan(0);
  await expect.poll(waiting).toBe(0);

  // Dropping the device's copy brings the school's.
  await page.evaluate((owner) => pens.views[0]!.emptyPointData(owner, 1203, 5, 'Paper_A4P'), person.owner);
  // There was ink before the copy was dropped, so a poll could pass on the old ink. The wait gives
  // the page time to drop it and load again.
  await page.waitForTimeout(500);
  expect(await ink()).toBeGreaterThan(0);

  await page.evaluate((owner) => pens.manager.clearPointData(owner, 1203, 5, 'Paper_A4P', false), person.owner);
  await expect.poll(ink).toBe(0);
  // The school still has the strokes, and nobody said that it would clear them.
  await page.evaluate(() => pens.views[0]!.forceReloadPointData());
  await expect.poll(ink, { timeout: 4000 }).toBeGreaterThan(0);

  const clean = {
    paperType: 'Paper_A4P',
    userType: 2,
    isCleanSfs: 0,
    isHistory: true,
    userOrStudentDomains: [{ userOrStudentId: person.owner, name: '王芳' }],
    maskPageDomains: [{ pageId: 1203, pageNumber: 3, paperType: 'Paper_A4P', userType: 2 }],
  };
  const headers = { authorization: person.token, 'content-type': 'application/json' };
  // Sent from the test and not through the module, so the page learns of the clearing only when it
  // loads the points again.
  await fetch(`${school.address}/oew/api/qbms/strokeFileRest/cleanStrokeFileV3`, {
    method: 'POST',
    headers,
    body: JSON.stringify(clean),
  });
  await page.evaluate(() => pens.views[0]!.forceReloadPointData());
  await expect.poll(ink).toBe(0);
  await pen({ do: 'write', writing: stroke(1203, 90) });
  await expect.poll(ink).toBeGreaterThan(0);
  const afterOneStroke = await ink();
  await page.evaluate((info) => pens.show([{ ...info, pageId: 1203, isQueryHistory: 0 }], 361), show);
  await page.waitForTimeout(300);
  // A return of the cleared line at height 50 would roughly double the ink. With 1000 after one
  // stroke, two lines give about 2000, far above the limit of 1200.
  expect(await ink()).toBeLessThan(afterOneStroke * 1.2);
});

test('what a pen writes shows in two windows of one browser, until it is cleared in one of them', async ({
  page,
  person,
  pen,
}) => {
  const other = await page.context().newPage();
  await other.goto(page.url());
  const ink = () => Promise.all([page, other].map((window) => window.evaluate(() => pens.ink())));
  // Both windows show the page, but just the first will sign in. Ink in the second must therefore
  // come over from the first.
  for (const window of [page, other])
    await window.evaluate((userId) => pens.show([{ userId, pageId: 1203 }]), person.owner);
  await page.evaluate((given) => pens.signIn(given), person);
  await expect.poll(() => namesOf(page)).toContain('status 1');
  await pen({ do: 'write', writing: stroke(1203) });
  await expect.poll(async () => (await ink())[1]).toBeGreaterThan(0);
  const [oneLine] = await ink();
  await pen({ do: 'write', writing: stroke(1203, 90) });
  // Exactly twice the first line in both windows: less would mean a lost stroke, more a line drawn
  // again over its own edges or in another place.
  await expect.poll(ink).toEqual([2 * oneLine!, 2 * oneLine!]);

  await other.evaluate((owner) => pens.manager.clearPointData(owner, 1203, 5, 'Paper_A4P', true), person.owner);
  await expect.poll(ink).toEqual([0, 0]);
  await pen({ do: 'write', writing: stroke(1203) });
  // One line again, so neither window has kept strokes from before the clearing.
  await expect.poll(ink).toEqual([oneLine, oneLine]);
});

test('of two windows one uploads, and the other goes on once that one is closed', async ({
  page,
  person,
  pen,
  school,
}) => {
  const other = await page.context().newPage();
  await other.goto(page.url());
  const upload = '**/addTeacherStrokes';
  // The handler neither answers nor passes the request on, so the upload stays open and the first
  // window remains busy with it.
  await page.route(upload, () => undefined);
  let uploads = 0;
  await other.route(upload, (route) => {
    uploads++;
    return route.continue();
  });
  await page.evaluate((given) => pens.signIn(given), person);
  await expect.poll(() => namesOf(page)).toContain('status 1');
  // Signed in without a mac, so the second window has the same person but leaves the pen to the
  // first.
  await other.evaluate((given) => pens.signIn(given), { ...person, mac: undefined });
  // Set up before the pen writes, because a request that has already left would not be noticed.
  const isAsked = page.waitForRequest(upload);
  await pen({ do: 'write', writing: stroke(1203) });
  await isAsked;
  // The second window is told outright to upload and still must hold back while the first is at
  // it. Two seconds without a request show that it does.
  await other.evaluate(() => pens.manager.checkUploadPointData());
  await other.waitForTimeout(2000);
  expect(uploads).toBe(0);
  await page.close();
  await expect.poll(() => uploads).toBe(1);
  await expect.poll(async () => (await school.strokes()).map(({ points }) => points)).toContain(40);
});

test('special pages change the ink and name the student whose answers follow', async ({
  page,
  person,
  pen,
  school,
}) => {
  await page.evaluate((given) => pens.signIn(given), person);
  await expect.poll(() => namesOf(page)).toContain('status 1');
  await pen({ do: 'write', writing: stroke(903) });
  await pen({ do: 'writeNumber', number: '3512' });
  const picture = () => page.evaluate(() => pens.events.find((event) => event.eventName === 'ocrImage'));
  await expect.poll(picture).toBeTruthy();
  const { ocrImagePath, ocrKey } = (await picture())!;
  expect((await page.evaluate((path) => phone.readFile(path), ocrImagePath)).length).toBeGreaterThan(1000);
  // Here the test does what the app would do after reading the number: it names the student and
  // then hands back the key that came with the picture.
  await page.evaluate(
    ([id, key]) => {
      pens.manager.startCorrecting(id!);
      pens.manager.doOcrSuccess(key!);
    },
    ['marked', ocrKey],
  );
  await pen({ do: 'write', writing: stroke(1201) });
  const marked = () =>
    page.evaluate(() => pens.events.find((event) => event.eventName === 'correctPointData')?.correctPointData);
  await expect.poll(marked).toMatchObject({ pi: 1201, sid: '1', tk: 3 });
  // The strokes are counted under the id given to startCorrecting, although it was the teacher's
  // pen that wrote them.
  expect(await page.evaluate(() => pens.manager.getAllPointDataCountPageId('marked', 1201, 5))).toBe(40);
  expect((await school.pens()).find((each) => each.mac === mac)!.calls.map(({ name }) => name)).toEqual([
    'startCorrecting',
    'doOcrSuccess',
  ]);
});

/** A quick hand round a corner: the first and the newest point, the curve's middle, and the corner that it cuts. */
const corner: [number, number][] = [
  [20, 20],
  [100, 20],
  [100, 100],
];
/**
 * The third place fits a curve between the middles of both legs, (60, 20) and (100, 60), that
 * bends towards the corner: x is 60/4 + 100/2 + 100/4 = 90, and y is 20/4 + 20/2 + 60/4 = 30.
 */
const places = [
  [20.1, 20],
  [100, 99.9],
  [90, 30],
  [99, 20],
];
const asCurve = [true, true, true, false];
const wideView = 1050;

test('a stroke is the same curve while it is written, in its replay and in the page’s picture', async ({
  page,
  person,
  pen,
}) => {
  // Without a picture the page itself is examined, with one that picture, so the same places serve
  // for both.
  const isDark = (picture?: string) =>
    page.evaluate((given) => pens.isDarkAt(given.places, given.picture), { places, picture });
  await page.evaluate((given) => pens.signIn(given), person);
  await page.evaluate(({ userId, width }) => pens.show([{ userId, pageId: 1203 }], width), {
    userId: person.owner,
    width: wideView,
  });
  await expect.poll(() => namesOf(page)).toContain('status 1');
  // With two points the stroke is still a straight line along y 20. It covers (99, 20), which must
  // turn light again when the third point bends it.
  await pen({ do: 'write', writing: { pi: 1203, pt: 5, points: corner.slice(0, 2) } });
  await expect.poll(() => isDark(), 'it reaches its newest point').toEqual([true, false, false, true]);
  await pen({ do: 'write', writing: { pi: 1203, pt: 5, points: corner.slice(2), goesOn: true } });
  await expect.poll(() => isDark()).toEqual(asCurve);

  const picture = await page.evaluate((owner) => pens.manager.generateImage(owner, 1203, 5, ''), person.owner);
  expect(await isDark(picture)).toEqual(asCurve);

  // The slow replay leaves time to see the empty page. Without that check the curve from before
  // could pass for the end of the quick replay.
  await page.evaluate(() => pens.views[0]!.playBack(60_000, false));
  await expect.poll(() => page.evaluate(() => pens.ink()), 'the replay begins on an empty page').toBe(0);
  await page.evaluate(() => pens.views[0]!.playBack(100, false));
  await expect.poll(() => isDark()).toEqual(asCurve);
});

test('writing on a joined page goes on below the question, and stays on its own page', async ({
  page,
  person,
  pen,
}) => {
  await page.evaluate((given) => pens.signIn(given), person);
  await page.evaluate(({ userId, width }) => pens.show([{ userId, pageId: 1203 }], width, { expandPageIds: [1202] }), {
    userId: person.owner,
    width: wideView,
  });
  await expect.poll(() => namesOf(page)).toContain('status 1');
  await page.evaluate(() => pens.views[0]!.resetOriginalPoint(50, 120));
  // Page 1201 is not on show, so this line must neither appear nor use up the starting point. If
  // it did, the next line would be moved by 40 and land at height 90 instead of 120.
  await pen({ do: 'write', writing: stroke(1201, 80) });
  // Its first point (20, 50) lands on (50, 120), a shift of 30 and 70, so the line runs from x 50
  // to x 89. Hence (51, 120) and (88, 120) are dark and the unshifted (30, 50) is light.
  await pen({ do: 'write', writing: stroke(1202, 50) });
  const isDark = () =>
    page.evaluate(() =>
      pens.isDarkAt([
        [51, 120],
        [88, 120],
        [30, 50],
        [30, 80],
      ]),
    );
  await expect.poll(isDark).toEqual([true, true, false, false]);
  const kept = (pi: number) =>
    page.evaluate((given) => pens.manager.getAllPointDataCountPageId(given.owner, given.pi, 5), {
      owner: person.owner,
      pi,
    });
  expect([await kept(1202), await kept(1203)]).toEqual([40, 0]);
});
