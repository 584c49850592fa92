import { hostModule } from './host';

export const messaging = hostModule('Messaging', {
  register: (_scheme: string, _domains: string): void => undefined,
  /** What is shared leaves the browser as a download, so nothing is missing. */
  isInstalled: async () => true,
});
