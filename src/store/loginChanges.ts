import {
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
  storageClosingKey,
  storageForgettingKey,
  storageLostChoiceKey,
} from '@/config/storageKeys';
import type { LoginOrgan, LoginUser, StudentRecord } from '@/domain/account/user';
import { restartApp } from '@/platform/device/appControl';
import { forgetFiles } from '@/platform/files/forgetFiles';
import { forgetLogs } from '@/platform/logs/logs';
import { logsModule } from '@/platform/logs/logsModule';
import { requestLog } from '@/platform/net/requestLog';
import { readRecord, storage } from '@/platform/storage/storage';
import { flagKey, getLoginStatus, organKey, setEntry, studentKey, userKey } from './loginState';
import { ownListKeys } from './ownLists';
import { queryClient, savedReplies } from './queryClient';
import { childChanged, schoolChanged, userChanged } from './resets';
import { keepToken, raiseSession, setAuthorization, tellLogout } from './session';
import { dispatch } from './store';

export const setLoggedIn = () => setEntry(flagKey, true);

function forgetFormerUser() {
  savedReplies.forgetOthers();
  dispatch(userChanged());
}

export function keepUser(user: LoginUser) {
  const former = getLoginStatus().user;
  storage.set(STORAGE_USER_LOGIN_INFO_KEY, JSON.stringify(user));
  setEntry(userKey, user);
  if (former && former.id !== user.id) forgetFormerUser();
}

/** The id under which the school and the student are kept: that of the stored user, who may be newer than the cache's. */
export const storedUserId = () => readRecord<LoginUser>(STORAGE_USER_LOGIN_INFO_KEY)?.id;

function keepRecord(key: string, record: object | undefined) {
  if (record) storage.set(key, JSON.stringify(record));
  else storage.delete(key);
}

export function keepOrgan(userId: string, organ: LoginOrgan | undefined) {
  const former = getLoginStatus().orgin;
  keepRecord(STORAGE_USER_LOGIN_ORGAN_INFO_KEY + userId, organ);
  setEntry(organKey(userId), organ);
  if (former?.id !== organ?.id) dispatch(schoolChanged());
}

export function keepStudent(userId: string, student: StudentRecord | undefined) {
  const former = getLoginStatus().student;
  keepRecord(STORAGE_USER_LOGIN_STUDENT_INFO_KEY + userId, student);
  setEntry(studentKey(userId), student);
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
  setEntry(userKey, user);
  if (organ) setEntry(organKey(user.id), organ);
  if (student) setEntry(studentKey(user.id), student);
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
  storage.delete(storageLostChoiceKey);
  forgetOwnLists();
  // A download or a picture of the former user may have been finished only after the logout.
  if (!getLoginStatus().isLogin) void forgetFiles();
  if (token) keepToken(token);
}

async function forgetTraces() {
  storage.set(storageForgettingKey, true);
  logsModule.clearLogs();
  await Promise.allSettled([forgetLogs(), forgetFiles()]);
  // On a full phone the files have made the room for all that couldn't be deleted before.
  savedReplies.forgetOthers();
  storage.delete(storageForgettingKey);
}

/** The app may have been closed before the last logout had deleted everything. */
export const endForgetting = () => {
  if (storage.contains(storageForgettingKey)) forgetTraces();
};

const ofLogin = [STORAGE_USER_LOGIN_INFO_KEY, STORAGE_USER_LOGIN_TOKEN_KEY, storageLostChoiceKey, storageClosingKey];

export function logout() {
  raiseSession();
  for (const key of ofLogin) storage.delete(key);
  const userId = getLoginStatus().user?.id;
  for (const key of [flagKey, userKey, organKey(userId), studentKey(userId)]) setEntry(key, null);
  setAuthorization('');
  forgetOwnLists();
  forgetFormerUser();
  requestLog.clear();
  tellLogout(forgetTraces());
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
