/*
 * Tests `recording` against the real store, with the recorder, files, album and toast mocked. Fake
 * timers drive it all: `pass` moves the time on and lets promises settle, and `inASecond` makes a
 * mocked call slow, which opens the gap for a stop, a leave or a logout to fall into. The store
 * and the service outlive a test, so `beforeEach` first ends what the last one left.
 */
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { files } from '@/platform/files/files';
import { saveToAlbum } from '@/platform/media/album';
import { MediaRecord } from '@/platform/media/mediaRecord';
import { Toast } from '@/popup/Toast';
import { tellLogout } from '@/store/session';
import { store } from '@/store/store';
import { recording } from './recording';

jest.mock('@/nav/PermissionHelper', () => ({ PermissionHelper: { requestMIcPermission: async () => true } }));
jest.mock('@/platform/files/files', () => ({ files: { folders: {}, size: async () => 1, delete: jest.fn() } }));
jest.mock('@/platform/media/album', () => ({ saveToAlbum: jest.fn() }));
jest.mock('@/popup/Toast', () => ({ Toast: { error: jest.fn() } }));
jest.mock('@/platform/media/mediaRecord', () => ({
  canRecord: true,
  canPauseRecording: true,
  MediaRecord: {
    init: jest.fn(),
    startRecord: jest.fn(),
    onPause: jest.fn(),
    onResume: jest.fn(),
    stopRecord: jest.fn(),
  },
}));

const { Idle, Recording, Finished } = MediaRecordStatus;
const recorder = jest.mocked(MediaRecord);
const media = () => store.getState().media;
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
/**
 * Returns a function, so the second runs from the call and not from the setup of the mock.
 */
const inASecond =
  <T>(answer: T) =>
  () =>
    new Promise<T>((give) => setTimeout(give, 1000, answer));
const start = (limit = 900) => recording.start('screen', limit);

beforeEach(() => {
  jest.useFakeTimers();
  recorder.init.mockResolvedValue(true);
  recorder.startRecord.mockResolvedValue({ result: true });
  // A stop that keeps the recording takes a second to give its file; a stop with 0 answers at once
  // and without one.
  recorder.stopRecord.mockImplementation(async (keep) => (keep ? inASecond({ videoURL: 'file:///a.mp4' })() : {}));
  jest.mocked(saveToAlbum).mockResolvedValue();
  // Has to come before `clearAllMocks`, or the calls it causes would count in the test. Clearing
  // drops recorded calls but keeps the implementations set above.
  recording.leave('screen');
  jest.clearAllMocks();
});

test('the clock leaves out the pauses, and stops at the limit once', async () => {
  await start(20);
  await pass(10);
  recording.pause();
  await pass(60);
  recording.resume();
  await pass(5);
  // 10 s before the pause and 5 s after it; the 60 s between are left out.
  expect(media().time).toBe(15);
  await pass(60);
  // The limit of 20 comes 5 s into these 60. The file follows a second later, and the time stays
  // at 20.
  expect(media()).toMatchObject({ time: 20, status: Finished, pathUrl: '/a.mp4' });
  expect(jest.mocked(Toast.error).mock.calls).toEqual([['录制时间已达上限']]);
  expect(recorder.stopRecord.mock.calls).toEqual([[1]]);
});

test('nothing has the file before it is complete; then every stop gives it, until it is discarded', async () => {
  await start();
  const stopped = recording.stop();
  await pass(0.5);
  // Falls halfway through the wait for the file, where a resume must not bring the recording back.
  recording.resume();
  expect(media()).toMatchObject({ status: Finished, pathUrl: '' });
  expect(saveToAlbum).not.toHaveBeenCalled();
  await pass(1);
  // The second stop finds the recording finished and gives the same path, without saving to the
  // album again.
  expect([await stopped, await recording.stop()]).toEqual(['/a.mp4', '/a.mp4']);
  expect(saveToAlbum).toHaveBeenCalledTimes(1);

  recording.discard();
  // Moves no time; it just lets pending promises settle.
  await pass(0);
  expect(files.delete).toHaveBeenCalledWith('/a.mp4');
  expect(media()).toMatchObject({ status: Idle, time: 0, pathUrl: '' });
  expect(await recording.stop()).toBeUndefined();
});

test('a stop without a file ends idle, and says so', async () => {
  await start();
  await pass(3);
  // An answer without `videoURL` stands for a recording that left no file.
  recorder.stopRecord.mockResolvedValue({});
  expect(await recording.stop()).toBeUndefined();
  expect(media()).toMatchObject({ status: Idle, time: 0 });
  expect(Toast.error).toHaveBeenCalledWith('录制失败，请检查存储空间');
});

test.each([
  ['its screen goes', () => recording.leave('screen')],
  ['the login ends', () => tellLogout(Promise.resolve())],
])('a start under way takes no second one, and ends when %s', async (_, end) => {
  recorder.init.mockImplementation(inASecond(true));
  const first = start();
  // Half of the second that `init` takes, so the first start is still pending when the second is
  // refused.
  await pass(0.5);
  expect(await start()).toBe(false);
  end();
  // Forgets any stop made by `end` itself, so the one expected below must come after `init` has
  // answered.
  recorder.stopRecord.mockClear();
  await pass(1);
  expect(await first).toBe(false);
  expect(recorder.startRecord).not.toHaveBeenCalled();
  expect(recorder.stopRecord).toHaveBeenCalledWith(0);
  expect(Toast.error).not.toHaveBeenCalled();
});

test('a file that is complete only after its screen has gone is shown nowhere, and goes', async () => {
  await start();
  const stopped = recording.stop();
  // The screen leaves at 0.5 s and the file is complete at 1 s, so the path arrives with nobody
  // left to take it.
  await pass(0.5);
  recording.leave('screen');
  await pass(1);
  expect(await stopped).toBeUndefined();
  await pass(0);
  expect(media()).toMatchObject({ status: Idle, pathUrl: '' });
  expect(files.delete).toHaveBeenCalledWith('/a.mp4');
});

test('where the system asks after the start, the clock begins with the recording, and a doubt is told', async () => {
  // The function is called right here, so `began` resolves 1 s into the test's time: of the 15 s
  // that pass, 14 are counted.
  recorder.startRecord.mockResolvedValue({ result: true, began: inASecond(0)() });
  await start();
  await pass(15);
  expect(media().time).toBe(14);
  expect(Toast.error).not.toHaveBeenCalled();
  recording.discard();

  // This `began` never settles. The recording goes on with all 15 s counted, and the user is
  // warned once.
  recorder.startRecord.mockResolvedValue({ result: true, began: new Promise(() => undefined) });
  await start();
  await pass(15);
  expect(jest.mocked(Toast.error).mock.calls).toEqual([['可能没有录上，请确认已允许录屏']]);
  expect(media()).toMatchObject({ time: 15, status: Recording });
});

test('another screen that goes leaves the recording alone', async () => {
  await start();
  // The recording belongs to the name given at `start`, so leaving under another one changes
  // nothing.
  recording.leave('other');
  expect(media().status).toBe(Recording);
});
