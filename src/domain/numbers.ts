/** Where the bounds cross, `least` holds. */
export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

export const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** `count` whole numbers in a row. */
export const sequence = (count: number, first = 0) => Array.from({ length: count }, (_, place) => first + place);

/** Halves away from 0, as by hand: in binary 99.975 lies a hair below that, and `toFixed` would cut it off. */
export function rounded(value: number, decimals: number) {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(Number((Math.abs(value) * scale).toPrecision(15)))) / scale;
}

/** In binary 0.29 × 100 lies a hair below 29, which must not cost it a percent. */
export const percentOf = (fraction: number) => rounded(fraction * 100, 6);

/** Cut off, not rounded. */
export const wholePercent = (fraction: number) => Math.trunc(percentOf(fraction));
