import { lazy, Suspense, useEffect, useState } from 'react';
import { isLeavingStudent } from '@/api/account/switches';
import { delay } from '@/domain/time/time';
import { sendSocketData, useIsSocketOpen } from '@/service/socket';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { useInitApp } from './useInitApp';

const retryAfter = 5000;

/** The link to the pens, loaded once the home page stands; it must come, whatever becomes of the network. */
const PenLink = lazy(async () => {
  for (let pause = 0; ; pause = retryAfter) {
    await delay(pause);
    const loaded = await import('@/service/pen/PenLink').catch(() => undefined);
    if (loaded) return loaded;
  }
});

/** Tells the server whose data this socket is about, again whenever one of the two changes. */
function useTellStudent() {
  const isOpen = useIsSocketOpen();
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  useEffect(() => {
    if (isLogin && isOpen && studentId && !isLeavingStudent(studentId))
      sendSocketData({ method: 'serverchangeStudentId', studentId });
  }, [isLogin, isOpen, studentId]);
}

/** True once the home page has been drawn: what runs beside it must not hold it up. */
function useIsDrawn(): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setTimeout(() => setIsDrawn(true)));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isDrawn;
}

/** What runs as long as the app does; it is loaded with the home page and stands beside it. */
export const InitApp = () => useIsDrawn() && <Services />;

function Services() {
  useInitApp();
  useTellStudent();
  return (
    <Suspense>
      <PenLink />
    </Suspense>
  );
}
