import * as Network from 'expo-network';
import { fact, useFact } from '@/platform/fact';
import { request } from './http';
import { polledAddress } from './polledAddress';

export interface NetworkState {
  /** null while it isn't known. */
  reachable: boolean | null;
  type: string;
  /** "2g" to "5g" of a cellular connection, as far as the system tells. */
  generation: string | null;
}

export const network = fact<NetworkState>({ reachable: null, type: 'unknown', generation: null });

const patience = 5000;
/** From one question to the next. */
const pauses = { answered: 60_000, unanswered: 5000 };

/** The connection of which the system says that it doesn't lead to the internet. */
let doubted: { type: string } | undefined;

/** The system's own test leads to a host that some countries bar. Any reply shows more than that. */
async function poll(connection: typeof doubted) {
  const reachable = await request({ address: polledAddress(), method: 'GET', timeout: patience }).then(
    () => true,
    () => false,
  );
  if (connection !== doubted) return;
  if (network.get().reachable !== reachable) network.set({ ...network.get(), reachable });
  const again = () => connection === doubted && void poll(connection);
  setTimeout(again, reachable ? pauses.answered : pauses.unanswered);
}

function take({
  type: name = Network.NetworkStateType.UNKNOWN,
  isConnected,
  isInternetReachable,
}: Network.NetworkState) {
  const type = name.toLowerCase();
  const isDoubtful = isConnected && isInternetReachable === false;
  // Androids say so again with each change of the signal.
  if (isDoubtful && doubted?.type === type) return;
  doubted = isDoubtful ? { type } : undefined;
  const reachable = isDoubtful ? network.get().reachable : (isInternetReachable ?? null);
  // The system doesn't tell apps the generation of a cellular connection without a permission for calls.
  network.set({ reachable, type, generation: null });
  if (doubted) void poll(doubted);
}

Network.getNetworkStateAsync().then(take, () => undefined);
Network.addNetworkStateListener(take);

export const useNetwork = (): NetworkState => useFact(network);
