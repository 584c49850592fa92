import { Signal } from '@/platform/pen/signal';

/** Pages that are on show or being fetched count on what the store has of them. */
let users = 0;
const released = new Signal<void>();

/** Gives the end of the use. */
export function holdPages(): () => void {
  users++;
  return () => {
    if (--users === 0) released.emit();
  };
}

/** Ends once no page is in use. */
export const pagesUnused = () =>
  new Promise<void>((resolve) => {
    if (users === 0) return resolve();
    const stop = released.on(() => {
      stop();
      resolve();
    });
  });
