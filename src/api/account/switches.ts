import { addUserUseOrganPath, addUserUseStudentPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { StudentRecord, UserOrgan } from '@/domain/account/user';
import { dismissAll } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { lastChoices } from '@/store/lastChoices';
import { keepOrgan, keepStudent, keepUser } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { ownOrganKeys, user_student_list_key } from '@/store/ownLists';
import { queryClient } from '@/store/queryClient';
import { changeChoice, sessionNumber } from '@/store/session';
import { loginOrganOf, reloadLogin, switchOrgan, switchStudent } from './loginRecords';

type Login = ReturnType<typeof getLoginStatus>;

/** The list that the user has just chosen from. */
const listed = <Row>(...keys: string[]) =>
  keys
    .flatMap((key) => queryClient.getQueriesData<Row[] | null>({ queryKey: [key] }))
    .flatMap(([, rows]) => rows ?? []);

async function switchBack({ orgin, student }: Login) {
  if (student) await switchStudent(student.id);
  if (orgin) await switchOrgan(orgin.id);
}

/** Goes on with the school and the child that the server accepted last, from what the device knows of them. */
function followServer({ user, orgin, student }: Login) {
  if (!user) return;
  const organId = lastChoices.get('organ');
  const studentId = lastChoices.get('student');
  const otherOrgan = listed<UserOrgan>(...ownOrganKeys).find((own) => own.organId === organId && organId !== orgin?.id);
  const otherStudent = listed<StudentRecord>(user_student_list_key).find(
    ({ id }) => id === studentId && id !== student?.id,
  );
  // The user's rights are those in one school.
  if (!otherOrgan) keepUser(user);
  keepOrgan(user.id, otherOrgan ? loginOrganOf(otherOrgan.organId, otherOrgan.organDomain?.name ?? '') : orgin);
  if (student) keepStudent(user.id, otherStudent ?? student);
}

/** Done only once the app has the new school and child; after a failure app and server still agree on them. */
async function switchNow(step: () => Promise<void>) {
  const session = sessionNumber();
  const before = getLoginStatus();
  if (before.orgin) lastChoices.keep('organ', before.orgin.id);
  if (before.student) lastChoices.keep('student', before.student.id);
  try {
    await step();
    await reloadLogin();
  } catch (failure) {
    if (session !== sessionNumber()) throw failure;
    // Also after a failed first step: it may be only its reply that was lost.
    await switchBack(before).catch((next: unknown) => {
      if (session !== sessionNumber()) throw next;
    });
    followServer(before);
    throw failure;
  }
}

/** One after the other, and the last choice stays: a switch that fails would otherwise take back the next one. */
const switchBy = (step: () => Promise<void>) => changeChoice(() => switchNow(step));

const switching = {
  loading: '正在切换',
  success: '切换成功',
  closes: true,
  // Whoever went on meanwhile opened screens of the former school or child.
  then: (_: unknown, __: unknown, from: Origin) => void (from.isOnTop() || dismissAll()),
};

/** Goes on in another of the user's schools. */
export const useSwitchAddOrganMutation = write<{ userOrganId: string }>({
  ...switching,
  path: addUserUseOrganPath,
  post: ({ userOrganId }) => switchBy(() => switchOrgan(userOrganId)),
});

let nextStudentId: string | undefined;

/** A switch to another child is under way: the server may be there already, and must not be called back to this one. */
export const isLeavingStudent = (studentId: string) => !!nextStudentId && nextStudentId !== studentId;

/** Goes on with another of the parent's children. */
export const useSwitchAddStudentMutation = write<{ studentId: string }>({
  ...switching,
  path: addUserUseStudentPath,
  post: ({ studentId }) =>
    switchBy(() => {
      nextStudentId = studentId;
      return switchStudent(studentId);
    }).finally(() => (nextStudentId = undefined)),
});
