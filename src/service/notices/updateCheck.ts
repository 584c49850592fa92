import { useEffect, useEffectEvent } from 'react';
import { knownAppVersion, useAppVersion } from '@/api/shell/appVersion';
import { edition } from '@/config/edition';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import type { AppUpgradeInfo } from '@/domain/shell/upgrade';
import { plainAddress } from '@/domain/text/text';
import { useStoredText } from '@/platform/storage/storage';
import { handlerUpdateApp } from './UpdateAlert';

/**
 * What the server says about newer versions. Unless silent, each new offer of one opens by itself, at a first start once
 * the privacy notice is accepted.
 */
export function useCheckUpdate(isSilent: boolean): AppUpgradeInfo | undefined {
  const info = useAppVersion().data ?? undefined;
  const [consent] = useStoredText(vertyPrivacyShowKey);
  const isOffered = !isSilent && !!consent;
  const show = useEffectEvent(() => info && handlerUpdateApp(info));
  const offer = info?.appUpgrade
    ? `${info.appUpdateType} ${info.hint} ${plainAddress(info.localDownloadUrl)}`
    : undefined;
  useEffect(() => {
    if (isOffered && offer) show();
  }, [isOffered, offer]);
  return info;
}

/** Whether a store is reviewing the running version: it must not find ways round the store then. */
export const isUnderReview = (info = knownAppVersion()) => info?.auditVersionStr === edition.version;

export function useUnderReview() {
  const info = useCheckUpdate(true);
  return { isUnderReview: isUnderReview(info), requestSuccess: info !== undefined };
}
