import { hashKey } from '@tanstack/react-query';
import { postInSession } from '@/api/account/loginRecords';
import { switchChoice } from '@/api/account/switches';
import { loginAPI, postAPI } from '@/api/core/client';
import {
  addUserRegPath,
  addUserUseOrganPath,
  addUserUseStudentPath,
  currentXqUserStudentsPath,
  loginType,
  queryUserOwnOrganPath,
  smsLoginPath,
  upwLoginPath,
} from '@/api/core/paths';
import { write, type WriteRow } from '@/api/core/write';
import { storageQrcodeIdKey } from '@/config/storageKeys';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import type { UserOrgan } from '@/domain/account/user';
import { encodeForm } from '@/domain/text/formCodec';
import { dismissAll } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { storage } from '@/platform/storage/storage';
import { lastChoices } from '@/store/lastChoices';
import { getLoginStatus } from '@/store/loginState';
import { changeChoice, sessionNumber } from '@/store/session';
import { loginWithOnlyStudent, loginWithOrgan, loginWithOwnOrgan, loginWithStudent } from './chain';
import { PasswordCipher } from './passwordCipher';
import { isRegistrationOpen, register } from './pendingRegistration';
import { openRegistration } from './registrationOffer';

const loading = '正在登录';
const success = (isComplete: boolean) => (isComplete ? '登录成功' : undefined);

/** By SMS code; with a school or a pen's address it also registers the number. */
export interface LoginForm {
  mobile: string;
  smsCode?: string;
  name?: string;
  organId?: string;
  inviteCode?: string;
  /** Of the scanned invitation; absent: a code that was scanned before the login. */
  qrcodeId?: string;
  mac?: string;
  teacherRegisterParams?: TeacherRegisterParams;
}

async function sendLoginForm({
  qrcodeId = storage.getString(storageQrcodeIdKey),
  ...form
}: Omit<LoginForm, 'teacherRegisterParams'>) {
  // The choices of a registration follow once the account is signed in; the form has an empty field for them.
  await loginAPI(smsLoginPath, encodeForm({ ...form, qrcodeId, loginType, teacherRegisterParams: '' }));
  storage.delete(storageQrcodeIdKey);
}

/** The form that began a session by its code, which counts only once. */
let accepted: { form: string; session: number } | undefined;

/** Sent again after its login has broken off. With an invitation that was scanned since, it is another form. */
const isAccepted = (form: string) =>
  accepted?.form === form && accepted.session === sessionNumber() && !storage.contains(storageQrcodeIdKey);

export const useLoginMutation = write<LoginForm, boolean>({
  path: smsLoginPath,
  signsIn: true,
  loading,
  success,
  async post(given) {
    const form = hashKey([given]);
    if (!isAccepted(form)) {
      const { teacherRegisterParams, ...fields } = given;
      const send = () => sendLoginForm(fields);
      await (teacherRegisterParams ? register(given.mobile, teacherRegisterParams, send) : send());
      accepted = { form, session: sessionNumber() };
      lastChoices.beginUnder(given.mobile);
    }
    return loginWithOwnOrgan();
  },
});

/** By the token with which the mobile operator vouches for the phone's number. */
export const useOperatorLoginMutation = write<string, boolean>({
  path: smsLoginPath,
  signsIn: true,
  loading,
  success,
  async post(token) {
    await sendLoginForm({ mobile: token });
    lastChoices.beginUnder(undefined);
    return loginWithOwnOrgan();
  },
  refused: { 221066: openRegistration, 221010: openRegistration },
});

export const useUpwLoginMutation = write<{ username: string; password: string }, boolean>({
  path: upwLoginPath,
  signsIn: true,
  loading,
  success,
  async post({ username, password }) {
    await loginAPI(upwLoginPath, encodeForm({ username, password: PasswordCipher.encode(password), loginType }));
    lastChoices.beginUnder(username);
    return loginWithOwnOrgan();
  },
});

// Who chooses another school or child before the answer goes on with the last.
const goOnWithOrgan: WriteRow<{ userOrganId: string }, boolean> = {
  path: addUserUseOrganPath,
  success,
  post: ({ userOrganId }) => changeChoice(() => loginWithOrgan(userOrganId)),
};

/** The user has chosen the school to log in to. */
export const useLoginAddOrganMutation = write({ ...goOnWithOrgan, loading });

/** The parent has chosen the child to log in with. */
export const useLoginAddStudentMutation = write<{ studentId: string }, boolean>({
  path: addUserUseStudentPath,
  loading,
  success,
  post: ({ studentId }) => changeChoice(() => loginWithStudent(studentId)),
});

interface AddedStudent {
  /** Whom the parent's list may not name yet; absent: the server has told no id. */
  studentId?: string;
  /** Only completes a login, never switches a signed-in parent to the child. */
  verifyIsLogin?: boolean;
  /** What follows when there are other children too. */
  createSuccessCallback?: (from: Origin) => void;
}

/** A parent's new child, if it is the only one, is chosen at once. */
export const useCheckAutoLoginStudentMutation = write<AddedStudent, boolean>({
  path: currentXqUserStudentsPath,
  loading: '正在处理',
  success,
  post: async ({ verifyIsLogin, studentId }) =>
    !(verifyIsLogin && getLoginStatus().isLogin) && loginWithOnlyStudent(studentId),
  then: (isChosen, { createSuccessCallback }, from) => {
    if (!isChosen) createSuccessCallback?.(from);
  },
});

/** A signed-in teacher joins a further school. */
export interface Registration {
  name: string;
  mobile: string;
  organId: string;
  inviteCode?: string;
  /** Of the scanned invitation. */
  qrCode?: string;
  needSmsCode: false;
  teacherRegisterParams: TeacherRegisterParams;
}

const useEnterJoinedOrganMutation = write<{ userOrganId: string }, boolean>({
  ...goOnWithOrgan,
  post: ({ userOrganId }) => switchChoice(userOrganId, () => loginWithOrgan(userOrganId)),
});

export const useuserRegisterMutation = write<Registration>({
  path: addUserRegPath,
  loading: '正在注册',
  success: '注册成功',
  async post({ teacherRegisterParams: choices, ...registration }) {
    const { mobile, organId } = registration;
    const send = () => postAPI(addUserRegPath, registration);
    const own = isRegistrationOpen(mobile, choices)
      ? []
      : await postInSession<UserOrgan[] | null>(queryUserOwnOrganPath);
    // The school takes in nobody twice: what a member teaches there stays.
    await (own?.some((organ) => organ.organId === organId) ? send() : register(mobile, choices, send));
  },
  refresh: [queryUserOwnOrganPath],
  then: (_, { organId }) => {
    if (organId) useEnterJoinedOrganMutation.start({ userOrganId: organId });
  },
  moves: dismissAll,
});
