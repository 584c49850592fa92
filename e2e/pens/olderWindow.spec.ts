/*
 * Runs the app beside a window that holds an IndexedDB store named and laid out as before. The
 * helper creates that store and writes strokes into it directly, while a simulated pen writes
 * through the app. The test follows ink and uploaded points from both sources, then closes the old
 * window and expects its store to disappear.
 */
import type { BrowserContext } from '@playwright/test';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { writingOf } from '@/platform/pen/store/testWriting';
import { expect, test, type School } from '../fixtures';
import { handWith, pointsPerLine } from '../shared/hand';
import { canvasesOf, inkOf } from '../shared/ink';
import { penOf, pupil } from '../shared/seeded';

const notebookPage = 1101;
const childsPen = penOf.陈晨;
const formerStore = 'pointsstudent';

/** A window of an earlier version, which keeps its own store open. */
async function openOlderWindow(context: BrowserContext, school: School) {
  const page = await context.newPage();
  // IndexedDB belongs to an origin, so the page must come from the same address as the app. This
  // one does not start the app itself.
  await page.goto(`${school.address}/control/codes.html`);
  await page.evaluate(async (name) => {
    const opening = indexedDB.open(name, 2);
    // Runs only if the database is missing or below version 2, so the window has to open before
    // the app.
    opening.onupgradeneeded = () => {
      const strokes = opening.result.createObjectStore('strokes', { keyPath: ['mac', 'num'] });
      strokes.createIndex('waiting', 'waiting');
    };
    await new Promise((resolve) => (opening.onsuccess = resolve));
    // Keeps the connection reachable for later `evaluate` calls. While it is open, a request to
    // delete the database has to wait unless the connection is closed.
    Object.assign(globalThis, { disk: opening.result });
  }, formerStore);
  const { user } = await school.login({ realm: 'parent', user: '陈建华' });
  return {
    close: () => page.close(),
    /** Stores a stroke of two points, which waits for its upload. */
    write: (num: number, given: Partial<StrokeRecord> = {}) =>
      page.evaluate(
        (record) => {
          const { disk } = globalThis as unknown as { disk: IDBDatabase };
          // The key is pen and number, so another stroke with the same number would replace the
          // first. Hence the test's numbers differ.
          const stored = disk.transaction('strokes', 'readwrite').objectStore('strokes').put(record);
          return new Promise<void>((resolve) => (stored.onsuccess = () => resolve()));
        },
        writingOf(num, 2, { mac: childsPen, owner: pupil(7), pi: notebookPage, waiting: user.id, ...given }),
      ),
  };
}

test('after an update ink shows beside a window of the earlier version, whose writing is uploaded before its store goes', async ({
  device,
  school,
  context,
}) => {
  const older = await openOlderWindow(context, school);
  await older.write(1_000_000);
  // Both of its points count as sent already, and without a value for `waiting` the index leaves
  // it out. It must not be uploaded again.
  await older.write(1_000_010, { sent: 2, waiting: undefined });
  await device.openAsParent();
  const pen = handWith(school, childsPen);
  await pen.connected();
  await pen.write(notebookPage);
  const ink = () => inkOf(canvasesOf(device).first());
  await expect.poll(ink).toBeGreaterThan(0);
  const uploaded = async () => (await pen.owners(notebookPage))[pupil(7)];
  // The line from the pen plus the two points of the first old stroke; the stroke already sent
  // adds nothing.
  await expect.poll(uploaded).toBe(pointsPerLine + 2);

  const before = await ink();
  // Written while the app is running, so it also has to notice strokes that come after its start.
  // The stroke is long and level to add visible ink.
  await older.write(1_000_020, { points: Uint16Array.of(3000, 15_000, 9000, 15_000) });
  await older.close();
  await expect.poll(ink).toBeGreaterThan(before);
  // Two more points than before, from the last stroke, which has to arrive although its window is
  // closed.
  await expect.poll(uploaded).toBe(pointsPerLine + 4);
  const stores = () => device.page.evaluate(async () => (await indexedDB.databases()).map(({ name }) => name));
  await expect.poll(stores).not.toContain(formerStore);
});
