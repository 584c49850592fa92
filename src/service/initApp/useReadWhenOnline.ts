import { useEffect } from 'react';
import { useNetwork } from '@/platform/net/network';
import { queryClient } from '@/store/queryClient';

/** What a screen failed to read without a network is read once there is one. */
export function useReadWhenOnline() {
  const { reachable } = useNetwork();
  useEffect(() => {
    if (!reachable) return;
    void queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
  }, [reachable]);
}
