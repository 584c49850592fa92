import { isRunning, MediaRecordStatus, statusAfter, type RecordStep } from '@/domain/lessons/mediaRecord';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { saveToAlbum } from '@/platform/media/album';
import { canPauseRecording, canRecord, MediaRecord } from '@/platform/media/mediaRecord';
import { onRecordingEnded } from '@/platform/media/recorder';
import { Toast } from '@/popup/Toast';
import { onLogout } from '@/store/session';
import { changePathUrl, changeStatus, changeTime } from '@/store/slices/media';
import { dispatch, store } from '@/store/store';
import { recordingClock } from './recordingClock';

/** The one recording that there is, from the tap that asks for it. */
interface Recording {
  /** The screen that it belongs to. */
  owner: string;
  clock: ReturnType<typeof recordingClock>;
  /** Some recorders tell it only at the stop; the slice gets it when the file is complete. */
  path?: string;
  /** Comes when the user has let the system record, where it asks only after the start. */
  began?: Promise<unknown>;
  /** From the stop on: the path of the complete file. */
  finished?: Promise<string | undefined>;
  /** The album has its copy. */
  saved?: Promise<void>;
}

let current: Recording | undefined;
/** The recorder is getting ready, perhaps for a recording that has been given up since. */
let isPreparing = false;

const ignore = () => undefined;
const media = () => store.getState().media;
/** A host's recorder may answer a stop with nothing at all. */
const stopRecord = async (keep: 0 | 1) => MediaRecord.stopRecord(keep);

/** Tells whether the present state has that step. */
function take(step: RecordStep): boolean {
  const status = statusAfter(media().status, step);
  if (status !== undefined) dispatch(changeStatus(status));
  return status !== undefined;
}

function showSeconds(seconds: number) {
  if (seconds !== media().time) dispatch(changeTime(seconds));
}

function reachLimit() {
  Toast.error('录制时间已达上限');
  void end();
}

/** Gives the reason why the recorder doesn't run. */
async function prepare(recording: Recording): Promise<string | undefined> {
  if (!canRecord) return '当前浏览器无法录制，请换用新版Chrome、Edge或Safari';
  if (!(await MediaRecord.init().catch(ignore))) return '录音初始化失败';
  const started = current === recording ? await MediaRecord.startRecord().catch(ignore) : undefined;
  if (!started?.result) return '录音启动失败';
  recording.path = started.path;
  recording.began = started.began;
}

/** Seconds without a sign that the system records, after which the user is told. */
const longestDoubt = 10;

/** The recording goes on meanwhile: while the screen is mirrored to the class, the sign never comes. */
function awaitBegin(recording: Recording) {
  const isOn = () => current === recording && isRunning(media().status);
  const doubt = setTimeout(() => isOn() && Toast.error('可能没有录上，请确认已允许录屏'), longestDoubt * 1000);
  void recording.began?.then(() => {
    clearTimeout(doubt);
    if (isOn()) recording.clock.restart();
  });
}

/** Tells whether a recording has begun. */
async function start(owner: string, limit: number): Promise<boolean> {
  if (isPreparing || media().status !== MediaRecordStatus.Idle) return false;
  // It takes the place of a start that still waits for the permission, which the system may never answer.
  const recording: Recording = (current = { owner, clock: recordingClock(limit, showSeconds, reachLimit) });
  const isAllowed = await PermissionHelper.requestMIcPermission();
  if (current !== recording) return false;

  isPreparing = true;
  const refusal = isAllowed ? await prepare(recording) : '暂无权限';
  const isWanted = current === recording;
  if (isAllowed && (refusal || !isWanted)) await stopRecord(0).catch(ignore);
  isPreparing = false;
  if (!isWanted) return false;
  if (refusal) {
    current = undefined;
    Toast.error(refusal);
    return false;
  }
  take('start');
  recording.clock.run();
  if (recording.began) awaitBegin(recording);
  return true;
}

function pause() {
  if (!canPauseRecording || !take('pause')) return;
  current?.clock.stand();
  MediaRecord.onPause();
}

function resume() {
  if (!take('resume')) return;
  current?.clock.run();
  MediaRecord.onResume();
}

async function completeFile({ path }: Recording): Promise<string | undefined> {
  const file = plainPath((await stopRecord(1))?.videoURL ?? path ?? '');
  return file && (await files.size(file)) > 0 ? file : undefined;
}

async function finish(recording: Recording): Promise<string | undefined> {
  recording.clock.stand();
  const path = await completeFile(recording).catch(ignore);
  recording.path = path ?? recording.path;
  if (path && canPauseRecording) recording.saved = saveToAlbum(path).catch(ignore);
  if (current !== recording) {
    // Whoever could have used it has gone, and perhaps another user has come.
    void deleteFileOf(recording).catch(ignore);
    return undefined;
  }
  if (path) dispatch(changePathUrl(path));
  else {
    giveUp();
    Toast.error('录制失败，请检查存储空间');
  }
  return path;
}

async function end(): Promise<string | undefined> {
  if (current && take('stop')) current.finished = finish(current);
  return current?.finished;
}

/** Gives the path of the complete file, at every call the same; nothing when no file came or it was given up. */
async function stop(): Promise<string | undefined> {
  // Without a pause before it, the stop comes in the midst of things and needs a sign.
  if (canPauseRecording || !isRunning(media().status)) return end();
  return end().finally(Toast.loading('正在加载'));
}

/** Back to idle; a complete file stays, as its upload may be under way. */
function giveUp() {
  const recording = current;
  current = undefined;
  recording?.clock.stand();
  dispatch(changeStatus(MediaRecordStatus.Idle));
  dispatch(changeTime(0));
  dispatch(changePathUrl(''));
  if (!recording?.finished) void stopRecord(0).catch(ignore);
}

async function deleteFileOf(recording: Recording) {
  await recording.finished;
  await recording.saved;
  if (recording.path) await files.delete(recording.path);
}

/** Back to idle, and the file goes. */
function discard() {
  const recording = current;
  giveUp();
  if (recording) void deleteFileOf(recording).catch(ignore);
}

/** A screen has gone; a recording of another one goes on. */
function leave(owner: string) {
  if (!current || current.owner === owner) giveUp();
}

onRecordingEnded(() => void end());
onLogout(() => current && giveUp());

/** Screens use it through `useRecorder`. */
export const recording = { start, pause, resume, stop, discard, leave };
