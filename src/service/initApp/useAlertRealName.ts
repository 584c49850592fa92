/*
 * Asks a signed-in teacher whose name fails `isRealName` to change it, and opens the screen for
 * that. The effect depends on the login and the app's state, so after a refusal the question
 * returns the next time the app becomes active. The new name comes back through the callback given
 * to the screen, which starts the update.
 */
import { useEffect } from 'react';
import { useUpdateOwnUserMutation } from '@/api/account/account';
import { isRealName } from '@/domain/account/realName';
import { navigate } from '@/nav/navigation';
import { isTeacher } from '@/platform/appType';
import { useAppState } from '@/platform/device/appState';
import { confirm } from '@/popup/confirm';
import { getLoginStatus, useIsLogin } from '@/store/loginState';

async function askForRealName() {
  const title = '当前登录用户名称非真实姓名，是否前往进行修改？';
  if (!(await confirm({ title, submitTitle: '去修改' }))) return;
  // Read after the answer, so that the screen gets the name as it is by then.
  const { user } = getLoginStatus();
  navigate('ModifyUserName', {
    name: user?.name,
    callback: (name: string) => useUpdateOwnUserMutation.start({ id: user?.id ?? '', name }),
  });
}

/** Teachers are known to parents and colleagues by their real name: asks for it whenever the app comes to the front. */
export function useAlertRealName() {
  const isLogin = useIsLogin();
  const appState = useAppState();
  useEffect(() => {
    const name = getLoginStatus().user?.name;
    if (isLogin && appState === 'active' && isTeacher() && name && !isRealName(name)) void askForRealName();
  }, [isLogin, appState]);
}
