/*
 * Reads the upgrade info for the running edition and phone brand. The getter derives its key from
 * the object that the hook reads with; it sends nothing itself and gives undefined while nothing
 * is cached there.
 */
import { edition } from '@/config/edition';
import type { AppUpgradeInfo } from '@/domain/upgrade';
import { checkPhoneBrand } from '@/platform/device';
import { queryClient } from '@/store/queryClient';
import { appId, appUpgradeVersionPath } from './paths';
import { getQueryKeys } from './queryKeys';
import { read } from './read';
import type { PostQueryOptions } from './usePostQuery';

/**
 * Built once, on import, so the brand is looked up then.
 */
const appVersion: PostQueryOptions<AppUpgradeInfo> = {
  path: appUpgradeVersionPath,
  params: { versionStr: edition.version, appId, marketType: checkPhoneBrand() },
  isBackground: true,
  verifyLogin: false,
};

export const useAppVersion = read(appVersion);

/** The last answer, for code outside a screen. */
export const knownAppVersion = () => queryClient.getQueryData<AppUpgradeInfo>(getQueryKeys(appVersion));
