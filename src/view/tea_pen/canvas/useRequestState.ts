import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { timeLeft } from '@/domain/time/time';
import { Toast } from '@/popup/Toast';

const reloadPause = 3000;

/** Keeps strokes from being read again while they are on their way or have just come. */
export function useRequestState(tell?: (isRequesting: boolean) => void) {
  const [isRequesting, setRequesting] = useState(false);
  const changedAt = useRef(0);
  const changed = useEffectEvent(() => tell?.(isRequesting));
  useEffect(() => {
    changedAt.current = Date.now();
    changed();
  }, [isRequesting]);

  function mayReload(showToast: boolean): boolean {
    if (!isRequesting && timeLeft(changedAt.current, reloadPause) === 0) return true;
    if (showToast) Toast.error('刷新笔迹太频繁，请3秒后再试！');
    return false;
  }
  return { isRequesting, setRequesting, mayReload };
}
