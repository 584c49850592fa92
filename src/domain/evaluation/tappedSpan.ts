/** A span of weeks or months, chosen by tapping its ends. */
export interface TappedSpan {
  /** At most two. */
  taps: number[];
  ends?: [first: number, last: number];
}

export const noSpan: TappedSpan = { taps: [] };

/** Taking back the last tap leaves the span as it was. */
export function spanAfterTap({ taps, ends }: TappedSpan, tapped: number): TappedSpan {
  const kept = taps.length === 2 ? [] : taps;
  const next = taps.includes(tapped) ? [] : [...kept, tapped];
  return { taps: next, ends: next.length > 0 ? [Math.min(...next), Math.max(...next)] : ends };
}

export const isInSpan = ({ ends }: TappedSpan, value: number) => !!ends && value >= ends[0] && value <= ends[1];
