import { edition } from '@/config/edition';
import type { AppUpgradeInfo } from '@/domain/upgrade';
import { checkPhoneBrand } from '@/platform/device';
import { appId, appUpgradeVersionPath } from './paths';
import { read } from './read';

export const useAppVersion = read<AppUpgradeInfo>({
  path: appUpgradeVersionPath,
  params: { versionStr: edition.version, appId, marketType: checkPhoneBrand() },
  isBackground: true,
  verifyLogin: false,
});
