import { useEffect } from 'react';
import { knownAppVersion, useAppVersion } from '@/api/shell/appVersion';
import { edition } from '@/config/edition';
import type { AppUpgradeInfo } from '@/domain/shell/upgrade';
import { handlerUpdateApp } from './UpdateAlert';

/** What the server says about newer versions; unless silent, each new offer of one opens by itself. */
export function useCheckUpdate(isSilent: boolean): AppUpgradeInfo | undefined {
  const info = useAppVersion().data ?? undefined;
  useEffect(() => {
    if (!isSilent && info?.appUpgrade) handlerUpdateApp(info);
  }, [isSilent, info]);
  return info;
}

/** Whether a store is reviewing the running version: it must not find ways round the store then. */
export const isUnderReview = (info = knownAppVersion()) => info?.auditVersionStr === edition.version;

export function useUnderReview() {
  const info = useCheckUpdate(true);
  return { isUnderReview: isUnderReview(info), requestSuccess: info !== undefined };
}
