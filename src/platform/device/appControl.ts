import { reloadAppAsync } from 'expo';
import { BackHandler, StatusBar, ToastAndroid, type StatusBarStyle } from 'react-native';
import { system } from './system';

export const restartApp = (): void => void reloadAppAsync();
/** Nobody closes a phone's app by a slip. */
export const askBeforeClosing = () => (): void => undefined;
/** A phone keeps the whole app. */
export const restartIfReplaced = async (): Promise<boolean> => false;
/** false: the system lets no app close itself. */
export function exitApp(): boolean {
  BackHandler.exitApp();
  return system.os === 'android';
}
/** A short note of the system's own, for developers; Android only. */
export function systemToast(text: string): void {
  if (system.os === 'android') ToastAndroid.show(text, ToastAndroid.SHORT);
}
export const setStatusBar = (style: StatusBarStyle): void => StatusBar.setBarStyle(style);
export const setStatusBarHidden = (hidden: boolean): void => StatusBar.setHidden(hidden, 'fade');
