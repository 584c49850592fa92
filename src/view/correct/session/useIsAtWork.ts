import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { store } from '@/store/store';
import { marking } from './drawnMarks';

const rest = 30_000;

/** Whether the marking has gone on in the last half minute, by a touch of its screen, a pen, a save or another student. */
export function useIsAtWork() {
  const [isAtWork, setAtWork] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  function goOn() {
    clearTimeout(timer.current);
    timer.current = setTimeout(setAtWork, rest, false);
    setAtWork(true);
  }
  const follow = useEffectEvent(goOn);
  useEffect(() => {
    let last = marking();
    follow();
    // Followed beside React: a letter must not draw the screen anew.
    const stop = store.subscribe(() => {
      if (marking() === last) return;
      last = marking();
      follow();
    });
    return () => {
      stop();
      clearTimeout(timer.current);
    };
  }, []);
  function touched() {
    goOn();
    return false;
  }
  return { isAtWork, touched };
}
