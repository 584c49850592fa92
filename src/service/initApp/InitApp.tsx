import { useEffect } from 'react';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { useStoredText } from '@/platform/storage';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { sendSocketData } from '../socket';
import { NetInfo } from './NetInfo';
import { useInitApp } from './useInitApp';

/** Tells the server whose data this socket is about, again whenever one of the two changes. */
function useTellStudent() {
  const isOpen = useSelector(({ socket }) => socket.readyState === 1);
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  useEffect(() => {
    if (isLogin && isOpen && studentId) sendSocketData({ method: 'serverchangeStudentId', studentId });
  }, [isLogin, isOpen, studentId]);
}

/** What runs as long as the app does; both home screens mount it below their top bar. */
export function InitApp() {
  useInitApp();
  useTellStudent();
  const [consent] = useStoredText(vertyPrivacyShowKey);
  return consent ? <NetInfo /> : null;
}
