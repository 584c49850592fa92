/*
 * Changes the signed-in account: its profile, teaching choices, email, password and mobile number,
 * and its deletion. Changes to the profile, the choices and the email end with `reloadUser`, which
 * brings the login state in line with the server. A new mobile number and a deletion end the login
 * instead: their request runs inside `endLoginBy`, `then` logs out and leaves the screens, and
 * `reloadUser` runs only if they fail.
 */
import { postAPI } from '@/api/core/client';
import { isRefusal } from '@/api/core/envelope';
import { endLoginBy } from '@/api/core/handlerError';
import {
  getInitEmailCodePath,
  initOwnEmailPath,
  initOwnUserPasswordPath,
  setXqUserMobilePath,
  updateGradeEditionSubjectPathV2,
  updateOwnUserPath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import { storageClosingKey, storageRegisterParamsKey } from '@/config/storageKeys';
import type { LoginUser } from '@/domain/account/user';
import { navigate, popToTop } from '@/nav/navigation';
import { AppType } from '@/platform/appType';
import { storage } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { logout } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { forgetAccount } from './forgetAccount';
import { useQueryUserInfoMutation } from './loginRecords';

/** The clients' servers expect the code that proves a change under names of their own. */
const emailCode = AppType({ xq: 'initXqEmailMsg', xqteacher: 'initOemEmailMsg' });
const passwordCode = AppType({ xq: 'initXqPasswordMsg', xqteacher: 'initOemPasswordMsg' });

/**
 * Reads more than the user: the mutation's own `then` goes on to the school and the child in use.
 */
const reloadUser = () => useQueryUserInfoMutation.start();

export const useUpdateOwnUserMutation = write<Pick<LoginUser, 'id'> & Partial<LoginUser>>({
  path: updateOwnUserPath,
  refresh: [reloadUser],
});

export const useUpdateGradeEditionSubjectMutation = write<{
  gradeIds: string[];
  subjectIds: string[];
  editionIds: string[];
}>({
  path: updateGradeEditionSubjectPathV2,
  loading: '正在处理',
  success: '修改成功',
  refresh: [reloadUser],
  // Choices from a registration that still wait to be sent would undo these.
  then: () => storage.delete(storageRegisterParamsKey + getLoginStatus().user?.mobile),
});

/**
 * First step of binding an email: `useInitOwnOemEmailMutation` sends the same address again, with
 * the code the user received. Nothing of the user has changed yet, so nothing is read again.
 */
export const useGetInitOemEmailCodeMutation = write<{ email: string }>({
  path: getInitEmailCodePath,
  loading: '正在处理',
  success: '发送成功',
});

export const useInitOwnOemEmailMutation = write<{ email: string; code: string }>({
  path: initOwnEmailPath,
  loading: '正在处理',
  success: '绑定成功',
  // The key is computed: the code goes out under the name held in `emailCode`, not as `code`.
  body: ({ email, code }) => ({ email, [emailCode]: code }),
  refresh: [reloadUser],
  moves: () => navigate('ModifyUserInfo'),
});

export const useUpdateOwnXquserPasswordMutation = write<{ password: string; code: string }>({
  path: initOwnUserPasswordPath,
  loading: '正在处理',
  success: '修改成功',
  body: ({ password, code }) => ({ password, [passwordCode]: code }),
  moves: () => navigate('ModifyUserInfo'),
});

/** The old number's login is worth nothing any more: the user signs in with the new one. */
export const useSetXqUserMobileMutation = write<{ mobile: string; smsCode: string }>({
  path: setXqUserMobilePath,
  loading: '正在处理',
  post: (given) => endLoginBy(() => postAPI(setXqUserMobilePath, given)),
  // The dialog is awaited, so the logout waits until the user has answered it. The stack is
  // emptied before the login screen opens, which leaves no screen of the old login between.
  then: async () => {
    await confirm({ title: '手机号修改成功，请使用新手机号重新登录', submitTitle: '重新登录', force: true });
    logout();
    popToTop();
    navigate('Login');
  },
  failed: reloadUser,
});

/** Deletes the signed-in account. */
export const useUserConsumerMutation = write({
  path: updateOwnUserPath,
  loading: '正在处理',
  success: '注销成功',
  // A deletion is an update of the user with status 1, on the path that `useUpdateOwnUserMutation`
  // uses too.
  post: () =>
    endLoginBy(() => postAPI(updateOwnUserPath, { status: 1 })).catch((failure: unknown) => {
      const { user } = getLoginStatus();
      // Only the reply may have been lost: the school's next answer tells.
      if (user && !isRefusal(failure)) storage.set(storageClosingKey, JSON.stringify(user));
      // Thrown on, so that the deletion still counts as failed: `failed` runs, and `then` with its
      // logout does not.
      throw failure;
    }),
  failed: reloadUser,
  // The user is taken before the logout, because `forgetAccount` needs the id and mobile number to
  // find what is stored under them.
  then: () => {
    const { user } = getLoginStatus();
    logout();
    if (user) forgetAccount(user);
    popToTop();
  },
});
