import { DeviceEventEmitter } from 'react-native';
import { hostModule, onHostEvent } from '@/platform/host';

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
const unavailable: MobileAuthReminder = { success: false, error: '{"code":"600007"}', type: 1 };

/** Without the operator's module the environment check fails, and the user signs in by code. */
const ours: MobileAuthManager = {
  // Documents come through the system's picker, which needs no access to all files.
  checkStorageManagerPermission: (answer) => answer(true),
  goToStorageSetting: () => undefined,
  setAuthSDKInfo: () => undefined,
  checkEnvAvailable: () => void setTimeout(() => DeviceEventEmitter.emit(event, unavailable), 0),
  accelerateLoginPage: () => undefined,
  getLoginToken: () => undefined,
  hideLoginLoading: () => undefined,
  quitLoginPage: () => undefined,
};

export const mobileAuth = hostModule('MobileAuthManager', ours);
/** Whether the user can be asked for access to all files. */
export const asksForAllFiles = mobileAuth !== ours;

export const onMobileAuthReminder = (handler: (reminder: MobileAuthReminder) => void): (() => void) =>
  onHostEvent('MobileAuthManager', event, handler);
