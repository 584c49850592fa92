import { useEffect, useEffectEvent } from 'react';
import { useQueryOwnMonitorScreenMsgs } from '@/api/lessons/screens';
import type { ScreenDomain, ScreenStudent } from '@/domain/lessons/screen';
import { useWatchedSocket } from '@/service/socket';
import { changeScreenData, reset } from '@/store/slices/withScreen';
import { dispatch, store, useSelector, type RootState } from '@/store/store';
import { listenToEchoes, noteRecord } from './changes';

const noRecord: ScreenDomain & { screenStrokeDomains: ScreenStudent[] } = { screenStrokeDomains: [] };
const recordOf = ({ with_screen }: RootState) => with_screen.screenData ?? noRecord;

/** What the teacher's shared screen shows, as the school told it last. */
export const liveRecord = () => recordOf(store.getState());
export const useLiveRecord = () => useSelector(recordOf);

/** Whether something newer has come since the school was asked for the record: its reply must not undo that. */
let isOvertaken = false;

/** Changes what this device shows, and nothing at the school. */
export function mergeRecord(record: ScreenDomain) {
  isOvertaken = true;
  dispatch(changeScreenData(record));
}

/** Reads the record from the school. */
function useShowScreenData() {
  const monitor = useQueryOwnMonitorScreenMsgs(() => (isOvertaken = false));
  const { data, dataUpdatedAt } = monitor;
  // A reply that equals the last one counts too: an echo between them may have changed the record here.
  useEffect(() => {
    if (!data || isOvertaken) return;
    noteRecord(data);
    dispatch(changeScreenData(data));
  }, [data, dataUpdatedAt]);
  return monitor;
}

/** Keeps the live record current for the calling screen and those that it opens. Gives the read of the record. */
export function useScreenDataListener(onEcho?: (live: ScreenDomain) => void) {
  const monitor = useShowScreenData();
  useWatchedSocket();
  const hear = useEffectEvent((record: ScreenDomain) => {
    mergeRecord(record);
    onEcho?.(liveRecord());
  });
  useEffect(() => {
    const stop = listenToEchoes((record) => hear(record));
    return () => {
      // A screen that slides out closes after the next one has opened, and may not take its record away.
      if (stop()) dispatch(reset());
    };
  }, []);
  return monitor;
}
