import * as Network from 'expo-network';
import { fact, useFact } from '@/platform/fact';

export interface NetworkState {
  /** null while it isn't known. */
  reachable: boolean | null;
  type: string;
  /** "2g" to "5g" of a cellular connection, as far as the system tells. */
  generation: string | null;
}

export const network = fact<NetworkState>({ reachable: null, type: 'unknown', generation: null });

function take({ type = Network.NetworkStateType.UNKNOWN, isInternetReachable }: Network.NetworkState) {
  // The system doesn't tell apps the generation of a cellular connection without a permission for calls.
  network.set({ reachable: isInternetReachable ?? null, type: type.toLowerCase(), generation: null });
}

Network.getNetworkStateAsync().then(take, () => undefined);
Network.addNetworkStateListener(take);

export const useNetwork = (): NetworkState => useFact(network);
