import { DeviceEventEmitter, NativeEventEmitter, NativeModules, PermissionsAndroid } from 'react-native';
import * as Application from 'expo-application';
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { hostModule } from './host';
import { system } from './system';

/** JSON texts in `res` or, failing that, `error`. Types: 1 environment check, 2 login token, 777/999/888 registration. */
export interface MobileAuthReminder {
  success: boolean;
  res?: string;
  error?: string;
  type: number;
}

/** The operator's one-tap login; it answers by `MobileAuthReminder` events. */
export interface MobileAuthManager {
  checkStorageManagerPermission(answer: (granted: boolean) => void): void;
  goToStorageSetting(): void;
  setAuthSDKInfo(key: string, agreement1: string, agreement2: string, flag: boolean, other: boolean): void;
  checkEnvAvailable(kind: 2): void;
  accelerateLoginPage(kind: 2): void;
  getLoginToken(): void;
  hideLoginLoading(): void;
  quitLoginPage(): void;
}

const event = 'MobileAuthReminder';

/** Without the operator's module the environment check fails, and the app signs in by code. */
const ours: MobileAuthManager = {
  checkStorageManagerPermission: (answer) => answer(true),
  goToStorageSetting: () => undefined,
  setAuthSDKInfo: () => undefined,
  checkEnvAvailable: () => DeviceEventEmitter.emit(event, { success: false, error: '{"code":"-1"}', type: 1 }),
  accelerateLoginPage: () => undefined,
  getLoginToken: () => undefined,
  hideLoginLoading: () => undefined,
  quitLoginPage: () => undefined,
};

export const mobileAuth = hostModule('MobileAuthManager', ours);

export function onMobileAuthReminder(handler: (reminder: MobileAuthReminder) => void): () => void {
  const listener = DeviceEventEmitter.addListener(event, handler);
  return () => listener.remove();
}
