/*
 * Sets up two crash reporters once consent is stored and tells one of them who is signed in.
 * useSentry does this in two effects, one for the setup and one for the user. The module-wide flag
 * that initCrashReport sets lets putBuglyUserData through from then on.
 */
import { useEffect } from 'react';
import { settings } from '@/config/build';
import { edition } from '@/config/edition';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { appType } from '@/platform/appType';
import { system } from '@/platform/device/system';
import { BuglyModule, crashReports, PrivacySentryModule } from '@/platform/logs/crashReports';
import { useStoredText } from '@/platform/storage/storage';
import { useIsLogin, useLoginUserInfo } from '@/store/loginState';
import { isDev } from '@/store/serverType';

let started = false;

export function initCrashReport() {
  BuglyModule.initCrashReport(settings.crashReportId[system.os]);
  started = true;
}

/** Drops its value until the reporter runs, which it doesn't before the user's consent. */
export function putBuglyUserData(key: string, value: string) {
  if (started) BuglyModule.putUserData(key, value);
}

/** Starts both crash reporters as soon as the user has agreed to the privacy notice. */
export function useSentry() {
  const [consent] = useStoredText(vertyPrivacyShowKey);
  const isLogin = useIsLogin();
  const user = useLoginUserInfo();

  useEffect(() => {
    if (!consent) return;
    // On Android the consent is passed on before either reporter starts.
    if (system.os === 'android') PrivacySentryModule.updatePrivacyShow();
    crashReports.init(settings.crashReportDsn, 1);
    crashReports.setTag('version', edition.version);
    crashReports.setTag('device', system.brand);
    crashReports.setExtra('isDev', isDev);
    crashReports.setExtra('appType', appType());
    initCrashReport();
  }, [consent]);

  const { id, name } = user ?? {};
  useEffect(() => {
    // React runs effects in the order they are declared, so when consent arrives with a user
    // already signed in, the setup above comes first.
    if (!consent || !isLogin || !id) return undefined;
    crashReports.setUser({ id, username: name });
    // Runs on sign-out and also before a changed id or name is set, so later reports don't carry
    // the former user.
    return () => crashReports.setUser({});
  }, [consent, isLogin, id, name]);
}
