import { currentXqUserStudentsPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { StudentRecord } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { showStudentList } from './joinClass';

/** Has a parent put one of their children, or a new one, into the class of that id. */
export const useScanDataMutation = write<string, StudentRecord[] | null>({
  path: currentXqUserStudentsPath,
  loading: '正在处理',
  body: () => ({}),
  opens(students, classId) {
    if (students?.length) showStudentList({ students, classId });
    else navigate('AddStudentToClass', { classId });
  },
});
