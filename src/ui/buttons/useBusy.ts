import { useRef, useState } from 'react';

/** Runs what one press starts, and no second press beside it. `run` answers whether all went well. */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const running = useRef(false);
  async function run(steps: () => Promise<unknown>) {
    if (running.current) return false;
    setBusy((running.current = true));
    const wentWell = await steps().then(
      () => true,
      () => false,
    );
    setBusy((running.current = false));
    return wentWell;
  }
  return { isBusy, run };
}
