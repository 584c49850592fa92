import type { ErrorEvent } from '@sentry/browser';
import { redact } from '@/domain/text/redact';
import { hostModule } from '@/platform/host';
import { onUncaught } from './uncaught';

/** What each report says of the device and its user. */
const about = { tags: {} as Record<string, string>, extra: {} as Record<string, unknown>, user: {} };

const blanked = (event: ErrorEvent): ErrorEvent =>
  JSON.parse(JSON.stringify(event), (_, value) => (typeof value === 'string' ? redact(value) : value));

async function startLibrary(dsn: string, tracesSampleRate: number) {
  const library = await import('@sentry/browser');
  library.init({
    dsn,
    tracesSampleRate,
    // None of those that watch what the user does.
    defaultIntegrations: [library.dedupeIntegration()],
    dataCollection: { userInfo: false },
    sendClientReports: false,
    // What the school refuses is thrown as its whole reply.
    normalizeDepth: 0,
    beforeSend: blanked,
  });
  return library;
}

type Tell = (failure: unknown) => Promise<void>;
let start: (tell: Tell) => void;
/** Not before the user has agreed, nor before the home page has been drawn. */
const started = new Promise<Tell>((resolve) => (start = resolve));

/** Tells the maker's service of failures that nobody has dealt with. */
export const crashReports = {
  init(dsn: string, rate: number) {
    if (!dsn) return;
    let library: ReturnType<typeof startLibrary> | undefined;
    async function report(failure: unknown) {
      // It is as large as the home page, which must not wait for it.
      library ??= startLibrary(dsn, rate);
      const { captureException, flush } = await library;
      captureException(failure, { mechanism: { handled: false }, captureContext: about });
      await flush(2000);
    }
    // Without a network the library can't be had: the next failure asks for it again.
    const tell = (failure: unknown) => report(failure).catch(() => void (library = undefined));
    onUncaught(tell);
    start(tell);
  },
  /** For what couldn't be drawn: its frame catches that, so that it never counts as uncaught. */
  report: (failure: unknown) => void started.then((tell) => tell(failure)),
  setTag: (key: string, value: string) => void (about.tags[key] = value),
  setExtra: (key: string, value: unknown) => void (about.extra[key] = value),
  setUser: (user: { id?: string; username?: string }) => void (about.user = user),
};

export const BuglyModule = hostModule('BuglyModule', {
  initCrashReport: (_appId: string): void => undefined,
  putUserData: (_key: string, _value: string): void => undefined,
});

/** Tells the host that the user agreed to the privacy notice. */
export const PrivacySentryModule = hostModule('PrivacySentryModule', { updatePrivacyShow: (): void => undefined });
