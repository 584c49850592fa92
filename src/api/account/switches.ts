import { addUserUseOrganPath, addUserUseStudentPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { goBack } from '@/nav/navigation';
import { reloadLogin, switchOrgan, switchStudent } from './loginRecords';

// Told of as done only once the app has the new school and child: every later read goes by them.
const switching = { loading: '正在切换', success: '切换成功', then: goBack };

/** Goes on in another of the user's schools. */
export const useSwitchAddOrganMutation = write<{ userOrganId: string }>({
  ...switching,
  path: addUserUseOrganPath,
  async post({ userOrganId }) {
    await switchOrgan(userOrganId);
    await reloadLogin();
  },
});

/** Goes on with another of the parent's children. */
export const useSwitchAddStudentMutation = write<{ studentId: string }>({
  ...switching,
  path: addUserUseStudentPath,
  async post({ studentId }) {
    await switchStudent(studentId);
    await reloadLogin();
  },
});
