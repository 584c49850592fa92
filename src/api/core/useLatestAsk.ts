import { useState } from 'react';

/** For what a screen asks again and again: each `ask()` gives a way to tell whether nothing has been asked since. */
export function useLatestAsk() {
  const [ask] = useState(() => {
    let last = 0;
    return () => {
      const own = ++last;
      return () => own === last;
    };
  });
  return ask;
}
