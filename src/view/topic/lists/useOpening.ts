import { useEffect, useEffectEvent, useState } from 'react';
import { useBusy } from '@/ui/buttons/useBusy';
import type { ReadState } from '@/ui/lists/ListState';

/** The writes with which a screen opens. They stand as a read does, so that a failure can offer them again. */
export function useOpening(steps: () => Promise<unknown>): ReadState {
  const { run } = useBusy();
  const [wentWell, setWentWell] = useState<boolean>();
  const start = () => run(steps).then(setWentWell);
  const open = useEffectEvent(start);
  useEffect(() => void open(), []);

  const isLoading = wentWell === undefined;
  function refetch() {
    setWentWell(undefined);
    return start();
  }
  return { isLoading, isFetching: isLoading, isError: wentWell === false, refetch };
}
