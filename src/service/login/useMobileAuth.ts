/*
 * One effect holds back the whole setup until the stored consent text is non-empty and
 * requestSuccess is true, and it runs again if either changes. Its cleanup ends the reminder
 * subscription but leaves the rest as it was set up.
 */
import { useEffect } from 'react';
import { edition } from '@/config/edition';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { onMobileAuthReminder } from '@/platform/device/mobileAuth';
import { messaging } from '@/platform/share/messaging';
import { useStoredText } from '@/platform/storage/storage';
import { useUnderReview } from '@/service/notices/updateCheck';
import { handlerLoginAuth } from './handlerLoginAuth';
import { MobileAuthHelper } from './MobileAuthHelper';

/** Sets the operator's login and the messaging app up, after the user's consent and the update check's answer. */
export function useMobileAuth() {
  const isAllowed = !!useStoredText(vertyPrivacyShowKey)[0];
  const { requestSuccess } = useUnderReview();
  useEffect(() => {
    if (!isAllowed || !requestSuccess) return undefined;
    messaging.register(edition.wxUrlScheme, edition.associatedDomains);
    // Subscribed before the SDK is initialised, so that handlerLoginAuth is already in place for a
    // reminder during that step.
    const stop = onMobileAuthReminder(handlerLoginAuth);
    MobileAuthHelper.initAuthSDKInfo(true);
    MobileAuthHelper.checkEnvAvailable();
    return stop;
  }, [isAllowed, requestSuccess]);
}
