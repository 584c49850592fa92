import { fact, useFact } from '@/platform/fact';
import type { Orientation } from './orientation';
import { record } from './phone.web';

const wide = matchMedia('(orientation: landscape)');
const turned = (): Orientation => (wide.matches ? 'landscape' : 'portrait');

const orientation = fact(turned());
wide.addEventListener?.('change', () => orientation.set(turned()));

interface TurningScreen {
  lock?: (to: Orientation) => Promise<void>;
}

/** Only a phone's browser in full screen really turns; everywhere else the screens follow what was asked for. */
function lock(to: Orientation) {
  record('lockOrientation', to);
  (screen.orientation as TurningScreen | undefined)?.lock?.(to).catch(() => undefined);
  orientation.set(to);
}
export const lockPortrait = () => lock('portrait');
export const lockLandscape = () => lock('landscape');

export const useDeviceOrientation = (): Orientation => useFact(orientation);
