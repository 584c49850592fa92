import { clock } from '@/domain/time/time';
import { system } from '@/platform/device/system';
import type { PickedItem } from './photoPicker';

/** What a picked video has beside a picture's fields; each system's picker has a form of its own. */
export const videoFields = (path: string, milliseconds: number): Pick<PickedItem, 'time' | 'videoPath'> =>
  system.os === 'android' ? { time: milliseconds } : { videoPath: path, time: clock(milliseconds / 1000) };
