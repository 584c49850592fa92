/*
 * Asks the server about an upgrade for this app and version, signed in or not. The hook and the
 * reader for code outside a screen share one options object, because the cached answer is found
 * only under the key derived from it.
 */
import { appId, appUpgradeVersionPath } from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read } from '@/api/core/read';
import type { PostQueryOptions } from '@/api/core/usePostQuery';
import { edition } from '@/config/edition';
import type { AppUpgradeInfo } from '@/domain/shell/upgrade';
import { checkPhoneBrand } from '@/platform/device/device';
import { queryClient } from '@/store/queryClient';

const appVersion: PostQueryOptions<AppUpgradeInfo> = {
  path: appUpgradeVersionPath,
  params: { versionStr: edition.version, appId, marketType: checkPhoneBrand() },
  isBackground: true,
  verifyLogin: false,
};

export const useAppVersion = read(appVersion);

/** The last answer, for code outside a screen. */
export const knownAppVersion = () => queryClient.getQueryData<AppUpgradeInfo>(getQueryKeys(appVersion));
