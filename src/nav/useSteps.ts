import { useRef, useState } from 'react';
import { currentOrigin, type Origin } from './origin';

/** Runs the requests of one press at a time. `run` answers whether all went well; each write has told of its failure. */
export function useSteps() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  async function run(steps: (from: Origin) => Promise<unknown>) {
    if (running.current) return false;
    setBusy((running.current = true));
    const wentWell = await steps(currentOrigin()).then(
      () => true,
      () => false,
    );
    setBusy((running.current = false));
    return wentWell;
  }
  return { isBusy, run };
}
