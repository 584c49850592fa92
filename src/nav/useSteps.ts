import { useBusy } from '@/ui/buttons/useBusy';
import { currentOrigin, type Origin } from './origin';

/** Runs the requests of one press at a time. `run` answers whether all went well; each write has told of its failure. */
export function useSteps() {
  const { isBusy, run } = useBusy();
  return { isBusy, run: (steps: (from: Origin) => Promise<unknown>) => run(() => steps(currentOrigin())) };
}
