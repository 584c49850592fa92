import { untilFollowed } from '@/api/core/askAgain';
import { choiceHolds, onLostChoice } from '@/api/core/client';
import { addUserUseOrganPath, addUserUseStudentPath, checkWsTokenPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { storageLostChoiceKey } from '@/config/storageKeys';
import { dismissAll } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { storage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { keepOrgan, keepStudent, keepUser } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { changeChoice, inSession, OutdatedAnswer, sessionNumber } from '@/store/session';
import { postInSession, reloadLogin, switchOrgan, switchStudent, takeUpChoice } from './loginRecords';

type Login = ReturnType<typeof getLoginStatus>;

/** The child with whom a parent goes on, or the school in which a teacher does. */
const inUse = ({ student, orgin }: Login) => student ?? orgin?.organDomain;
const idInUse = (login: Login) => String(inUse(login)?.id);

/** Closes what the user has opened for another child or school than is in use by now, and says so. */
export function leaveFormer(shown: Login) {
  const login = getLoginStatus();
  const now = inUse(login);
  if (!now || String(now.id) === idInUse(shown)) return;
  // A parent whose child was deleted goes on with none.
  if (login.student || !shown.student) Toast.success(`已切换到${now.name}`);
  dismissAll();
}

/** Has the server go back to what the app shows, or else the app go on with what the server has in use. */
async function choose(shown: Login, isLastTry = false): Promise<void> {
  try {
    if (shown.student) await switchStudent(shown.student.id);
    if (shown.orgin) await switchOrgan(shown.orgin.id);
  } catch (failure) {
    if (failure instanceof OutdatedAnswer) throw failure;
    if (!isLastTry) {
      // To go on elsewhere closes what the user has opened, with all that is typed there: once there are answers, try again.
      await postInSession(checkWsTokenPath);
      return choose(shown, true);
    }
    await takeUpChoice();
    // The switch has succeeded after all.
    leaveFormer(shown);
  }
  storage.delete(storageLostChoiceKey);
}

let choosing: Promise<void> | undefined;
onLostChoice(() => (choosing ??= choose(getLoginStatus()).finally(() => (choosing = undefined))));

/** The app goes on as before, whatever of the other school or child it has read by now. */
function keepLogin({ user, orgin, student }: Login) {
  if (!user) return;
  keepUser(user);
  keepOrgan(user.id, orgin);
  keepStudent(user.id, student);
}

async function switchNow<T>(id: string, step: () => Promise<T>): Promise<T> {
  // What an earlier switch has left open would overtake this one.
  await choiceHolds();
  const session = sessionNumber();
  const before = getLoginStatus();
  const isLate = () => String(id) !== idInUse(before) && idInUse(getLoginStatus()) === idInUse(before);
  try {
    const outcome = await step();
    if (isLate()) await untilFollowed(reloadLogin, () => !isLate());
    if (isLate()) throw new Error('The school goes on with the former one');
    return outcome;
  } catch (failure) {
    if (session !== sessionNumber()) throw failure;
    keepLogin(before);
    // Also after a failed first step: it may be only its reply that was lost.
    storage.set(storageLostChoiceKey, true);
    // The user is told meanwhile. If this fails, too, the next request tries it again.
    void choiceHolds().catch(() => undefined);
    throw failure;
  }
}

/**
 * Goes on with the school or child of this id by `step`, which ends when the app has all that it shows of them. One after
 * the other, and the last choice stays: a switch that fails would otherwise take back the next one.
 */
export const switchChoice = <T>(id: string, step: () => Promise<T>) =>
  changeChoice(() => inSession(() => switchNow(id, step)));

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
  post: ({ userOrganId }) => switchChoice(userOrganId, () => switchOrgan(userOrganId).then(reloadLogin)),
});

let nextStudentId: string | undefined;

/** A switch to another child is under way: the server may be there already, and must not be called back to this one. */
export const isLeavingStudent = (studentId: string) => !!nextStudentId && nextStudentId !== studentId;

/** Goes on with another of the parent's children. */
export const useSwitchAddStudentMutation = write<{ studentId: string }>({
  ...switching,
  path: addUserUseStudentPath,
  post: ({ studentId }) =>
    switchChoice(studentId, () => {
      nextStudentId = studentId;
      return switchStudent(studentId).then(reloadLogin);
    }).finally(() => (nextStudentId = undefined)),
});
