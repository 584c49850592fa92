import type { NumberSet } from '@/domain/pens/numberSet';
import type { PageOfWriter, StrokeRecord } from './strokeRecord';

export interface Lease {
  holder: string;
  until: number;
}

/** Waiting points by their pens. */
export type Tally = Record<string, number>;

/** A pen, and a running number of its points. */
export type Place = Pick<StrokeRecord, 'mac' | 'num'>;

/** What the point store needs of a database. A call costs a phone about the same for one row and for hundreds. */
export interface PointRows {
  ofPage(page: PageOfWriter): Promise<StrokeRecord[]>;
  pagesOf(owner: string): Promise<PageOfWriter[]>;
  /** Without an account: for any. */
  waitingFor(account?: string): Promise<StrokeRecord[]>;
  /** For each place the pen's last record that begins there or before. */
  upTo(places: readonly Place[]): Promise<(StrokeRecord | undefined)[]>;
  countPoints(): Promise<number>;
  /** Drops what was written before that time and waits for no upload. */
  dropSentBefore(time: number): Promise<unknown>;
  put(records: readonly StrokeRecord[]): Promise<unknown>;
  remove(records: readonly StrokeRecord[]): Promise<unknown>;
  removeAll(): Promise<unknown>;
  tally(account: string): Promise<Tally>;
  putTally(account: string, tally: Tally): Promise<unknown>;
  /** Running numbers of each pen that were ever seen; they outlive the points. */
  numbers(macs: readonly string[]): Promise<NumberSet[]>;
  putNumbers(ofPens: ReadonlyMap<string, NumberSet>): Promise<unknown>;
  lease(): Promise<Lease | undefined>;
  putLease(lease: Lease | undefined): Promise<unknown>;
}

export interface PointDisk {
  /** All that `steps` writes lands, or nothing, and nobody comes between. It awaits nothing but the rows. */
  change<T>(steps: (rows: PointRows) => Promise<T>): Promise<T>;
  read<T>(steps: (rows: PointRows) => Promise<T>): Promise<T>;
}
