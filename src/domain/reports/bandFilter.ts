/** A whole number; empty: no bound. */
export type Bound = number | '';

/** Scores are on a scale of 100, ranks count from 1. */
export type BandFilter = Record<'minScore' | 'maxScore' | 'minRank' | 'maxRank', Bound>;

/** What is no number leaves the field as it was. */
export function typedBound(old: Bound, text: string): Bound {
  if (text === '') return '';
  const typed = parseInt(text, 10);
  return Number.isNaN(typed) ? old : typed;
}

/** A score that has been edited stops at the other one; ranks stay as they were typed. */
export function afterEditing(filter: BandFilter, field: keyof BandFilter): BandFilter {
  const { minScore, maxScore } = filter;
  if (field === 'minScore' && minScore !== '')
    return { ...filter, minScore: Math.min(minScore, maxScore === '' ? 99 : maxScore) };
  if (field === 'maxScore' && maxScore !== '') return { ...filter, maxScore: Math.max(maxScore, minScore || 0) };
  return filter;
}
