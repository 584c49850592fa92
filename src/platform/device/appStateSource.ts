/*
 * Holds the system's state of the app in a fact, read once at start and set again on each change.
 */
import { AppState } from 'react-native';
import { fact } from '@/platform/fact';

export type AppStateName = 'active' | 'background' | 'inactive';

/**
 * Other states, such as "unknown", count as active.
 */
const nameOf = (state: string): AppStateName => (state === 'background' || state === 'inactive' ? state : 'active');

/** What the system says of the app. */
export const appState = fact({ name: nameOf(AppState.currentState) });

AppState.addEventListener('change', (state) => appState.set({ name: nameOf(state) }));
