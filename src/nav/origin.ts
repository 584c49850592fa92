import { CommonActions, type NavigationState } from '@react-navigation/native';
import { openPopups } from '@/popup/host/openPopups';
import { sessionNumber } from '@/store/session';
import { holdRoute } from './heldRoutes';
import { navigationRef } from './navigation';

/** The route at which something slow began. By its end the user may be elsewhere, and must be left there in peace. */
export interface Origin {
  key?: string;
  isOnTop(): boolean;
  /** The route is still there, and so is the sheet or dialog in which it began. */
  isOpen(): boolean;
  /** Something is to open here in the end: whatever was to open for an earlier press no longer is. */
  claim(): Origin;
  /** It may open: the route is on top, and the user has neither opened nor asked for anything else since. */
  isAwaited(): boolean;
  /** Removes the route if it is still there; what lies over it stays. */
  close(): void;
  /** Closes the sheets that were opened over it since: they belong to a form that is left. */
  uncover(): void;
  /** Its form is being sent, and takes no changes until that has ended. A sheet sees to that itself, and can be left. */
  holdDuring(sending: Promise<unknown>): void;
}

/** For what no screen started. */
export const anywhere: Origin = {
  isOnTop: () => true,
  isOpen: () => true,
  claim: () => anywhere,
  isAwaited: () => true,
  close: () => undefined,
  uncover: () => undefined,
  holdDuring: () => undefined,
};

type Place = { state: NavigationState; key: string };

/** The route and the flows around it, from the inside out; empty when it has gone. */
function placesOf(key: string, state = navigationRef.getRootState() as NavigationState | undefined): Place[] {
  for (const route of state?.routes ?? []) {
    const inner = route.state ? placesOf(key, route.state as NavigationState) : [];
    if (route.key === key || inner.length > 0) return [...inner, { state: state!, key: route.key }];
  }
  return [];
}

function isOnTop(key: string) {
  const places = placesOf(key);
  return places.length > 0 && places.every(({ state, key }) => state.routes[state.index]?.key === key);
}

function close(key: string) {
  // A flow goes with its only step.
  const place = placesOf(key).find(({ state }) => state.routes.length > 1);
  if (place?.state.type !== 'stack') return;
  const routes = place.state.routes.filter((route) => route.key !== place.key);
  navigationRef.dispatch({
    ...CommonActions.reset({ ...place.state, routes, index: routes.length - 1 }),
    target: place.state.key,
  });
}

function closeSheetsSince(popupId: number) {
  for (const { id, kind, name } of openPopups.all()) if (kind === 'sheet' && id > popupId) openPopups.hide(name);
}

let presses = 0;
let latestClaim = 0;

/** The route that is on top now. */
export function currentOrigin(): Origin {
  const key = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;
  if (!key) return anywhere;
  const popupId = openPopups.latestId();
  const popup = openPopups.top();
  const press = ++presses;
  const session = sessionNumber();
  const origin: Origin = {
    key,
    isOnTop: () => isOnTop(key),
    isOpen: () => (!popup || openPopups.isOpen(popup.id)) && placesOf(key).length > 0,
    claim() {
      latestClaim = Math.max(latestClaim, press);
      return origin;
    },
    isAwaited: () =>
      isOnTop(key) && press >= latestClaim && session === sessionNumber() && !openPopups.hasOpenedSince(popupId),
    close: () => close(key),
    uncover: () => closeSheetsSince(popupId),
    holdDuring: (sending) => void (popup || holdRoute(key, sending)),
  };
  return origin;
}
