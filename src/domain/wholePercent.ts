/** Cut off, not rounded. In binary 0.29 × 100 lies a hair below 29, which must not cost it a percent. */
export const wholePercent = (fraction: number) => Math.trunc(Number((fraction * 100).toFixed(6)));
