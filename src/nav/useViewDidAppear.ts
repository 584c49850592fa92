import { createContext, useContext, useEffect, useRef } from 'react';

/** Whether the screen's opening transition has ended; told by the frame that every route stands in. */
export const AppearedContext = createContext(false);

/** For heavy content that waits for the slide-in, and for what must follow it once. */
export function useViewDidAppear(callback?: () => void): boolean {
  const appeared = useContext(AppearedContext);
  const called = useRef(false);
  useEffect(() => {
    if (!appeared || called.current) return;
    called.current = true;
    callback?.();
  });
  return appeared;
}
