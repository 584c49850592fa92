/*
 * Gathers requests to read the recent pages again into single, spaced reads, and reports through
 * `isHeldBack` that one is waiting.
 */
import { useEffect, useState } from 'react';
import { recentPagesKey } from '@/api/lessons/screens';
import { timeLeft } from '@/domain/time/time';
import { invalidate } from '@/store/queryClient';

const betweenRefreshes = 1000;

/** Reads everybody's recent pages again, at most once a second; what is held back follows then. */
export function useRecentRefresh() {
  const [isHeldBack, setHeldBack] = useState(false);
  // Created once, so `refresh` stays the same function and can stand in the dependencies of
  // effects.
  const [clock] = useState(() => {
    let last = Date.now();
    let timer: ReturnType<typeof setTimeout> | undefined;
    function run() {
      last = Date.now();
      timer = undefined;
      invalidate(recentPagesKey);
      setHeldBack(false);
    }
    function refresh() {
      // While a timer waits, further calls add none: three quick calls lead to one read.
      timer ??= setTimeout(run, timeLeft(last, betweenRefreshes));
      setHeldBack(true);
    }
    return { refresh, stop: () => clearTimeout(timer) };
  });
  // Unmounting drops a waiting read.
  useEffect(() => clock.stop, [clock]);
  return { refresh: clock.refresh, isHeldBack };
}
