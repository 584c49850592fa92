/*
 * Reads and changes a parent's children. Adding and deleting refresh the list under
 * `user_student_list_key`, while changes to the child in use go through `reloadStudent`, which
 * updates the login state. Adding runs through `once`, which is told how to recognise a child that
 * an earlier attempt has already made.
 */
import { postAPI } from '@/api/core/client';
import { once } from '@/api/core/once';
import {
  changeStudentEmailPath,
  currentStudentClassesPath,
  currentXqUserStudentsPath,
  updateStudentPath,
  xqUserAddStudentPath,
  xqUserDeleteStudentPath,
} from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { Named, StudentRecord } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import { isTeacher } from '@/platform/appType';
import { getLoginStatus } from '@/store/loginState';
import { user_student_list_key } from '@/store/ownLists';
import { hasAuthorizationToken } from '@/store/session';
import { useQueryStudentInCacheMutation } from './loginRecords';

/** A parent's children, also in the middle of a login. */
export const useUserStudents = read<StudentRecord[], [enabled: boolean]>((enabled) => ({
  path: currentXqUserStudentsPath,
  isList: true,
  params: {},
  key: [user_student_list_key],
  isBackground: true,
  verifyLogin: false,
  staleTime: 0,
  enabled: enabled && hasAuthorizationToken(),
}));

/**
 * Held back for teachers even when an id is given, and for parents until there is one.
 */
export const useStudentGrades = readRows<Named, [id?: string, organId?: string]>((id, organId) => ({
  path: 'xqdb/student/queryStudentGrades',
  params: { id, organId },
  enabled: !!id && !isTeacher(),
}));

/**
 * The school in use may change along with this, since the mutation lets it follow the child's
 * school.
 */
const reloadStudent = () => useQueryStudentInCacheMutation.start();

interface NewStudent {
  name: string;
  sex: number;
  /** The server spells it so; "yyyy-MM-dd". */
  brith: string;
}

export const useCreateStudentMutation = write<NewStudent, { id: string }>({
  path: xqUserAddStudentPath,
  loading: '正在处理',
  // An attempt is noted with the screen's origin key and the data sent. `newest` fetches the
  // children as they are now, `isIt` looks among them for the one tried before, and `make` is the
  // request that adds one.
  post: (student) =>
    once({
      asked: [{ of: currentOrigin().key, sent: student }],
      newest: () => postAPI(currentXqUserStudentsPath, {}),
      isIt: (child: StudentRecord, tried) => child.name === tried.name,
      make: () => postAPI<{ id: string }>(xqUserAddStudentPath, student),
      async takeUp([child], isChanged) {
        const { id } = child!;
        // The match goes by name alone, so the child found may still have another sex, for example
        // 1 where the form now says 2. If something was changed, name and sex are sent again under
        // its id.
        if (isChanged) await postAPI(updateStudentPath, { id, name: student.name, sex: student.sex });
        // The same shape as the answer of `make`, so callers get an id whichever way the child
        // came about.
        return { id };
      },
    }),
  refresh: [user_student_list_key],
});

export const useUserDeleteStudentMutation = write<{ studentId: string }>({
  path: xqUserDeleteStudentPath,
  loading: '正在处理',
  success: '删除成功',
  // The child in use is read again only if it is the one deleted. Both ids are compared as
  // strings, so 12 and "12" count as the same child.
  refresh: ({ studentId }) => [
    user_student_list_key,
    ...(String(studentId) === String(getLoginStatus().student?.id) ? [reloadStudent] : []),
  ],
});

export const useUpdateStudentMutation = write<Pick<StudentRecord, 'id'> & Partial<StudentRecord>>({
  path: updateStudentPath,
  refresh: [reloadStudent],
});

/** The classes of the child in use. */
export const useCurrentStudentClassesMutation = write<void, (Named & { type?: number })[] | null>({
  path: currentStudentClassesPath,
  loading: '正在处理',
});

/** For the child in use. */
export const useChangeStudentEmailMutation = write<{ email: string; code: string }>({
  path: changeStudentEmailPath,
  loading: '正在处理',
  success: '修改成功',
  // The child's id is taken from the login state at the moment of sending, so the form supplies
  // only email and code.
  body: (given) => ({ id: getLoginStatus().student?.id ?? '', ...given }),
  refresh: [reloadStudent],
  moves: () => navigate('ModifyStudentInfo'),
});
