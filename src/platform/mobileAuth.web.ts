import type { MobileAuthManager, MobileAuthReminder } from './mobileAuth';
import { hostModule } from './host';
import { given } from './phone.web';

const listeners = new Set<(reminder: MobileAuthReminder) => void>();

/** Events come after the call that causes them, as from a phone. */
function remind(success: boolean, type: number, res: object) {
  setTimeout(() => listeners.forEach((listener) => listener({ success, type, res: JSON.stringify(res) })), 0);
}

/** No browser has an operator's contract; a test can switch one on. */
const ours: MobileAuthManager = {
  checkStorageManagerPermission: (answer) => answer(true),
  goToStorageSetting: () => undefined,
  setAuthSDKInfo: () => undefined,
  checkEnvAvailable: () => remind(!!given.oneTapToken, 1, { code: given.oneTapToken ? '600024' : '600007' }),
  accelerateLoginPage: () => undefined,
  getLoginToken() {
    if (given.oneTapToken) remind(true, 2, { code: '600000', token: given.oneTapToken });
  },
  hideLoginLoading: () => undefined,
  quitLoginPage: () => undefined,
};

export const mobileAuth = hostModule('MobileAuthManager', ours);

export function onMobileAuthReminder(handler: (reminder: MobileAuthReminder) => void): () => void {
  listeners.add(handler);
  return () => void listeners.delete(handler);
}
