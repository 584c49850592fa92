import { DeviceEventEmitter } from 'react-native';
import { files } from '@/platform/files/files';

/** The recorder of screen and voice; it makes one mp4 file at a time. */
export interface Recorder {
  /** Whether it is ready to start. */
  init(): Promise<boolean>;
  /**
   * `path` is the file being written, where that is known from the start. `began` comes when the system truly records: on an
   * iPhone after the user has allowed it, and never after a refusal, nor while the screen is mirrored.
   */
  startRecord(): Promise<{ result: boolean; path?: string; began?: Promise<unknown> }>;
  onPause(): void;
  onResume(): void;
  /** 1 keeps the file, which is complete at the answer; 0 keeps nothing, and may be given at any time. */
  stopRecord(keep: 0 | 1): Promise<{ videoURL?: string } | undefined>;
}

const endedEvent = 'MediaRecordEnded';

export const tellRecordingEnded = () => DeviceEventEmitter.emit(endedEvent);

/** Something outside the app has taken the picture or the sound away; what was recorded waits for the stop. */
export function onRecordingEnded(handler: () => void): () => void {
  const listener = DeviceEventEmitter.addListener(endedEvent, handler);
  return () => listener.remove();
}

export const newRecordingPath = () => `${files.folders.cache}/record_${Date.now()}.mp4`;
