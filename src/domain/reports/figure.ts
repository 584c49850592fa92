/** Scores and counts come as numbers or as texts, and any may be missing. */
export type Figure = number | string | null | undefined;

export const numberOf = (figure: Figure) =>
  figure == null || figure === '' || !Number.isFinite(Number(figure)) ? undefined : Number(figure);

export const orZero = (figure: Figure) => numberOf(figure) ?? 0;

/** As the server wrote it; empty for what is no number. */
export const figureText = (figure: Figure) => (numberOf(figure) === undefined ? '' : String(figure));

export const twoDecimals = (figure: Figure) => numberOf(figure)?.toFixed(2) ?? '';

/** How far a score lies from an average; nothing when either is missing. */
export function deviationOf(score: Figure, average: Figure) {
  const from = numberOf(average);
  const to = numberOf(score);
  return from === undefined || to === undefined ? undefined : twoDecimals(to - from).replace(/^-(0\.00)$/, '$1');
}
