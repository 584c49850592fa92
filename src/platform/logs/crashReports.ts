import { hostModule } from '@/platform/host';

type Facts = Record<string, string | undefined>;

interface CrashReports {
  init(dsn: string, rate: number): void;
  setTag(key: string, value: string): void;
  setExtra(key: string, value: unknown): void;
  setUser(user: Facts): void;
}

/** Nothing is sent unless the host brings a service with it. */
export const crashReports = hostModule<CrashReports>('CrashReports', {
  init: () => undefined,
  setTag: () => undefined,
  setExtra: () => undefined,
  setUser: () => undefined,
});

export const BuglyModule = hostModule('BuglyModule', {
  initCrashReport: (_appId: string): void => undefined,
  putUserData: (_key: string, _value: string): void => undefined,
});

/** Tells the host that the user agreed to the privacy notice. */
export const PrivacySentryModule = hostModule('PrivacySentryModule', { updatePrivacyShow: (): void => undefined });
