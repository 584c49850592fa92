import { skipToken, useQuery, type QueryKey } from '@tanstack/react-query';
import {
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
  storageForgettingKey,
} from '@/config/storageKeys';
import type { LoginOrgan, LoginUser, StudentRecord } from '@/domain/account/user';
import { restartApp } from '@/platform/device/appControl';
import { fact, useFact } from '@/platform/fact';
import { forgetFiles } from '@/platform/files/forgetFiles';
import { forgetLogs } from '@/platform/logs/logs';
import { requestLog } from '@/platform/net/requestLog';
import { readRecord, storage } from '@/platform/storage/storage';
import { ownListKeys } from './ownLists';
import { queryClient, savedReplies } from './queryClient';
import { childChanged, userChanged } from './resets';
import { keepToken, raiseSession, setAuthorization, tellLogout } from './session';
import { dispatch } from './store';

const flagKey = [QUERY_CLIENT_USER_IS_LOGIN_KEY];
const userKey = [QUERY_CLIENT_USER_LOGIN_INFO_KEY];
const organKey = (userId?: string) => [QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY, userId];
const studentKey = (userId?: string) => [QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY, userId];

const read = <T>(key: QueryKey) => queryClient.getQueryData<T | null>(key) ?? undefined;

const owner = fact('');
/** Draws the calling component again when another user, school or child is in use: replies are kept by their ids. */
export const useOwner = () => useFact(owner);

function write(key: QueryKey, value: unknown) {
  // The cache takes undefined for "no change", so an emptied entry holds null.
  queryClient.setQueryData(key, value ?? null);
  const { user, orgin, student } = getLoginStatus();
  owner.set([user?.id, orgin?.id, student?.id].join(' '));
}

/** The login state at this moment, for code that runs outside a screen. */
export function getLoginStatus() {
  const user = read<LoginUser>(userKey);
  return {
    isLogin: read<boolean>(flagKey),
    user,
    orgin: read<LoginOrgan>(organKey(user?.id)),
    student: read<StudentRecord>(studentKey(user?.id)),
  };
}

function useEntry<T>(key: QueryKey): T | undefined {
  const { data } = useQuery<T | null>({ queryKey: key, queryFn: skipToken, staleTime: Infinity });
  return data ?? undefined;
}

export const useIsLogin = () => useEntry<boolean>(flagKey) === true;
export const useLoginUserInfo = () => useEntry<LoginUser>(userKey);
export const useLoginUserOrgan = () => useEntry<LoginOrgan>(organKey(useLoginUserInfo()?.id));
export const useLoginUserStudent = () => useEntry<StudentRecord>(studentKey(useLoginUserInfo()?.id));

export function useLogin() {
  return {
    isLogin: useIsLogin(),
    user: useLoginUserInfo(),
    organ: useLoginUserOrgan(),
    student: useLoginUserStudent(),
  };
}

export function useLoginUserGradeEditionSubject() {
  const user = useLoginUserInfo();
  const grades = user?.gradeDomains ?? [];
  const subjects = user?.subjectDomains ?? [];
  const editions = user?.editionDomains ?? [];
  return {
    grades,
    subjects,
    editions,
    firstGrade: grades.at(-1),
    firstSubject: subjects.at(-1),
    firstEdition: editions.at(-1),
  };
}

export const setLoggedIn = () => write(flagKey, true);

function forgetFormerUser() {
  savedReplies.forgetOthers();
  dispatch(userChanged());
}

export function keepUser(user: LoginUser) {
  const former = getLoginStatus().user;
  storage.set(STORAGE_USER_LOGIN_INFO_KEY, JSON.stringify(user));
  write(userKey, user);
  if (former && former.id !== user.id) forgetFormerUser();
}

/** The id under which the school and the student are kept: that of the stored user, who may be newer than the cache's. */
export const storedUserId = () => readRecord<LoginUser>(STORAGE_USER_LOGIN_INFO_KEY)?.id;

