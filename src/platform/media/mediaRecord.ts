import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { tellRecordingEnded, type Recorder } from './recorder';

type Library = typeof import('react-native-nitro-screen-recorder');

const isAndroid = system.os === 'android';
const ignore = () => undefined;

let library: Library | undefined;
let stopListening: (() => void) | undefined;

/** iOS records the app alone, Android the whole screen. */
async function begin({ startGlobalRecording, startInAppRecording }: Library) {
  if (!isAndroid) {
    return startInAppRecording({ options: { enableMic: true, enableCamera: false }, onRecordingFinished: ignore });
  }
  startGlobalRecording({
    options: { enableMic: true, usePreparedConsent: true },
    onRecordingError: tellRecordingEnded,
  });
}

const ours: Recorder = {
  async init() {
    try {
      library ??= await import('react-native-nitro-screen-recorder');
      return await library.requestScreenRecordingConsent();
    } catch {
      return false;
    }
  },
  async startRecord() {
    if (!library) return { result: false };
    await begin(library);
    stopListening = library.addScreenRecordingListener({
      ignoreRecordingsInitiatedElsewhere: true,
      listener: ({ reason }) => reason === 'ended' && tellRecordingEnded(),
    });
    return { result: true };
  },
  onPause: ignore,
  onResume: ignore,
  async stopRecord(keep) {
    if (!library || !stopListening) return void library?.releaseScreenRecordingConsent();
    stopListening();
    stopListening = undefined;
    const file = await (isAndroid ? library.stopGlobalRecording() : library.stopInAppRecording());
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
