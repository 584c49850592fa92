/*
 * Keeps the wanted page number in state and reads that page from the source, starting at 1.
 */
import { useState } from 'react';
import type { PostQuery } from '@/api/core/usePostQuery';
import { pageAfterSwipe } from '@/domain/papers/picking';
import type { PageRange } from '@/domain/papers/questionBank';

/** Reads one page at a time; the reply says which one is shown. */
export function usePageTurning<Page extends PageRange, Source>(
  useRead: (page: Source & { qbPage: number }) => PostQuery<Page>,
  source: Source,
) {
  const [qbPage, turnTo] = useState(1);
  const query = useRead({ ...source, qbPage });
  const served = Number(query.data?.qbPage);
  // A missing number becomes NaN and is skipped. Otherwise the state adopts the served page, after
  // which both are equal and the rendering settles.
  if (served && served !== qbPage) turnTo(served);
  return { query, turnTo, swipe: (distance: number) => turnTo(pageAfterSwipe(query.data, distance) ?? qbPage) };
}
