import type { Written } from '@/domain/pens/owner';
import { files } from '@/platform/files/files';
import { deleteLater } from '@/platform/pen/deleteLater';
import { numberPicture } from '@/platform/pen/drawing/pictures';
import { tell } from '@/platform/pen/events';
import { countOf, endOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { sayToDesk } from './desk';

/** A number counts as written once the pen has rested this long. */
export const restAfterNumber = 1000;
/** Milliseconds from one point of a pen to its next. */
const pointTime = 10;

interface WrittenNumber {
  records: StrokeRecord[];
  time: number;
  /** Set once the app was asked to read it. */
  ocrKey?: string;
}

/** No key comes twice, so that an answer for an earlier login fits nothing. */
let count = 0;

/** What is written on a page for student numbers, until the app has read it: one number after the other. */
export class WrittenNumbers {
  private writing?: WrittenNumber;
  private complete: WrittenNumber[] = [];

  constructor(private readonly onRead: () => void) {}

  get isUnread() {
    return !!this.writing || this.complete.length > 0;
  }
  /** The number that the app is reading. */
  get reading(): Written | undefined {
    const [number] = this.complete;
    const [first] = number?.records ?? [];
    return number && first && { mac: first.mac, num: first.num, end: endOf(number.records.at(-1)!), time: number.time };
  }

  take(record: StrokeRecord, time: number) {
    // Out of the pen's memory two numbers come at once: only their times show the rest between them.
    const last = this.writing?.records.at(-1);
    if (last && record.time - last.time - countOf(last) * pointTime > restAfterNumber) this.finish();
    this.writing ??= { records: [], time };
    this.writing.records.push(record);
  }

  /** This pen has rested, and keeps nothing more of its number. */
  rested(mac: string) {
    if (this.writing?.records[0]!.mac === mac) this.finish();
  }

  /** The number is complete. */
  finish() {
    if (this.writing) this.complete.push(this.writing);
    this.writing = undefined;
    void this.handOver();
  }

  wasRead(ocrKey: string) {
    if (ocrKey !== this.complete[0]?.ocrKey) return;
    this.complete.shift();
    void this.handOver();
    this.onRead();
  }

  forget() {
    this.writing = undefined;
    this.complete = [];
  }

  private async handOver() {
    const [number] = this.complete;
    if (!number || number.ocrKey) return;
    const ocrKey = (number.ocrKey = `number ${++count}`);
    sayToDesk({ do: 'read', num: number.records.at(-1)!.num });
    // The app has to know of a number that can't even be drawn: it ends the marking like any that is not recognised.
    const ocrImagePath = await numberPicture(number.records).catch(() => '');
    if (ocrImagePath) deleteLater(ocrImagePath, files);
    if (number === this.complete[0]) tell({ eventName: 'ocrImage', ocrImagePath, ocrKey });
  }
}
