import { postInSession, reloadLogin, switchOrgan, switchStudent } from '@/api/account/loginRecords';
import { untilFollowed } from '@/api/core/askAgain';
import { currentXqUserStudentsPath, queryUserOwnOrganPath } from '@/api/core/paths';
import { settings } from '@/config/build';
import { chooseOrganId, chooseStudentId } from '@/domain/account/loginChoice';
import { idsOf, type StudentRecord, type UserOrgan } from '@/domain/account/user';
import { dismissAll, navigate } from '@/nav/navigation';
import { isTeacher } from '@/platform/appType';
import { lastChoices } from '@/store/lastChoices';
import { sendRegistration } from './pendingRegistration';

/*
 * What follows a login that the server accepted: the school, for parents the child, and the user's records. A step that
 * can't choose by itself opens the screen that asks, and that screen goes on with the next step. Each step runs to the
 * end of the login or up to such a screen, and answers whether the login is complete. It stops when the session changes.
 */

export async function loginWithOwnOrgan(): Promise<boolean> {
  const organs = await postInSession<UserOrgan[] | null>(queryUserOwnOrganPath);
  if (!organs?.length) throw { errMsg: '学校信息错误,请联系管理员' };
  const { defaultOrganId, defaultOrganId2 } = settings;
  const organId = chooseOrganId(organs, [defaultOrganId, defaultOrganId2], lastChoices.get('organ'));
  if (organId) return loginWithOrgan(organId);
  navigate('ChooseOrganFirst');
  return false;
}

export async function loginWithOrgan(organId: string): Promise<boolean> {
  await switchOrgan(organId);
  return isTeacher() ? completeLogin() : loginWithOwnStudent();
}

async function loginWithOwnStudent(): Promise<boolean> {
  const students = await postInSession<StudentRecord[] | null>(currentXqUserStudentsPath);
  const studentId = chooseStudentId(students ?? [], lastChoices.get('student'));
  if (studentId) return loginWithStudent(studentId);
  navigate('ChooseStudentFirst');
  return false;
}

export async function loginWithStudent(studentId: string): Promise<boolean> {
  await switchStudent(studentId);
  return completeLogin();
}

async function completeLogin(): Promise<boolean> {
  await reloadLogin();
  dismissAll();
  sendRegistration();
  return true;
}

/**
 * After one was added, logs in with a parent's only child, where there is just one. The list may not name the `added` yet,
 * whose id isn't always known.
 */
export async function loginWithOnlyStudent(added?: string): Promise<boolean> {
  const students = await untilFollowed(
    () => postInSession<StudentRecord[] | null>(currentXqUserStudentsPath),
    (list) => !!added || !!list?.length,
  );
  const [id, another] = new Set([...(added ? [added] : []), ...idsOf(students ?? [])].map(String));
  return !!id && !another && loginWithStudent(id);
}
