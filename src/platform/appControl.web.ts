import { record } from './phone.web';

export const restartApp = (): void => location.reload();
/** A page can't close its tab: it leaves an empty one, and one step back starts the app again. */
export const exitApp = (): void => location.replace('about:blank');
export const systemToast = (text: string): void => record('systemToast', text);
export const setStatusBar = (style: string): void => record('setStatusBar', style);
