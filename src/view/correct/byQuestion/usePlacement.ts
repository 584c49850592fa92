/*
 * Holds the placement mode, kept in storage, and tells whether writing from other sheets can be
 * added at all. `toggle` stores the other mode, starts the blinking and, the first time, opens the
 * explanation.
 */
import { useEffect, useState } from 'react';
import { useStudentsMask } from '@/api/pens/studentsMask';
import { correctTypeKey, showExpansionExplainKey } from '@/config/storageKeys';
import { pageKeyOf, type MaskPageDomain } from '@/domain/pens/maskPage';
import { storage, useStoredNumber } from '@/platform/storage/storage';
import { explainExpansion } from './ExpansionExplain';

const flickerTime = 8000;

/** Where the teacher's writing on another sheet joins the question: one of `Placement`. */
export function usePlacement(isOneQuestion: boolean, page?: MaskPageDomain) {
  const [stored = 0, store] = useStoredNumber(correctTypeKey);
  // Brings the stored number to 0 or 1: a 3 counts as 1, and nothing stored as 0.
  const mode = stored % 2;
  // Set during rendering, which React allows under a condition that soon turns false. The last key
  // stays while `page` is undefined.
  const [pageKey, setPageKey] = useState<string>();
  if (page && pageKey !== pageKeyOf(page.pageId, page.paperTypeInt))
    setPageKey(pageKeyOf(page.pageId, page.paperTypeInt));
  const ownPages = useStudentsMask();
  const isOwnPage = (key: string) =>
    !!(ownPages?.oneStudentNumPages?.[key] ?? ownPages?.classOneStudentNumPages?.[key]);

  const [flickers, setFlickers] = useState(false);
  // A second toggle within the eight seconds does not prolong them, because `flickers` stays true
  // and the effect does not run again.
  useEffect(() => {
    if (!flickers) return;
    const timer = setTimeout(() => setFlickers(false), flickerTime);
    return () => clearTimeout(timer);
  }, [flickers]);

  function toggle() {
    store((mode + 1) % 2);
    setFlickers(true);
    if (storage.getBoolean(showExpansionExplainKey)) return;
    storage.set(showExpansionExplainKey, true);
    explainExpansion();
  }
  // A page that was printed for one student takes no writing from other sheets.
  return { mode, flickers, toggle, addSamePaperTypePoint: isOneQuestion && !!pageKey && !isOwnPage(pageKey) };
}

export type PlacementChoice = ReturnType<typeof usePlacement>;
