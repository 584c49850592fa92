import { useEffect, useEffectEvent } from 'react';
import { useQueryOwnMonitorScreenMsgs } from '@/api/lessons/screens';
import type { ScreenDomain, ScreenStudent } from '@/domain/lessons/screen';
import { screenEcho, socketAddListener, socketRemoveListener, useWatchedSocket } from '@/service/socket';
import { changeScreenData, reset } from '@/store/slices/withScreen';
import { dispatch, store, useSelector, type RootState } from '@/store/store';

const methods = [screenEcho];
const noRecord: ScreenDomain & { screenStrokeDomains: ScreenStudent[] } = { screenStrokeDomains: [] };
const recordOf = ({ with_screen }: RootState) => with_screen.screenData ?? noRecord;

export const liveRecord = () => recordOf(store.getState());
export const useLiveRecord = () => useSelector(recordOf);

/** Something newer has come since the monitor was asked: its reply must not undo that. */
let isOvertaken = false;
/** A screen that slides out goes only after the next may have come. */
let latestListener: object | undefined;

export function mergeRecord(record: ScreenDomain) {
  isOvertaken = true;
  dispatch(changeScreenData(record));
}

/** Reads the monitor into the live record. */
function useShowScreenData() {
  const monitor = useQueryOwnMonitorScreenMsgs(() => (isOvertaken = false));
  const { data, dataUpdatedAt } = monitor;
  // A reply like the last one counts too: an echo between them may have been missed.
  useEffect(() => {
    if (data && !isOvertaken) dispatch(changeScreenData(data));
  }, [data, dataUpdatedAt]);
  return monitor;
}

/** Keeps the live record current for a screen and those above it. Gives the read of the monitor. */
export function useScreenDataListener(onEcho?: (live: ScreenDomain) => void) {
  const monitor = useShowScreenData();
  useWatchedSocket();
  const hear = useEffectEvent((record: ScreenDomain) => {
    mergeRecord(record);
    onEcho?.(liveRecord());
  });
  useEffect(() => {
    const listener = (latestListener = {});
    socketAddListener(methods, (message) => {
      if (message.data) hear(message.data as ScreenDomain);
    });
    return () => {
      if (latestListener !== listener) return;
      socketRemoveListener(methods);
      dispatch(reset());
    };
  }, []);
  return monitor;
}
