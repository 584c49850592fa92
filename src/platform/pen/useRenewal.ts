import { useEffect, useEffectEvent } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { renewalName } from './clearing';
import { questionOf } from './pageDownload';
import type { PageInfo } from './pointCanvas';

/** Has a page view read its page again once the school is done with it. */
export function useRenewal(info: PageInfo, reload: () => void) {
  const renew = useEffectEvent(reload);
  const name = renewalName(questionOf(info));
  useEffect(() => {
    const renewal = DeviceEventEmitter.addListener(name, () => renew());
    return () => renewal.remove();
  }, [name]);
}
