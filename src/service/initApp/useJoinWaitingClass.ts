import { useEffect } from 'react';
import { anywhere } from '@/nav/origin';
import { useScanDataMutation } from '@/service/scan/scanData';
import { takeWaitingClass } from '@/service/scan/waitingCode';
import { useIsLogin } from '@/store/loginState';

/** Goes on with a class whose code was scanned while signed out. */
export function useJoinWaitingClass() {
  const isLogin = useIsLogin();
  useEffect(() => {
    const classId = isLogin && takeWaitingClass();
    if (classId) useScanDataMutation.start(classId, { from: anywhere });
  }, [isLogin]);
}
