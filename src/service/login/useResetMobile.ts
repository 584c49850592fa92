import { useEffect } from 'react';
import { includeRouteNames, navigate, navigationRef } from '@/nav/navigation';
import { useAppState } from '@/platform/device/appState';
import { confirm } from '@/popup/confirm';
import { getLoginStatus, useIsLogin } from '@/store/loginState';
import { changeHasShowAddPenAlert } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';

async function askForMobile() {
  // Whoever fetches the SMS code comes back to the form.
  if (navigationRef.isReady() && includeRouteNames(['SetUserMobile'])) return;
  const title = '当前登录账号未绑定手机号，是否前往进行绑定？';
  if (await confirm({ title, submitTitle: '绑定' })) navigate('SetUserMobile');
}

/** Asks for a mobile number whenever the app comes to the front, once the prompt to add a pen is out of the way. */
export function useResetMobile() {
  const isLogin = useIsLogin();
  const appState = useAppState();
  const isPenSettled = useSelector(({ smart_pen }) => smart_pen.hasShowAddPenAlert);
  useEffect(() => {
    const hasPlaceholder = getLoginStatus().user?.mobile?.startsWith('9');
    if (isLogin && isPenSettled && appState === 'active' && hasPlaceholder) void askForMobile();
  }, [isLogin, isPenSettled, appState]);
  useEffect(() => {
    if (!isLogin) dispatch(changeHasShowAddPenAlert(false));
  }, [isLogin]);
}
