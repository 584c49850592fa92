import { invalidate, type ReadName } from '@/store/queryClient';

/** For what a change reaches only after so many milliseconds, as it does the lists of the server's search index. */
export const refreshLater =
  (delay: number, ...names: ReadName[]) =>
  () =>
    void setTimeout(invalidate, delay, ...names);
