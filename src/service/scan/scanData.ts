import { currentXqUserStudentsPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { StudentRecord } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { openAlert } from '@/popup/open';
import { studentListAlertComponentName } from './joinClass';
import { StudentListAlert } from './StudentListAlert';

/** Has a parent put one of their children, or a new one, into the class of that id. */
export const useScanDataMutation = write<string, StudentRecord[] | null>({
  path: currentXqUserStudentsPath,
  loading: '正在处理',
  body: () => ({}),
  then(students, classId) {
    if (students?.length)
      openAlert(studentListAlertComponentName, StudentListAlert, { students, classId }, { closable: true });
    else navigate('AddStudentToClass', { classId });
  },
});
