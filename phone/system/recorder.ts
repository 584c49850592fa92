import { existsSync, mkdirSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { phone } from './phone';

interface RecordingEvent {
  type: 'global' | 'withinApp';
  reason: 'began' | 'ended';
}
interface Start {
  onRecordingError?: (error: { name: string; message: string }) => void;
}

export const recorder = {
  /** Android closes a recording of some minutes, and copies it, for seconds. */
  closingTime: 50,
  /** What becomes of the next start: iPhones ask the user each time, and say nothing of a screen that is mirrored. */
  next: 'allowed' as 'allowed' | 'refused' | 'mirrored',
  /** The user ends it by the system's own button. */
  stopFromOutside: () => close(),
};

const listeners = new Set<(event: RecordingEvent) => void>();
const tell = (event: RecordingEvent) => listeners.forEach((listener) => listener(event));

const folder = join(phone.root, phone.isIos ? 'tmp' : 'external/cache/recordings');
let count = 0;
/** Each recording is longer than the one before. */
function writeVideo() {
  mkdirSync(folder, { recursive: true });
  const path = join(folder, `${++count}.mp4`);
  writeFileSync(path, 'v'.repeat(100 * count));
  return path;
}
const fileAt = (path: string) => ({ path: `file://${path}`, name: 'x.mp4', size: statSync(path).size, duration: 1 });

// Android: a service, which works one request after the other on the phone's main thread.
let state: 'idle' | 'prepared' | 'recording' = 'idle';
let last: string | undefined;
let isClosing = false;

async function close() {
  if (state !== 'recording' || isClosing) return;
  isClosing = true;
  await pause(recorder.closingTime);
  last = writeVideo();
  tell({ type: 'global', reason: 'ended' });
  // The app, in its own thread, may hear of it before the service is idle.
  await pause(20);
  state = 'idle';
  isClosing = false;
}
const retrieveLastGlobalRecording = () => (last && existsSync(last) ? fileAt(last) : undefined);

const android = {
  async requestScreenRecordingConsent() {
    if (state === 'idle') state = 'prepared';
    return true;
  },
  releaseScreenRecordingConsent() {
    if (state === 'prepared') state = 'idle';
  },
  getScreenRecordingSessionState: () => state,
  startGlobalRecording({ onRecordingError }: Start) {
    if (state === 'recording') return;
    if (state === 'idle') return void onRecordingError?.({ name: 'PreparedConsentNotAvailable', message: '' });
    setTimeout(() => {
      state = recorder.next === 'allowed' ? 'recording' : 'idle';
      if (state === 'recording') tell({ type: 'global', reason: 'began' });
      else onRecordingError?.({ name: 'RecordingStartError', message: 'prepare failed' });
    }, 30);
    return undefined;
  },
  async stopGlobalRecording({ settledTimeMs = 500 } = {}) {
    if (state !== 'recording') return undefined;
    void close();
    await pause(settledTimeMs);
    return retrieveLastGlobalRecording();
  },
  retrieveLastGlobalRecording,
};

let isRecordingApp = false;
const ios = {
  requestScreenRecordingConsent: async () => true,
  releaseScreenRecordingConsent: () => undefined,
  getScreenRecordingSessionState: () => 'idle',
  async startInAppRecording() {
    isRecordingApp = recorder.next !== 'refused';
    if (recorder.next === 'allowed') setTimeout(() => tell({ type: 'withinApp', reason: 'began' }), 1000);
  },
  async stopInAppRecording() {
    if (!isRecordingApp) return undefined;
    isRecordingApp = false;
    return fileAt(writeVideo());
  },
};

/** In the place of react-native-nitro-screen-recorder, with the order of its native halves. */
export const recorderLibrary = {
  ...(phone.isIos ? ios : android),
  addScreenRecordingListener({ listener }: { listener: (event: RecordingEvent) => void }) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
