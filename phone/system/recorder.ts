import { existsSync, mkdirSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { phone } from './phone';

type Event = { type: string; reason: string };

let state: 'idle' | 'prepared' | 'recording' = 'idle';
let count = 0;
let current = '';
let last: string | undefined;
const listeners = new Set<(event: Event) => void>();

export const recorder = {
  /** A recording of some minutes is closed and copied for seconds. */
  closingTime: 100,
  /** The user ends it by the system's own button. */
  stopFromOutside: () => close(),
};

const fileAt = (path: string) => ({
  path: `file://${path}`,
  name: 'x.mp4',
  size: statSync(path).size,
  duration: 1,
  enabledMicrophone: true,
});

async function close() {
  if (state !== 'recording') return;
  await pause(recorder.closingTime);
  writeFileSync(current, 'v'.repeat(100 * ++count));
  last = current;
  listeners.forEach((listener) => listener({ type: 'global', reason: 'ended' }));
  state = 'idle';
}

const retrieve = () => (last && existsSync(last) ? fileAt(last) : undefined);

/** In the place of react-native-nitro-screen-recorder, in the order of its native halves. */
export const recorderLibrary = {
  async requestScreenRecordingConsent() {
    if (state === 'idle') state = 'prepared';
    return true;
  },
  releaseScreenRecordingConsent() {
    if (state === 'prepared') state = 'idle';
  },
  startGlobalRecording() {
    phone.note('record');
    if (state !== 'prepared') throw new Error('PreparedConsentNotAvailable');
    const folder = join(phone.root, 'external/cache/recordings');
    mkdirSync(folder, { recursive: true });
    current = join(folder, `global_recording_${Date.now()}.mp4`);
    state = 'recording';
  },
  /** Answers after a while with the last file that is complete. */
  async stopGlobalRecording({ settledTimeMs = 500 } = {}) {
    if (state !== 'recording') return undefined;
    void close();
    await pause(settledTimeMs);
    return retrieve();
  },
  retrieveLastGlobalRecording: retrieve,
  async startInAppRecording() {
    phone.note('record');
    count++;
  },
  async stopInAppRecording() {
    const path = join(phone.root, 'tmp', `screen_capture_${count}.mp4`);
    writeFileSync(path, 'v'.repeat(100 * count));
    return fileAt(path);
  },
  addScreenRecordingListener({ listener }: { listener: (event: Event) => void }) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
