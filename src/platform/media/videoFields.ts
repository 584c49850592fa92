import { clock } from '@/domain/time/time';
import { system } from '@/platform/device/system';

/** What a picked video has beside a picture's fields; each system's picker has a form of its own. */
export interface VideoFields {
  /** Its length: milliseconds on Android, "mm:ss" on iOS. */
  time?: number | string;
  /** In place of `imagePath` on iOS. */
  videoPath?: string;
}

export const videoFields = (path: string, milliseconds: number): VideoFields =>
  system.os === 'android' ? { time: milliseconds } : { videoPath: path, time: clock(milliseconds / 1000) };
