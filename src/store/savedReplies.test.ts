/*
 * Runs the reply cache again and again against one pretended disk, to see what one run of the app
 * leaves to the next. Each `start` loads the modules anew, so that memory is empty while
 * `mockDisk` keeps its texts, and hands back that run's own client. Fake timers drive both the
 * delayed save and the age of a reply.
 */
import { STORAGE_USER_LOGIN_INFO_KEY } from '@/config/storageKeys';

const mockDisk = new Map<string, string>();
const mockOpened = jest.fn();
jest.mock('@/platform/storage/asyncStore', () => ({
  asyncStore: {
    keys: async () => [...mockDisk.keys()],
    get: async (name: string) => (mockOpened(name), mockDisk.get(name) ?? null),
    set: async (name: string, text: string) => void mockDisk.set(name, text),
    remove: async (name: string) => void mockDisk.delete(name),
  },
}));

beforeEach(() => {
  mockDisk.clear();
  mockOpened.mockClear();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

/** A new run of the app, after the last one has had the time to save. */
async function start() {
  // Twice the save delay of 1000 ms, so that the former run's texts are on the disk before its
  // modules go.
  await jest.advanceTimersByTimeAsync(2000);
  jest.resetModules();
  const { openStorage, storage } = await import('@/platform/storage/storage');
  await openStorage();
  const { queryClient, savedReplies, invalidate, dropAnswers } = await import('./queryClient');
  // Waits until the saved names are listed; before that `invalidate` would find no labels to mark.
  await savedReplies.connect();
  const read = (name: string, reply: string, neverSaved = false) =>
    queryClient.fetchQuery({ queryKey: [name], queryFn: () => reply, meta: { neverSaved } });
  return { read, invalidate, dropAnswers, queryClient, savedReplies, storage };
}

test('a saved reply spares the read while it is fresh, and only those that are wanted are opened', async () => {
  const first = await start();
  await first.read('classes', 'saved');
  await first.read('reports', 'saved');
  expect(await (await start()).read('classes', 'new')).toBe('saved');
  expect(mockOpened).toHaveBeenCalledTimes(1);
  // Being used again has not made it younger.
  jest.advanceTimersByTime(27000);
  // The reply is 31 seconds old here: 2 + 27 + 2. Counted from its use in the second run it would
  // be 29.
  expect(await (await start()).read('classes', 'new')).toBe('new');
  await start();
  expect([...mockDisk.values()].sort()).toEqual(['"new"', '"saved"']);
});

test('a reply that was saved while the clock was ahead is read again', async () => {
  const { read } = await start();
  jest.setSystemTime(Date.now() + 24 * 3600_000);
  await read('classes', 'saved');
  await jest.advanceTimersByTimeAsync(2000);
  jest.setSystemTime(Date.now() - 24 * 3600_000);
  // `updatedAt` lies almost a day ahead, so `restore` invalidates the entry; by age alone it would
  // pass as fresh.
  expect(await (await start()).read('classes', 'new')).toBe('new');
});

test('a write makes a saved reply stale before any screen has wanted it', async () => {
  await (await start()).read('classes', 'saved');
  const { read, invalidate } = await start();
  // No entry is in memory yet, so only the label can carry the mark until `restore` applies it.
  invalidate('classes');
  expect(await read('classes', 'new')).toBe('new');
});

test('a new version of the app takes no reply of the former one', async () => {
  await (await start()).read('classes', 'saved');
  await jest.advanceTimersByTimeAsync(2000);
  // Over a copy: in the live map each renamed text would go to the end and be met again, without
  // end.
  for (const [name, text] of [...mockDisk]) {
    mockDisk.delete(name);
    mockDisk.set(name.replace(/"version":"[^"]+"/, '"version":"former"'), text);
  }
  expect(await (await start()).read('classes', 'new')).toBe('new');
});

test('a secret and a dropped answer are not on the device', async () => {
  const { read, dropAnswers } = await start();
  await read('organ', 'invitation code', true);
  await read('menus', 'broken');
  await jest.advanceTimersByTimeAsync(2000);
  expect([...mockDisk.values()]).toEqual(['"broken"']);
  dropAnswers([['menus']]);
  await start();
  expect(mockDisk.size).toBe(0);
});

test("a former user's answers are deleted, and those that still waited are never saved", async () => {
  const { queryClient, savedReplies, storage } = await start();
  const read = (name: string) =>
    queryClient.fetchQuery({ queryKey: [name, { userId: 'former' }], queryFn: () => name });
  storage.set(STORAGE_USER_LOGIN_INFO_KEY, '{"id":"former"}');
  await read('works');
  await jest.advanceTimersByTimeAsync(2000);
  expect([...mockDisk.values()]).toEqual(['"works"']);
  await read('marks');
  storage.delete(STORAGE_USER_LOGIN_INFO_KEY);
  // 'works' is on the disk and is deleted here; 'marks' still waits in `unsaved`, and `save` skips
  // it once its owner is no longer the user.
  savedReplies.forgetOthers();
  await jest.advanceTimersByTimeAsync(2000);
  expect(mockDisk.size).toBe(0);
});
