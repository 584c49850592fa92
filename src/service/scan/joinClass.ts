import { useQueryStudentInCacheMutation } from '@/api/account/loginRecords';
import { networkText } from '@/api/core/handlerError';
import { studentNumExistsInClassPath, xqUserAddStudentToClassPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { navigate } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { confirm } from '@/popup/confirm';
import { defineAlert } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { Toast } from '@/popup/Toast';
import { useCheckAutoLoginStudentMutation } from '@/service/login/login';
import { leaveAddStudent } from '@/service/people/leaveAddStudent';
import { user_student_list_key } from '@/store/ownLists';

interface JoinRequest {
  studentName: string;
  /** Two digits. */
  studentNum: string;
  classId: string;
  /** A child whom the parent has already; none: the server adds one. */
  studentId?: string;
}

interface Joining extends JoinRequest {
  /** Asked from the dialog, where a signed-in parent's only child isn't logged in with anew. */
  verifyIsLogin?: boolean;
  /** Of that dialog: who closes it while the number is checked has thought better of it. */
  isOpen?: Readonly<{ current: boolean }>;
}

const requestOf = ({ verifyIsLogin: _login, isOpen: _dialog, ...request }: Joining) => request;
const isGivenUp = ({ isOpen }: Joining) => isOpen?.current === false;

export const studentListAlertComponentName = 'StudentListAlert';
export const showStudentList = defineAlert(
  studentListAlertComponentName,
  lazyPopup(() => import('./StudentListAlert')),
  { closable: true },
);

/** Goes on once the dialog has gone, or at once without one. */
const closeDialog = () => new Promise<void>(showStudentList.hideThen);

function welcome({ studentNum, studentName }: JoinRequest, from: Origin) {
  Toast.success(`${studentNum}号${studentName}已成功进入班级`);
  leaveAddStudent(from);
  useQueryStudentInCacheMutation.start();
}

export const useXqUserAddStudentToClassMutation = write<Joining>({
  path: xqUserAddStudentToClassPath,
  loading: '正在处理',
  body: requestOf,
  refresh: [user_student_list_key],
  then: (_, joining, from) =>
    useCheckAutoLoginStudentMutation.send(
      {
        verifyIsLogin: joining.verifyIsLogin,
        createSuccessCallback: () => welcome(joining, from),
      },
      { from },
    ),
  refused: {
    /** The class has a student of that name: most likely the other parent's entry of the same child. */
    async 230003({ errMsg }, _, from) {
      if (!from.isOnTop()) return Toast.error(errMsg || networkText);
      if (!(await confirm({ title: errMsg, submitTitle: '去关联' }))) return;
      await closeDialog();
      navigate('AssociatedStudent');
    },
  },
  failed: () => useQueryStudentInCacheMutation.start(),
});

async function join(joining: Joining, from: Origin) {
  if (isGivenUp(joining)) return;
  await closeDialog();
  await useXqUserAddStudentToClassMutation.send(joining, { from });
}

/** Joins the class, after a question when somebody there has the number. */
export const useStudentNumExistsInClassMutation = write<Joining>({
  path: studentNumExistsInClassPath,
  loading: '正在处理',
  body: requestOf,
  then: (_, joining, from) => join(joining, from),
  refused: {
    async 230001({ errMsg }, joining, from) {
      if (isGivenUp(joining) || !(await confirm({ title: errMsg }))) return;
      const joined = join(joining, from);
      from.holdDuring(joined);
      await joined.catch(() => undefined);
    },
  },
});
