import { useEffect } from 'react';
import { reloadLogin } from '@/api/account/loginRecords';
import { leaveFormer } from '@/api/account/switches';
import { choiceHolds } from '@/api/core/client';
import { queryLoginUserByUserIdPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { onAppActive } from '@/platform/device/appState';
import { endForgetting, logout } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { ownListKeys } from '@/store/ownLists';
import { invalidate } from '@/store/queryClient';
import { hasAuthorizationToken, inOneChoice } from '@/store/session';
import { sendRegistration } from './pendingRegistration';

/**
 * Brings the login of the last run up to date. It also ends a login that the restart interrupted: completes it when the
 * school (for parents: the child) had been chosen, and signs out when not.
 */
export const useReloadAtStartMutation = write({
  path: queryLoginUserByUserIdPath,
  isBackground: true,
  post: () => choiceHolds().then(reloadLogin),
  then: () => {
    if (getLoginStatus().isLogin) sendRegistration();
    else logout();
  },
});

/** Meanwhile the school may have let a teacher go, or the other parent have changed the child, or gone on with another. */
async function reload() {
  await choiceHolds();
  const before = getLoginStatus();
  await inOneChoice(reloadLogin);
  leaveFormer(before);
  invalidate(...ownListKeys);
}

function reloadOnReturn() {
  // A login under way reads all of it by itself. Unlike a write this tells of no failure: a phone that wakes up is often
  // without a network yet.
  if (getLoginStatus().isLogin) void reload().catch(() => undefined);
}

export function useReloadUserInfo() {
  useEffect(() => {
    if (hasAuthorizationToken()) useReloadAtStartMutation.start();
    endForgetting();
    return onAppActive(reloadOnReturn);
  }, []);
}
