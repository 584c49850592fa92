import { delay } from '@/domain/time/time';
import { fromSchool, writingOf } from '@/platform/pen/store/testWriting';
import { closeDatabases, damageDatabase, setRoom } from './system/sqlite';

const page = { owner: 'child', pi: 1203, pt: 5 };

/** The store as the app's next start opens it. */
function openStore() {
  jest.resetModules();
  return {
    ...jest.requireActual<typeof import('@/platform/pen/store/keeping')>('@/platform/pen/store/keeping'),
    ...jest.requireActual<typeof import('@/platform/pen/store/inbox')>('@/platform/pen/store/inbox'),
    ...jest.requireActual<typeof import('@/platform/pen/store/pointStore')>('@/platform/pen/store/pointStore'),
  };
}

afterEach(() => setRoom('free'));

test('a store that could not be made on a full phone is made at its next use', async () => {
  setRoom('full');
  const { countOnPage } = openStore();
  await expect(countOnPage(page)).rejects.toThrow();
  setRoom('free');
  expect(await countOnPage(page)).toBe(0);
});

test('on a full phone the writing of a moment is kept whole or not at all, and comes again', async () => {
  const { keep, countOnPage } = openStore();
  const strokes = Array.from({ length: 20 }, (_, pen) => writingOf(1, pen === 7 ? 900 : 3, { mac: `pen ${pen}` }));
  expect(await countOnPage(page)).toBe(0);
  setRoom('full');
  await expect(keep(strokes)).rejects.toThrow();
  setRoom('free');
  expect(await countOnPage(page)).toBe(0);
  expect(await keep(strokes)).toHaveLength(20);
  expect(await countOnPage(page)).toBe(900 + 19 * 3);
});

test('on a full phone a page is read as the school has it, with what came since; later all of it is stored', async () => {
  const { keep, store, expectPage, writingOn, countOnPage } = openStore();
  const owner = 'pupil';
  const stroke = (num: number) => fromSchool(num, 2, { owner, mac: 'his pen' });
  const his = { ...page, owner };
  const numbers = async () => (await writingOn(his)).map(({ num }) => num);
  await keep([stroke(10)]);
  const take = await expectPage(his);
  setRoom('full');
  await store([stroke(30)]);
  await take([stroke(20)]);
  expect(await numbers()).toEqual([20, 30]);

  setRoom('free');
  await store([stroke(40)]);
  expect(await numbers()).toEqual([20, 30, 40]);
  const takeAgain = await expectPage(his);
  await takeAgain([20, 30, 40].map(stroke));
  expect(await countOnPage(his)).toBe(6);
});

test('what a full phone refused stays until there is room for it, or its page is cleared', async () => {
  const { store, clearPoints, writingOn } = openStore();
  const owner = 'pupil of the cleared page';
  const stroke = (num: number) => fromSchool(num, 2, { owner, mac: 'her pen' });
  const hers = { ...page, owner };
  const numbers = async () => (await writingOn(hers)).map(({ num }) => num);
  setRoom('full');
  await store([stroke(10)]);
  setRoom('free');
  await store([stroke(20)]);
  setRoom('full');
  await delay(100);
  expect(await numbers()).toEqual([10, 20]);

  setRoom('free');
  await clearPoints([hers], false);
  expect(await numbers()).toEqual([]);
});

test('what a full phone refused is gone once its page is read that was cleared elsewhere', async () => {
  const { store, expectPage, writingOn } = openStore();
  const owner = 'pupil of the page cleared elsewhere';
  const his = { ...page, owner };
  setRoom('full');
  await store([fromSchool(10, 2, { owner, mac: 'his other pen' })]).catch(() => undefined);
  setRoom('free');
  const take = await expectPage(his);
  await take([]);
  expect(await writingOn(his)).toEqual([]);
});

test('whoever signs in next on a full phone keeps the answers on show while the former writing waits to go', async () => {
  jest.resetModules();
  const { ourPens } = jest.requireActual<typeof import('@/platform/pen/ourPens')>('@/platform/pen/ourPens');
  const { expectPage, writingOn } = jest.requireActual<typeof import('@/platform/pen/store/pointStore')>(
    '@/platform/pen/store/pointStore',
  );
  const next = { ...page, owner: 'next' };
  await writingOn(next);
  ourPens.setAccount?.('former');
  setRoom('full');
  ourPens.setAccount?.('next');
  const take = await expectPage(next);
  await take([fromSchool(10, 2, { owner: 'next', mac: 'next pen' })]);
  await delay(2500);
  expect(await writingOn(next)).toHaveLength(1);
  // The next test's store opens the same file.
  setRoom('free');
  await delay(2500);
});

test('a damaged file gives way to a new one', async () => {
  closeDatabases();
  damageDatabase('points.db');
  const { keep, countOnPage } = openStore();
  expect(await countOnPage(page)).toBe(0);
  await keep([writingOf(1, 4)]);
  expect(await countOnPage(page)).toBe(4);
});
