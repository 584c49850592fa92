import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** Growing pauses after failures in a row. */
const pauseAfter = (failures: number, longest: number) => Math.min(500 * 2 ** failures, longest);
const longestOffline = 30_000;
const longestRefused = 10 * 60_000;

/** Each further try takes half as many strokes, until the one at fault stands alone. */
interface Refusal {
  failures: number;
  until: number;
  mostRecords: number;
}
const nameOf = ({ mac, num }: StrokeRecord) => `${mac} ${num}`;

/** What keeps the uploads of one login waiting. */
export class Pause {
  /** The school said that the login of this token has ended. */
  endedToken = '';
  private failures = 0;
  private until = 0;
  private readonly refusals = new Map<string, Refusal>();

  /** Milliseconds until the next try after a request without a reply. */
  get timeLeft() {
    return Math.max(0, this.until - Date.now());
  }
  holds = (token: string) => token === this.endedToken || this.timeLeft > 0;
  refusalOf = (record: StrokeRecord) => this.refusals.get(nameOf(record));

  offline() {
    this.until = Date.now() + pauseAfter(++this.failures, longestOffline);
  }
  online() {
    this.failures = 0;
    this.until = 0;
  }

  refused(body: readonly StrokeRecord[]) {
    const failures = (this.refusalOf(body[0]!)?.failures ?? 0) + 1;
    const until = Date.now() + pauseAfter(failures, longestRefused);
    const mostRecords = Math.ceil(body.length / 2);
    for (const record of body) this.refusals.set(nameOf(record), { failures, until, mostRecords });
  }
  taken(body: readonly StrokeRecord[]) {
    for (const record of body) this.refusals.delete(nameOf(record));
  }
}
