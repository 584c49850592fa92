import { record } from './phone.web';

export const restartApp = (): void => location.reload();

/** A page can't close itself: it goes blank, as after leaving the app, until it is loaded again. */
export function exitApp(): void {
  record('exitApp');
  window.close();
  document.body.replaceChildren();
}

export const systemToast = (text: string): void => record('systemToast', text);
export const setStatusBar = (style: string): void => record('setStatusBar', style);
