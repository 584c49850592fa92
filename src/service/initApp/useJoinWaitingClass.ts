import { useEffect } from 'react';
import { useIsLogin } from '@/store/loginState';
import { useScanDataMutation } from '../scan/scanData';
import { takeWaitingClass } from '../scan/waitingCode';

/** Goes on with a class whose code was scanned while signed out. */
export function useJoinWaitingClass() {
  const isLogin = useIsLogin();
  useEffect(() => {
    const classId = isLogin && takeWaitingClass();
    if (classId) useScanDataMutation.start(classId);
  }, [isLogin]);
}
