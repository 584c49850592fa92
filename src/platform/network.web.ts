/*
 * Writes the browser's online and offline events into the phone's network state, whose subscribe
 * and get drive the hook.
 */
import { useSyncExternalStore } from 'react';
import type { NetworkState } from './network';
import { phone } from './phone.web';

const { get, set, subscribe } = phone.network;

window.addEventListener('online', () => set({ reachable: true }));
window.addEventListener('offline', () => set({ reachable: false }));

export const useNetwork = (): NetworkState => useSyncExternalStore(subscribe, get);
