import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { tellRecordingEnded, type Recorder } from './recorder';

type Library = typeof import('react-native-nitro-screen-recorder');
type State = ReturnType<Library['getScreenRecordingSessionState']>;

const isAndroid = system.os === 'android';
const ignore = () => undefined;

/** What the library tells of a recording, until it `end`s. */
function eventsOf({ addScreenRecordingListener }: Library) {
  let tellBegan!: () => void;
  const began = new Promise<void>((resolve) => (tellBegan = resolve));
  const events = { began, hasEnded: false, end: ignore as () => void };
  events.end = addScreenRecordingListener({
    ignoreRecordingsInitiatedElsewhere: true,
    listener({ reason }) {
      if (reason === 'began') return tellBegan();
      events.hasEnded = true;
      tellRecordingEnded();
    },
  });
  return events;
}
type Events = ReturnType<typeof eventsOf>;

/** Gives the file when that is complete. */
type Stop = () => Promise<{ path: string } | undefined>;

/** Android's recorder answers at once, and says only by its state what it is still at: it copies a long video for a while. */
async function whileIn(state: State, { getScreenRecordingSessionState }: Library) {
  while (getScreenRecordingSessionState() === state) await new Promise<void>((resolve) => setTimeout(resolve, 100));
}

async function recordScreen(recorder: Library, events: Events): Promise<Stop | undefined> {
  const earlier = recorder.retrieveLastGlobalRecording()?.path;
  recorder.startGlobalRecording({
    options: { enableMic: true, usePreparedConsent: true },
    onRecordingError: tellRecordingEnded,
  });
  await whileIn('prepared', recorder);
  if (recorder.getScreenRecordingSessionState() !== 'recording') return undefined;
  return async () => {
    // The user may have ended it from another app, where ours may ask for no stop.
    if (!events.hasEnded) await recorder.stopGlobalRecording();
    await whileIn('recording', recorder);
    const file = recorder.retrieveLastGlobalRecording();
    return file?.path === earlier ? undefined : file;
  };
}

/** iOS records the app alone. It asks the user each time, and a refusal is told to nobody. */
async function recordApp({ startInAppRecording, stopInAppRecording }: Library): Promise<Stop> {
  await startInAppRecording({ options: { enableMic: true, enableCamera: false }, onRecordingFinished: ignore });
  return stopInAppRecording;
}

let library: Library | undefined;
let take: { stop: Stop; events: Events } | undefined;
/** The next recording can begin only then. */
let closed: Promise<unknown> = Promise.resolve();

const ours: Recorder = {
  async init() {
    try {
      await closed;
      library ??= await import('react-native-nitro-screen-recorder');
      return await library.requestScreenRecordingConsent();
    } catch {
      return false;
    }
  },
  async startRecord() {
    if (!library) return { result: false };
    const events = eventsOf(library);
    const stop = await (isAndroid ? recordScreen : recordApp)(library, events).catch(ignore);
    if (stop) take = { stop, events };
    else events.end();
    return { result: !!stop, began: events.began };
  },
  onPause: ignore,
  onResume: ignore,
  async stopRecord(keep) {
    if (!take) return void library?.releaseScreenRecordingConsent();
    const { stop, events } = take;
    take = undefined;
    events.end();
    const stopped = stop();
    closed = stopped.catch(ignore);
    const file = await stopped;
    if (file && !keep) await files.delete(file.path);
    return { videoURL: keep ? file?.path : undefined };
  },
};

const found = hostModule('MediaRecord', ours);
const isHosts = found !== ours;

/** The host's recorder for iOS has no `init` and answers no start. */
const hostsOnIos: Recorder = {
  init: async () => true,
  async startRecord() {
    void found.startRecord();
    return { result: true };
  },
  onPause: ignore,
  onResume: ignore,
  stopRecord: async (keep) => found.stopRecord(keep),
};

export const MediaRecord = isHosts && !isAndroid ? hostsOnIos : found;
export const canRecord = true;
export const canPauseRecording: boolean = isHosts && isAndroid;
