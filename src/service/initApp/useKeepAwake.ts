import { useEffect } from 'react';
import { keepAwake } from '@/platform/device/keepAwake';

/** The screen neither dims nor locks in class. */
export function useKeepAwake() {
  useEffect(() => {
    keepAwake(true);
    return () => keepAwake(false);
  }, []);
}
