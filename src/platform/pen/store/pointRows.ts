import { rowsIn, type NumberSet } from '@/domain/pens/numberSet';
import type { PageOfWriter, Span, StrokeRecord } from './strokeRecord';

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
  /**
   * Drops some strokes that were written after one time and before another, the oldest first, but for those that wait for
   * their upload. Gives the time up to which it came, or nothing once there are no more.
   */
  dropSent(after: number, before: number): Promise<number | undefined>;
  put(records: readonly StrokeRecord[]): Promise<unknown>;
  remove(records: readonly StrokeRecord[]): Promise<unknown>;
  removeAll(): Promise<unknown>;
  tally(account: string): Promise<Tally>;
  putTally(account: string, tally: Tally): Promise<unknown>;
  /**
   * Running numbers that were ever seen; they outlive the points. A pen's absences leave gaps among them for good, so each
   * row without gaps is stored by itself: here come those that each span touches.
   */
  numbers(spans: readonly Span[]): Promise<NumberSet[]>;
  /** Puts what is `known` now in the place of what `numbers` gave for the pen. */
  changeNumbers(changes: readonly NumbersChange[]): Promise<unknown>;
}

export interface NumbersChange {
  mac: string;
  former: NumberSet;
  known: NumberSet;
}

/** The rows without gaps that are gone, by their ends, and those that are new. */
export function rowsToChange({ former, known }: NumbersChange) {
  const gone = new Map(rowsIn(former).map((row) => [row.join(), row]));
  const fresh = rowsIn(known).filter((row) => !gone.delete(row.join()));
  return { gone: [...gone.values()].map(([, end]) => end), fresh };
}

export interface PointDisk {
  /** All that `steps` writes lands, or nothing, and nobody comes between. It awaits nothing but the rows. */
  change<T>(steps: (rows: PointRows) => Promise<T>): Promise<T>;
  read<T>(steps: (rows: PointRows) => Promise<T>): Promise<T>;
}
