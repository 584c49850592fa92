import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { loginType } from '@/api/core/paths';
import { httpScheme, settings } from '@/config/build';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import type { ServiceUpgradeInfo } from '@/domain/shell/upgrade';
import { onAppActive } from '@/platform/device/appState';
import { useStoredText } from '@/platform/storage/storage';
import { plainPost } from '@/service/plainPost';
import { invalidate } from '@/store/queryClient';
import { showServiceUpgrade } from './ServiceUpgrade';

const key = 'check_service_upgrade_key';
const pollInterval = 600000;
/** Not the chosen host: that one may be down for the very maintenance. */
const address = `${httpScheme}${settings.fixedHost}/oew/api/osmdb/upgrade/queryUpgrade`;

interface Reply {
  status: number;
  data?: ServiceUpgradeInfo | null;
}

/**
 * Shows the announced maintenance: at every poll, whenever the app comes to the front, and as it begins; at a first start
 * once the privacy notice is accepted.
 */
export function useCheckServiceUpgrade() {
  const { data, dataUpdatedAt } = useQuery({
    queryKey: [key],
    queryFn: async () => (await plainPost<Reply>(address, { loginType })).data,
    gcTime: 0,
    staleTime: 0,
    refetchInterval: pollInterval,
  });
  useEffect(() => onAppActive(() => invalidate(key)), []);

  const [consent] = useStoredText(vertyPrivacyShowKey);
  const beginTime = data?.data?.beginTime ?? 0;
  // Without a time none is announced.
  const notice = (consent && data?.status === 0 && beginTime && data.data) || undefined;
  useEffect(() => {
    if (notice) showServiceUpgrade({ data: notice });
  }, [notice, dataUpdatedAt]);

  useEffect(() => {
    if (beginTime <= Date.now()) return;
    const ticker = setInterval(() => {
      if (Date.now() < beginTime) return;
      clearInterval(ticker);
      invalidate(key);
    }, 1000);
    return () => clearInterval(ticker);
  }, [beginTime]);
}
