import { queryManagedClassesPath, setSubjectGradeClassPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { popToTop } from '@/nav/navigation';
import { useQueryUserInfoMutation } from './loginRecords';

const row = {
  path: setSubjectGradeClassPath,
  refresh: [queryManagedClassesPath, () => useQueryUserInfoMutation.start()],
};

/** For the login, which sends what was chosen while registering. */
export const quietChoices = write<TeacherRegisterParams>({ ...row, isBackground: true });
const toldChoices = write<TeacherRegisterParams>({ ...row, loading: '正在处理', success: '添加成功', moves: popToTop });

/** Stores the subjects, grades and classes that a teacher has chosen. */
export const useSetSubjectGradeClassMutation = (showToasts: boolean) => (showToasts ? toldChoices : quietChoices)();
