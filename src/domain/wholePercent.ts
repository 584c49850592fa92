/** In binary 0.29 × 100 lies a hair below 29, which must not cost it a percent. */
export const percentOf = (fraction: number) => Number((fraction * 100).toFixed(6));

/** Cut off, not rounded. */
export const wholePercent = (fraction: number) => Math.trunc(percentOf(fraction));
