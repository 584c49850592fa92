import { setTimeout as pause } from 'node:timers/promises';
import { MediaRecord } from '@/platform/media/mediaRecord';
import { onRecordingEnded } from '@/platform/media/recorder';
import { phone } from './system/phone';
import { recorder } from './system/recorder';

async function record() {
  expect(await MediaRecord.init()).toBe(true);
  return MediaRecord.startRecord();
}
/** The size tells which recording it is. */
const sizeOf = (address?: string) => address && phone.readFile(address).length;
/**
 * A stop with 1 asks for the file, and one with 0 gives the recording up. Without a file the size
 * stays undefined.
 */
const stop = async () => sizeOf((await MediaRecord.stopRecord(1))?.videoURL);

afterEach(() => Object.assign(recorder, { closingTime: 50, next: 'allowed' }));

test('a recording of many minutes comes whole, and none in the place of another', async () => {
  recorder.closingTime = 1500;
  for (const size of [100, 200]) {
    expect(await record()).toMatchObject({ result: true });
    expect(await stop()).toBe(size);
  }
  await record();
  // Given up, and the next one begun while the system still closes it.
  void MediaRecord.stopRecord(0);
  expect(await record()).toMatchObject({ result: true });
  // After 100 and 200, the one given up would have been 300. So 400 shows that its late closing
  // didn't put its file in the place of this one.
  expect(await stop()).toBe(400);
});

if (!phone.isIos) {
  test('one that the user ends by the system is there at the stop', async () => {
    await record();
    // Listens before the recorder is stopped, so that the end can't pass unheard.
    const ended = new Promise<void>((resolve) => onRecordingEnded(resolve));
    await pause(100);
    void recorder.stopFromOutside();
    await ended;
    expect(await stop()).toBe(500);
  });

  test('a start that fails is told, and leaves nothing behind', async () => {
    recorder.next = 'refused';
    expect(await record()).toMatchObject({ result: false });
    expect(await stop()).toBeUndefined();
  });
}
