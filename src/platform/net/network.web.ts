/*
 * Passes the browser's online and offline events to the phone's shared network state, from which
 * components read through the hook.
 */
import { phone } from '@/platform/device/phone.web';
import { useFact } from '@/platform/fact';
import type { NetworkState } from './network';

window.addEventListener('online', () => phone.network.set({ reachable: true }));
window.addEventListener('offline', () => phone.network.set({ reachable: false }));

export const { network } = phone;
export const useNetwork = (): NetworkState => useFact(network);
