/*
 * Keeps the orientation for the browser from two sources that both end in take: the media query,
 * when the window changes shape, and lock, when a screen asks for a turn. Whichever came last
 * holds.
 */
import { useSyncExternalStore } from 'react';
import type { Orientation } from './orientation';
import { record } from './phone.web';

const wide = matchMedia('(orientation: landscape)');
let current: Orientation = wide.matches ? 'landscape' : 'portrait';
const readers = new Set<() => void>();

function take(orientation: Orientation) {
  current = orientation;
  readers.forEach((reader) => reader());
}

wide.addEventListener?.('change', () => take(wide.matches ? 'landscape' : 'portrait'));

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

/** Only a phone's browser in full screen really turns; everywhere else the screens follow what was asked for. */
function lock(orientation: Orientation) {
  record('lockOrientation', orientation);
  const turning = screen.orientation as ScreenOrientation & { lock?(to: Orientation): Promise<void> };
  // A browser without this call is passed over and a refusal is swallowed. Nothing waits for the
  // answer, so readers hear of the asked orientation at once.
  turning?.lock?.(orientation).catch(() => undefined);
  take(orientation);
}

export const lockPortrait = () => lock('portrait');
export const lockLandscape = () => lock('landscape');
export const useDeviceOrientation = (): Orientation => useSyncExternalStore(subscribe, () => current);
export const onLockChange = (handler: (orientation: Orientation) => void) => subscribe(() => handler(current));
