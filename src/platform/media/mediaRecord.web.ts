/*
 * Records the page's picture and the microphone into one mp4. init() opens both and leaves them in
 * `take`, which starting, pausing, resuming and stopping all work on, so it has to succeed first.
 * The take's `video` promise is set up before the start and settles once the recorder stops;
 * stopRecord() then makes the result seekable and writes it to the path that startRecord() gave
 * out.
 */
import { askBeforeClosing } from '@/platform/device/appControl';
import { system } from '@/platform/device/system';
import { keepBlob } from '@/platform/files/files.web';
import { hostModule } from '@/platform/host';
import { newRecordingPath, tellRecordingEnded, type Recorder } from './recorder';
import { openScreenPicture } from './screenPicture.web';
import { seekableVideo } from './seekableVideo.web';

/** The best first. */
const formats = ['video/mp4;codecs=avc1,mp4a.40.2', 'video/mp4;codecs=avc1,opus', 'video/mp4'];
const mimeType = formats.find((format) => globalThis.MediaRecorder?.isTypeSupported(format));
/** Together under 1 Mbit/s. */
const rates = { videoBitsPerSecond: 900_000, audioBitsPerSecond: 96_000 };

interface Take {
  recorder: MediaRecorder;
  path: string;
  /** Comes when the recorder has stopped. */
  video: Promise<Blob>;
  endTracks(): void;
}

let take: Take | undefined;

function videoOf(recorder: MediaRecorder) {
  const parts: Blob[] = [];
  // start() is given no timeslice, so the data comes at the stop, just before the stop event that
  // joins it.
  recorder.ondataavailable = ({ data }) => parts.push(data);
  return new Promise<Blob>((whole) => (recorder.onstop = () => whole(new Blob(parts, { type: 'video/mp4' }))));
}

async function prepare(): Promise<Take> {
  const picture = await openScreenPicture();
  let voice: MediaStreamTrack[] = [];
  function endTracks() {
    picture.end();
    voice.forEach((track) => track.stop());
  }
  try {
    voice = (await navigator.mediaDevices.getUserMedia({ audio: true })).getTracks();
    // track.stop() fires no `ended`, so this tells only of a microphone that was taken away from
    // outside.
    voice.forEach((track) => track.addEventListener('ended', tellRecordingEnded));
    const recorder = new MediaRecorder(new MediaStream([picture.track, ...voice]), { mimeType, ...rates });
    recorder.onerror = tellRecordingEnded;
    return { recorder, path: newRecordingPath(), video: videoOf(recorder), endTracks };
  } catch (failure) {
    // A refused microphone leads here with the picture already open; `voice` is still empty then.
    endTracks();
    throw failure;
  }
}

let hasStarted = false;
/** Until the stop all that was recorded is in the page's memory. */
let endAsking = (): void => undefined;

const ours: Recorder = {
  async init() {
    take = await prepare().catch(() => undefined);
    hasStarted = false;
    return !!take;
  },
  async startRecord() {
    take?.recorder.start();
    endAsking = askBeforeClosing();
    hasStarted = !!take;
    return { result: hasStarted, path: take?.path };
  },
  onPause: () => {
    if (take?.recorder.state === 'recording') take.recorder.pause();
  },
  onResume: () => {
    if (take?.recorder.state === 'paused') take.recorder.resume();
  },
  async stopRecord(keep) {
    endAsking();
    if (!take) return {};
    const { recorder, path, video, endTracks } = take;
    // Cleared before the first await, so a second stop finds no take and answers {}.
    take = undefined;
    recorder.stop();
    endTracks();
    // A recorder that was never started fires no stop event, and waiting for `video` would never
    // end.
    const recorded = keep && hasStarted ? await video : undefined;
    if (!recorded?.size) return {};
    await keepBlob(path, await seekableVideo(recorded));
    return { videoURL: `file://${path}` };
  },
};

export const MediaRecord = hostModule('MediaRecord', ours);
/** What a browser records in another format, it would convert for as long as the recording took. */
export const canRecord = !!mimeType;
export const canPauseRecording: boolean = system.os !== 'ios';
