import { useEffect } from 'react';
import { reloadLogin } from '@/api/account/loginRecords';
import { queryLoginUserByUserIdPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { endForgetting, getLoginStatus, logout } from '@/store/loginState';
import { hasAuthorizationToken } from '@/store/session';
import { sendRegistration } from './pendingRegistration';

/**
 * Brings the login of the last run up to date. It also ends a login that the restart interrupted: completes it when the
 * school (for parents: the child) had been chosen, and signs out when not.
 */
export const useReloadAtStartMutation = write({
  path: queryLoginUserByUserIdPath,
  isBackground: true,
  post: reloadLogin,
  then: () => {
    if (getLoginStatus().isLogin) sendRegistration();
    else logout();
  },
});

export function useReloadUserInfo() {
  useEffect(() => {
    if (hasAuthorizationToken()) useReloadAtStartMutation.start();
    endForgetting();
  }, []);
}
