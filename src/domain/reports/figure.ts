import { rounded } from '@/domain/numbers';

/** Scores and counts come as numbers or as texts, and any may be missing. */
export type Figure = number | string | null | undefined;

export const numberOf = (figure: Figure) =>
  figure == null || figure === '' || !Number.isFinite(Number(figure)) ? undefined : Number(figure);

export const orZero = (figure: Figure) => numberOf(figure) ?? 0;

/** As it is shown, since a school may send all digits that it has computed; 0 for what is missing. */
export const figure = (value: Figure) => rounded(orZero(value), 2);

/** The same, but empty for what is no number. */
export const figureText = (value: Figure) => (numberOf(value) === undefined ? '' : String(figure(value)));

export function twoDecimals(figure: Figure) {
  const value = numberOf(figure);
  return value === undefined ? '' : rounded(value, 2).toFixed(2);
}

/** How far a score lies from an average; nothing when either is missing. */
export function deviationOf(score: Figure, average: Figure) {
  const from = numberOf(average);
  const to = numberOf(score);
  return from === undefined || to === undefined ? undefined : twoDecimals(to - from);
}
