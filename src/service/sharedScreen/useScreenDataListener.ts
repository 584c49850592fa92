import { useEffect } from 'react';
import { useQueryOwnMonitorScreenMsgs } from '@/api/lessons/screens';
import { useWatchedSocket } from '@/service/socket';
import { beginRead, endRead, followRecord } from './changes';

/** Keeps the live record current for the calling screen and those that it opens. Gives the read of the record. */
export function useScreenDataListener() {
  const monitor = useQueryOwnMonitorScreenMsgs(beginRead);
  const { data, dataUpdatedAt } = monitor;
  // A reply that equals the last one counts too: an echo between them may have changed the record here.
  useEffect(() => {
    if (data !== undefined) endRead(data ?? {});
  }, [data, dataUpdatedAt]);
  useWatchedSocket();
  useEffect(followRecord, []);
  return monitor;
}
