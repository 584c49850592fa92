import { useEffect, useState } from 'react';
import { store } from '@/store/store';
import { marking } from './drawnMarks';

const rest = 30_000;

/** Whether the marking has gone on in the last half minute: a mark, a letter, a save, another tool, question or student. */
export function useIsAtWork(): boolean {
  const [isAtWork, setAtWork] = useState(true);
  useEffect(() => {
    let last: unknown;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Followed beside React: a letter must not draw the screen anew.
    function follow() {
      if (marking() === last) return;
      last = marking();
      clearTimeout(timer);
      timer = setTimeout(() => setAtWork(false), rest);
      setAtWork(true);
    }
    follow();
    const stop = store.subscribe(follow);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);
  return isAtWork;
}
