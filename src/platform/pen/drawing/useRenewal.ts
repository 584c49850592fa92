import { useEffect, useEffectEvent } from 'react';
import { DeviceEventEmitter } from 'react-native';
import type { PageInfo } from '@/platform/pen/pointCanvas';
import { renewalName } from '@/platform/pen/school/clearing';
import { questionOf } from '@/platform/pen/school/pageDownload';

/** Has a page view read its page again once the school is done with it. */
export function useRenewal(info: PageInfo, reload: () => void) {
  const renew = useEffectEvent(reload);
  const name = renewalName(questionOf(info));
  useEffect(() => {
    const renewal = DeviceEventEmitter.addListener(name, () => renew());
    return () => renewal.remove();
  }, [name]);
}
