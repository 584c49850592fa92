/*
 * Sets the shared `appState` to background while the page is hidden, else to active.
 */
import { phone } from './phone.web';

export const { appState } = phone;

document.addEventListener('visibilitychange', () => appState.set({ name: document.hidden ? 'background' : 'active' }));
