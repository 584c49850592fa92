import { postAPI, shortTimeout } from '@/api/core/client';
import {
  addUserUseOrganPath,
  addUserUseStudentPath,
  checkWsTokenPath,
  queryLoginUserByUserIdPath,
  xqUserHasStudentInCachePath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { LoginUser, StudentRecord } from '@/domain/account/user';
import { isTeacher } from '@/platform/appType';
import { lastChoices } from '@/store/lastChoices';
import { keepOrgan, keepStudent, keepUser, setLoggedIn, storedUserId } from '@/store/loginChanges';
import { hasAuthorizationToken, OutdatedAnswer } from '@/store/session';

/** A post for whoever holds the token, and for nobody without one. */
export async function postInSession<T>(path: string, body: object = {}): Promise<T> {
  if (!hasAuthorizationToken()) throw new OutdatedAnswer();
  return postAPI<T>(path, body, shortTimeout);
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

export const loginOrganOf = (id: string, name: string) => ({ id, organId: id, organDomain: { id, name } });

const readOrgan = recordAt<OrganInUse | null>(checkWsTokenPath, (organ) => {
  const userId = storedUserId();
  const id = organ?.userOrganId;
  if (!userId) return;
  keepOrgan(userId, id ? loginOrganOf(id, organ.useOrganName) : undefined);
  if (id && isTeacher()) setLoggedIn();
});

const readStudentInUse = recordAt<{ student?: StudentRecord } | null>(xqUserHasStudentInCachePath, (reply) => {
  const userId = storedUserId();
  if (!userId) return;
  keepStudent(userId, reply?.student);
  if (reply?.student && !isTeacher()) setLoggedIn();
});

export async function switchOrgan(userOrganId: string) {
  await postInSession(addUserUseOrganPath, { userOrganId });
  lastChoices.keep('organ', userOrganId);
}

export async function switchStudent(studentId: string) {
  await postInSession(addUserUseStudentPath, { studentId });
  lastChoices.keep('student', studentId);
}

/** The school in use follows the child's. */
async function readStudent() {
  const reply = await readStudentInUse();
  const organId = reply?.student?.organDomain?.id;
  if (!organId || !storedUserId()) return;
  await switchOrgan(organId);
  await readOrgan();
}

/** Fails only when both have ended: who mends a failure must not be crossed by the other one. */
async function readOrganAndStudent() {
  const reads = [readOrgan(), isTeacher() ? undefined : readStudent()];
  await Promise.allSettled(reads);
  await Promise.all(reads);
}

/** Reads the user, the school in use and a parent's child in use, and ends when all of them are kept. */
export async function reloadLogin() {
  await readUser();
  await readOrganAndStudent();
}

/** A lookup follows a change, which one that is under way may have missed. */
const lookup = { repeats: true, isBackground: true };

export const useQueryStudentInCacheMutation = write({
  ...lookup,
  path: xqUserHasStudentInCachePath,
  post: readStudent,
});

const useQueryUserLoginOrganMutation = write({ ...lookup, path: checkWsTokenPath, post: readOrganAndStudent });

/** As `reloadLogin`, but done as soon as the user is kept: enough after a change of the user's own fields. */
export const useQueryUserInfoMutation = write({
  ...lookup,
  path: queryLoginUserByUserIdPath,
  post: readUser,
  then: () => useQueryUserLoginOrganMutation.start(),
});