function keepRecord(key: string, record: object | undefined) {
  if (record) storage.set(key, JSON.stringify(record));
  else storage.delete(key);
}

export function keepOrgan(userId: string, organ: LoginOrgan | undefined) {
  keepRecord(STORAGE_USER_LOGIN_ORGAN_INFO_KEY + userId, organ);
  write(organKey(userId), organ);
}

export function keepStudent(userId: string, student: StudentRecord | undefined) {
  const former = getLoginStatus().student;
  keepRecord(STORAGE_USER_LOGIN_STUDENT_INFO_KEY + userId, student);
  write(studentKey(userId), student);
  if (former?.id !== student?.id) dispatch(childChanged());
}

/** What the device keeps of who is signed in. */
function storedLogin() {
  const user = readRecord<LoginUser>(STORAGE_USER_LOGIN_INFO_KEY);
  if (!user?.id) return {};
  const organ = readRecord<LoginOrgan>(STORAGE_USER_LOGIN_ORGAN_INFO_KEY + user.id);
  const student = readRecord<StudentRecord>(STORAGE_USER_LOGIN_STUDENT_INFO_KEY + user.id);
  return { user, organ, student };
}

/** Brings the state of the last run back without a request; safe to repeat. */
export function restoreLogin() {
  const token = storage.getString(STORAGE_USER_LOGIN_TOKEN_KEY);
  if (!token) return;
  setAuthorization(token);
  const { user, organ, student } = storedLogin();
  if (!user || getLoginStatus().user) return;
  write(userKey, user);
  if (organ) write(organKey(user.id), organ);
  if (student) write(studentKey(user.id), student);
  setLoggedIn();
}

/** The lists of own schools and students belong to whoever was signed in: empty them as if never read. */
function forgetOwnLists() {
  for (const key of ownListKeys) {
    for (const query of queryClient.getQueryCache().findAll({ queryKey: [key] })) query.reset();
  }
}

/** A login that the server accepted: a new session begins under its token. */
export function beginSession(token: string) {
  raiseSession();
  forgetOwnLists();
  // A download or a picture of the former user may have been finished only after the logout.
  if (!getLoginStatus().isLogin) void forgetFiles();
  if (token) keepToken(token);
}

async function forgetTraces() {
  storage.set(storageForgettingKey, true);
  await Promise.allSettled([forgetLogs(), forgetFiles()]);
  storage.delete(storageForgettingKey);
}

/** The app may have been closed before the last logout had deleted everything. */
export const endForgetting = () => {
  if (storage.contains(storageForgettingKey)) forgetTraces();
};

export function logout() {
  raiseSession();
  storage.delete(STORAGE_USER_LOGIN_INFO_KEY);
  storage.delete(STORAGE_USER_LOGIN_TOKEN_KEY);
  const userId = getLoginStatus().user?.id;
  for (const key of [flagKey, userKey, organKey(userId), studentKey(userId)]) write(key, null);
  setAuthorization('');
  forgetOwnLists();
  forgetFormerUser();
  requestLog.clear();
  void forgetTraces();
  tellLogout();
}

const loginKeys = [
  STORAGE_USER_LOGIN_TOKEN_KEY,
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
];

/** A logout removes several keys, and each would begin the restart anew. */
let isRestarting = false;

// Another window of the app shares the login: after a logout, or a switch of the child, this one starts anew with it.
storage.follow(loginKeys, () => {
  const { user, orgin, student } = getLoginStatus();
  const stored = storedLogin();
  const isSame = stored.user?.id === user?.id && stored.organ?.id === orgin?.id && stored.student?.id === student?.id;
  if (isSame) return setAuthorization(storage.getString(STORAGE_USER_LOGIN_TOKEN_KEY) ?? '');
  // A reply that still arrives must not bring the old token back.
  raiseSession();
  if (!isRestarting) restartApp();
  isRestarting = true;
});
