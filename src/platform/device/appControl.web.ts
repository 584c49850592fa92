import { record } from './phone.web';

let isRestarting = false;

export function restartApp(): void {
  isRestarting = true;
  location.reload();
}

/** Until the result is called, the browser asks before the user closes the page or loads it anew. */
export function askBeforeClosing(): () => void {
  const ask = (closing: Event) => isRestarting || closing.preventDefault();
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}

/** Restarts where the server has a newer build: the screens of the one that runs here are gone. Tells whether it does. */
export async function restartIfReplaced(): Promise<boolean> {
  const page = await fetch(location.href).then(
    (reply) => (reply.ok ? reply.text() : ''),
    () => '',
  );
  const scripts = [...document.querySelectorAll('script[defer]')].map((script) => script.getAttribute('src')!);
  const isReplaced = page !== '' && scripts.some((address) => !page.includes(address));
  if (isReplaced) restartApp();
  return isReplaced;
}

/** A page can't close its tab: it leaves an empty one, and one step back starts the app again. */
export function exitApp(): boolean {
  location.replace('about:blank');
  return true;
}
export const systemToast = (text: string): void => record('systemToast', text);
export const setStatusBar = (style: string): void => record('setStatusBar', style);
export const setStatusBarHidden = (hidden: boolean): void => record('setStatusBarHidden', hidden);
