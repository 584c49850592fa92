/*
 * Plays an operator's one-tap login in the browser. The calls return no result; their outcome goes
 * out as an event, which handlers added through `onMobileAuthReminder` wait for.
 * `given.oneTapToken` is read at each call, so a token that a test sets later counts from the next
 * call on.
 */
import { DeviceEventEmitter } from 'react-native';
import { hostModule, onHostEvent } from '@/platform/host';
import type { MobileAuthManager, MobileAuthReminder } from './mobileAuth';
import { given, phone } from './phone.web';

const event = 'MobileAuthReminder';
/**
 * Only the environment check's code depends on the system; the token's event carries 600000 on
 * both.
 */
const available = phone.system.os === 'ios' ? '600000' : '600024';

/** Events come after the call that causes them, as from a phone. */
function remind(success: boolean, type: number, res: object) {
  setTimeout(() => DeviceEventEmitter.emit(event, { success, type, res: JSON.stringify(res) }), 0);
}

/** No browser has an operator's contract; a test can switch one on. */
const ours: MobileAuthManager = {
  checkStorageManagerPermission: (answer) => answer((phone.permissions.get().allFiles ?? 'granted') === 'granted'),
  goToStorageSetting: () => undefined,
  setAuthSDKInfo: () => undefined,
  checkEnvAvailable: () => remind(!!given.oneTapToken, 1, { code: given.oneTapToken ? available : '600007' }),
  accelerateLoginPage: () => undefined,
  // Without a token no event follows at all, not even a failure.
  getLoginToken() {
    if (given.oneTapToken) remind(true, 2, { code: '600000', token: given.oneTapToken });
  },
  hideLoginLoading: () => undefined,
  quitLoginPage: () => undefined,
};

export const mobileAuth = hostModule('MobileAuthManager', ours);

export const onMobileAuthReminder = (handler: (reminder: MobileAuthReminder) => void): (() => void) =>
  onHostEvent('MobileAuthManager', event, handler);
