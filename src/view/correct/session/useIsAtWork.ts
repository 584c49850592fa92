import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { store, useSelector } from '@/store/store';
import { hasUnsavedMarks, marking } from './drawnMarks';

const rest = 30_000;

/**
 * Whether there are marks to save, or the marking has gone on in the last half minute: by a touch of its screen, a pen, a save
 * or another student.
 */
export function useIsAtWork() {
  const [isActive, setActive] = useState(true);
  const isUnsaved = useSelector(hasUnsavedMarks);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  function goOn() {
    clearTimeout(timer.current);
    timer.current = setTimeout(setActive, rest, false);
    setActive(true);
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
  return { isAtWork: isActive || isUnsaved, touched };
}
