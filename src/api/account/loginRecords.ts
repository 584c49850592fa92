import { choiceHolds, postChoiceAPI } from '@/api/core/client';
import { isRefusal } from '@/api/core/envelope';
import { handlerError } from '@/api/core/handlerError';
import {
  addUserUseOrganPath,
  addUserUseStudentPath,
  checkWsTokenPath,
  queryLoginUserByUserIdPath,
  xqUserHasStudentInCachePath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { LoginUser, StudentRecord } from '@/domain/account/user';
import { delay, pauseAfter } from '@/domain/time/time';
import { tryAgain } from '@/domain/time/tryAgain';
import { isTeacher } from '@/platform/appType';
import { lastChoices } from '@/store/lastChoices';
import { keepOrgan, keepStudent, keepUser, setLoggedIn, storedUserId } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { mostTries } from '@/store/repeats';
import { hasAuthorizationToken, isChoosing, OutdatedAnswer } from '@/store/session';

/** A post for whoever holds the token, and for nobody without one. */
export async function postInSession<T>(path: string, body: object = {}): Promise<T> {
  if (!hasAuthorizationToken()) throw new OutdatedAnswer();
  return postChoiceAPI<T>(path, body);
}

/** Reads one record of the login state. An answer that comes after one asked for later is dropped. */
function recordAt<T>(path: string, keep: (record: T) => void) {
  let asked = 0;
  let kept = 0;
  return async (): Promise<T | undefined> => {
    const turn = ++asked;
    const record = await postInSession<T>(path);
    if (turn < kept) return undefined;
    kept = turn;
    keep(record);
    return record;
  };
}

const readUser = recordAt<LoginUser>(queryLoginUserByUserIdPath, (user) => {
  keepUser(user);
  lastChoices.nameAfter(user);
});

interface OrganInUse {
  userOrganId?: string;
  useOrganName: string;
}

const readOrgan = recordAt<OrganInUse | null>(checkWsTokenPath, (organ) => {
  const userId = storedUserId();
  const id = organ?.userOrganId;
  if (!userId) return;
  keepOrgan(userId, id ? { id, organId: id, organDomain: { id, name: organ.useOrganName } } : undefined);
  if (id && isTeacher()) setLoggedIn();
});

const readStudentInUse = recordAt<{ student?: StudentRecord } | null>(xqUserHasStudentInCachePath, (reply) => {
  const userId = storedUserId();
  if (userId) keepStudent(userId, reply?.student);
});

export async function switchOrgan(userOrganId: string) {
  await postInSession(addUserUseOrganPath, { userOrganId });
  lastChoices.keep('organ', userOrganId);
}

export async function switchStudent(studentId: string) {
  await postInSession(addUserUseStudentPath, { studentId });
  lastChoices.keep('student', studentId);
}

/** The school in use follows the child's. If that refuses, the previous one stays. */
async function followChild() {
  const { isLogin, orgin, student } = getLoginStatus();
  const organId = student?.organDomain?.id;
  if (isTeacher() || !organId || organId === orgin?.id) return;
  try {
    await switchOrgan(organId);
  } catch (failure) {
    if (!isRefusal(failure)) throw failure;
    // Whoever signs in or switches hears of it after the word of success, which would take its place.
    if (!isLogin || isChoosing()) setTimeout(handlerError, 0, failure);
    return;
  }
  await readOrgan();
}

/**
 * Reads the school and child that the server has in use. Fails only when both reads have ended: who mends a failure must
 * not be crossed by the other one.
 */
async function readChoice() {
  const reads = [readOrgan(), isTeacher() ? undefined : readStudentInUse()];
  await Promise.allSettled(reads);
  await Promise.all(reads);
}

async function readOrganAndStudent() {
  await readChoice();
  await followChild();
  // Before, a press after a failure would find a parent signed in amid the screens of the login.
  if (getLoginStatus().student) setLoggedIn();
}

/** Reads the user, the school in use and a parent's child in use, and ends when all of them are kept. */
export async function reloadLogin() {
  await readUser();
  await readOrganAndStudent();
}

/** Like any read after a change: see `repeatsOf`. */
async function readLater(read: () => Promise<unknown>) {
  await delay(pauseAfter(1));
  await tryAgain(read, async (failure, failures) => {
    if (failure instanceof OutdatedAnswer || failures === mostTries) throw failure;
    await delay(pauseAfter(failures + 1));
  });
}

const lookup = (path: string, read: () => Promise<unknown>) => ({
  path,
  isBackground: true,
  post: () => choiceHolds().then(read),
  failed: () => void readLater(() => choiceHolds().then(read)).catch(() => undefined),
});

export const useQueryStudentInCacheMutation = write(
  lookup(xqUserHasStudentInCachePath, () => readStudentInUse().then(followChild)),
);

const useQueryUserLoginOrganMutation = write(lookup(checkWsTokenPath, readOrganAndStudent));

/** As `reloadLogin`, but done as soon as the user is kept: enough after a change of the user's own fields. */
export const useQueryUserInfoMutation = write({
  ...lookup(queryLoginUserByUserIdPath, readUser),
  then: () => useQueryUserLoginOrganMutation.start(),
});

/** Goes on with the school and child that the server has in use; another school of the child's follows by itself. */
export async function takeUpChoice() {
  await readChoice();
  if (!isTeacher()) useQueryStudentInCacheMutation.start();
}
