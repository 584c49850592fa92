import { useBusy } from '@/ui/buttons/useBusy';
import { currentOrigin, type Origin } from './origin';

type Steps = (from: Origin) => Promise<unknown>;

/**
 * Runs the requests of one press at a time, and keeps the screen's form from changes meanwhile. `run` answers whether all
 * went well; each write has told of its failure.
 */
export function useSteps() {
  const { isBusy, run } = useBusy();
  function runHeld(steps: Steps) {
    return run(() => {
      const from = currentOrigin();
      const sending = steps(from);
      from.holdDuring(sending);
      return sending;
    });
  }
  return {
    isBusy,
    run: runHeld,
    /** For a form that keeps what is changed meanwhile. */
    runBeside: (steps: Steps) => run(() => steps(currentOrigin())),
  };
}
