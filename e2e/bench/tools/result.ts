/** So large are the smallest of the values up to this share: 0.5 gives the median. */
export const upTo = (share: number, values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor((values.length - 1) * share)]!;

/** One figure that must hold. */
export interface Result {
  what: string;
  measured: string;
  limit: string;
  isKept: boolean;
}

/** A time that must stay below its limit, both in milliseconds. */
export const quickerThan = (limit: number, what: string, time: number): Result => ({
  what,
  measured: `${time.toFixed(0)} ms`,
  limit: `${limit} ms`,
  isKept: time < limit,
});
