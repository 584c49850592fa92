/*
 * Keeps one fact about how the screen is turned, and locks it on request. The first reading and
 * every later change pass through `take`, and `useDeviceOrientation` redraws from the fact.
 */
import * as ScreenOrientation from 'expo-screen-orientation';
import { fact, useFact } from '@/platform/fact';

export type Orientation = 'portrait' | 'landscape';

const { Orientation: Turn, OrientationLock } = ScreenOrientation;

const orientation = fact<Orientation>('portrait');

function take(turn: ScreenOrientation.Orientation) {
  // Whatever isn't landscape, an unknown orientation included, counts as portrait.
  const isWide = turn === Turn.LANDSCAPE_LEFT || turn === Turn.LANDSCAPE_RIGHT;
  orientation.set(isWide ? 'landscape' : 'portrait');
}

// If this reading fails, the starting value stays until the first change.
ScreenOrientation.getOrientationAsync().then(take, () => undefined);
ScreenOrientation.addOrientationChangeListener(({ orientationInfo }) => take(orientationInfo.orientation));

const lock = (to: ScreenOrientation.OrientationLock) => void ScreenOrientation.lockAsync(to).catch(() => undefined);
export const lockPortrait = () => lock(OrientationLock.PORTRAIT_UP);
export const lockLandscape = () => lock(OrientationLock.LANDSCAPE_LEFT);

export const useDeviceOrientation = (): Orientation => useFact(orientation);
