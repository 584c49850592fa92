import { useSyncExternalStore } from 'react';
import * as Network from 'expo-network';

export interface NetworkState {
  /** null while it isn't known. */
  reachable: boolean | null;
  type: string;
  /** "2g" to "5g" of a cellular connection, as far as the system tells. */
  generation: string | null;
}

let current: NetworkState = { reachable: null, type: 'unknown', generation: null };
const readers = new Set<() => void>();

function take({ type, isInternetReachable }: Network.NetworkState) {
  current = { reachable: isInternetReachable ?? null, type: (type ?? 'unknown').toLowerCase(), generation: null };
  readers.forEach((reader) => reader());
}

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

Network.getNetworkStateAsync().then(take, () => undefined);
Network.addNetworkStateListener(take);

export const useNetwork = (): NetworkState => useSyncExternalStore(subscribe, () => current);
