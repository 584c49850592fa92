import { files } from '@/platform/files/files';
import { deleteLater } from './deleteLater';
import { numberPicture } from './drawing/pictures';
import { tell } from './events';
import type { StrokeRecord } from './strokeRecord';

/** A number counts as written once the pen has rested this long. */
const rest = 1000;

let writing: StrokeRecord[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
/** The picture that the app is reading; the next one waits for it. */
let reading = '';
let count = 0;

/** Takes what is written on a page for student numbers, and has the app read it. */
export function recognise(record: StrokeRecord) {
  writing.push(record);
  clearTimeout(timer);
  timer = setTimeout(() => void handOver(), rest);
}

async function handOver() {
  if (reading || writing.length === 0) return;
  const records = writing;
  writing = [];
  const ocrKey = (reading = `number ${++count}`);
  try {
    const ocrImagePath = await numberPicture(records);
    deleteLater(ocrImagePath, files);
    tell({ eventName: 'ocrImage', ocrImagePath, ocrKey });
  } catch {
    wasRead(ocrKey);
  }
}

export function wasRead(ocrKey: string) {
  if (ocrKey !== reading) return;
  reading = '';
  void handOver();
}
