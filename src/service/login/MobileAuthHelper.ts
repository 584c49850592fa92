import { settings } from '@/config/build';
import { AppType } from '@/platform/appType';
import { agreement1, agreement2 } from '@/platform/clientTexts';
import { mobileAuth } from '@/platform/device/mobileAuth';
import { system } from '@/platform/device/system';

/** The way of signing in that the module is asked about. */
const oneTap = 2;

/** The operator's page that signs in with one tap; what comes of it is told by `MobileAuthReminder` events. */
export const MobileAuthHelper = {
  initAuthSDKInfo: (flag: boolean) =>
    mobileAuth.setAuthSDKInfo(AppType(settings.operatorLoginKeys)[system.os], agreement1, agreement2, flag, true),
  checkEnvAvailable: () => mobileAuth.checkEnvAvailable(oneTap),
  accelerateLoginPage: () => mobileAuth.accelerateLoginPage(oneTap),
  showLoginPage: () => mobileAuth.getLoginToken(),
  hideLoginLoading: () => mobileAuth.hideLoginLoading(),
  quitLoginPage() {
    mobileAuth.hideLoginLoading();
    mobileAuth.quitLoginPage();
  },
};
