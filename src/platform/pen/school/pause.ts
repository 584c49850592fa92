import { pauseAfter, timeLeft } from '@/domain/time/time';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

const longestRefused = 10 * 60_000;

/** Each further try takes half as many strokes, until the one at fault stands alone. */
interface Refusal {
  failures: number;
  since: number;
  mostRecords: number;
}
const nameOf = ({ mac, num }: StrokeRecord) => `${mac} ${num}`;

/** What keeps the uploads of one login waiting. */
export class Pause {
  /** The school said that the login of this token has ended. */
  endedToken = '';
  private failures = 0;
  private since = 0;
  private readonly refusals = new Map<string, Refusal>();

  /** Milliseconds until the next try after a request without a reply. */
  get timeLeft() {
    return timeLeft(this.since, pauseAfter(this.failures));
  }
  holds = (token: string) => token === this.endedToken || this.timeLeft > 0;
  refusalOf = (record: StrokeRecord) => this.refusals.get(nameOf(record));
  /** Whether it was refused, and may be tried again by now. */
  isDue(record: StrokeRecord) {
    const refusal = this.refusalOf(record);
    return !!refusal && timeLeft(refusal.since, pauseAfter(refusal.failures, longestRefused)) === 0;
  }

  offline() {
    this.failures++;
    this.since = Date.now();
  }
  online() {
    this.failures = 0;
    this.since = 0;
  }

  refused(body: readonly StrokeRecord[]) {
    const failures = (this.refusalOf(body[0]!)?.failures ?? 0) + 1;
    const since = Date.now();
    const mostRecords = Math.ceil(body.length / 2);
    for (const record of body) this.refusals.set(nameOf(record), { failures, since, mostRecords });
  }
  taken(body: readonly StrokeRecord[]) {
    for (const record of body) this.refusals.delete(nameOf(record));
  }
}
