/*
 * Keeps the last reported screen orientation in one variable, shared by the hook and by plain
 * handlers. Locking only asks the system for a turn; the value changes when the system reports
 * one.
 */
import { useSyncExternalStore } from 'react';
import * as ScreenOrientation from 'expo-screen-orientation';

export type Orientation = 'portrait' | 'landscape';

let current: Orientation = 'portrait';
const readers = new Set<() => void>();
let listening = false;

const { Orientation: Turn, OrientationLock } = ScreenOrientation;

function take(turn: ScreenOrientation.Orientation) {
  // Whatever isn't one of the two landscape turns, an unknown one included, counts as portrait.
  current = turn === Turn.LANDSCAPE_LEFT || turn === Turn.LANDSCAPE_RIGHT ? 'landscape' : 'portrait';
  readers.forEach((reader) => reader());
}

function subscribe(reader: () => void) {
  // The first reader starts the one system listener, which then serves all later readers; until
  // its first answer the value stays portrait.
  if (!listening) {
    listening = true;
    void ScreenOrientation.getOrientationAsync().then(take);
    ScreenOrientation.addOrientationChangeListener(({ orientationInfo }) => take(orientationInfo.orientation));
  }
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const lockPortrait = () => void ScreenOrientation.lockAsync(OrientationLock.PORTRAIT_UP).catch(() => undefined);
export const lockLandscape = () =>
  void ScreenOrientation.lockAsync(OrientationLock.LANDSCAPE_LEFT).catch(() => undefined);

export const useDeviceOrientation = (): Orientation => useSyncExternalStore(subscribe, () => current);

/** Told the orientation whenever the screen turns. */
export const onLockChange = (handler: (orientation: Orientation) => void) => subscribe(() => handler(current));
