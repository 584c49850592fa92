import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { tellRecordingEnded, type Recorder } from './recorder';

type Library = typeof import('react-native-nitro-screen-recorder');
type State = ReturnType<Library['getScreenRecordingSessionState']>;

const isAndroid = system.os === 'android';
const ignore = () => undefined;

interface Take {
  began?: Promise<unknown>;
  /** Gives its file when that is complete. */
  stop(): Promise<{ path: string } | undefined>;
}

let library: Library | undefined;
let take: Take | undefined;
/** The next recording can begin only then. */
let closed: Promise<unknown> = Promise.resolve();

/** Android's recorder answers at once, and says only by its state what it is still at: it copies a long video for a while. */
async function whileIn(state: State, { getScreenRecordingSessionState }: Library) {
  while (getScreenRecordingSessionState() === state) await new Promise<void>((resolve) => setTimeout(resolve, 100));
}

async function recordScreen(recorder: Library): Promise<Take | undefined> {
  const earlier = recorder.retrieveLastGlobalRecording()?.path;
  let hasEnded = false;
  const stopListening = recorder.addScreenRecordingListener({
    ignoreRecordingsInitiatedElsewhere: true,
    listener({ reason }) {
      if (reason !== 'ended') return;
      hasEnded = true;
      tellRecordingEnded();
    },
  });
  recorder.startGlobalRecording({
    options: { enableMic: true, usePreparedConsent: true },
    onRecordingError: tellRecordingEnded,
  });
  await whileIn('prepared', recorder);
  if (recorder.getScreenRecordingSessionState() !== 'recording') return void stopListening();
  return {
    async stop() {
      stopListening();
      // Its user may have ended it from another app, where ours may ask for no stop.
      if (!hasEnded) await recorder.stopGlobalRecording();
      await whileIn('recording', recorder);
      const file = recorder.retrieveLastGlobalRecording();
      return file?.path === earlier ? undefined : file;
    },
  };
}

/** iOS records the app alone. It asks the user each time, and a refusal is told to nobody. */
async function recordApp(recorder: Library): Promise<Take> {
  let stopListening = ignore;
  const began = new Promise<void>((resolve) => {
    stopListening = recorder.addScreenRecordingListener({
      ignoreRecordingsInitiatedElsewhere: true,
      listener: ({ reason }) => (reason === 'began' ? resolve() : tellRecordingEnded()),
    }) as typeof ignore;
  });
  await recorder.startInAppRecording({
    options: { enableMic: true, enableCamera: false },
    onRecordingFinished: ignore,
  });
  return {
    began,
    stop() {
      stopListening();
      return recorder.stopInAppRecording();
    },
  };
}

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
    take = library && (await (isAndroid ? recordScreen : recordApp)(library));
    return { result: !!take, began: take?.began };
  },
  onPause: ignore,
  onResume: ignore,
  async stopRecord(keep) {
    if (!take) return void library?.releaseScreenRecordingConsent();
    const stopped = take.stop();
    take = undefined;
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
export const canPauseRecording: boolean = isHosts && isAndroid;
