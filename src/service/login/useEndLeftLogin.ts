import { useEffect } from 'react';
import { isFlowOpen, navigationRef } from '@/nav/navigation';
import { logout } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { hasAuthorizationToken, raiseSession } from '@/store/session';

/**
 * Whoever closes a login before its end is signed out: on a shared tablet the next start would sign that user in, whoever
 * holds it by then.
 */
export function useEndLeftLogin() {
  useEffect(() => {
    let wasOpen = false;
    return navigationRef.addListener('state', () => {
      const isLeft = wasOpen && !isFlowOpen();
      wasOpen = isFlowOpen();
      if (!isLeft || getLoginStatus().isLogin) return;
      if (hasAuthorizationToken()) logout();
      // The server may be about to accept it.
      else raiseSession();
    });
  }, []);
}
