import {
  addStudent2ClassPath,
  bindSmartPenToClassPath,
  listStudentsSmartPenByClassIdPath,
  queryOneManagerClassStudentsPath,
  queryOneManagerClassStudentV2sPath,
  queryOwnOneHwcClassBbbStudentsPath,
  queryScreenClassStudents,
  queryStudentWeeksReport,
  removeStudentFromClassPath,
  updateStudentPath,
} from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read } from '@/api/core/read';
import type { PostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import { workStateKeys } from '@/api/works/workKeys';
import type { ClassStudent } from '@/domain/classes/classStudent';
import { penGroupOf } from '@/domain/pens/pen';
import { push } from '@/nav/navigation';
import { queryClient } from '@/store/queryClient';
import { managedClassesKey } from './classes';

interface ClassStudents {
  /** The server spells it so. */
  dateList?: ClassStudent[];
  course?: { id?: string; subjectName?: string };
}

const studentsKey = (classId?: string) => `class_student_list_${classId}`;

const useStudents = read<ClassStudents, [path: string, isBackground: boolean, classId?: string]>(
  (path, isBackground, classId) => ({
    path,
    params: { classId },
    key: [studentsKey(classId)],
    isBackground,
    enabled: !!classId,
  }),
);

const none: ClassStudent[] = [];
const noCourse: NonNullable<ClassStudents['course']> = {};

const listed = (query: PostQuery<ClassStudents>) => ({
  students: query.data?.dateList ?? none,
  course: query.data?.course ?? noCourse,
  query,
});

/** The reply about a class's students as it came, read silently. */
export const useClassStudents = (classId?: string) =>
  useStudents(queryOneManagerClassStudentsPath, true, classId).data ?? undefined;

/** The students of a class, read behind a loading toast. */
export const useClassStudentsV2 = (classId?: string) =>
  listed(useStudents(queryOneManagerClassStudentV2sPath, false, classId));

/** First key item of the lists that class management shows. */
const managedStudentsKey = 'queryOneManagerClassStudentV2s';

/** All that tells who is in a class and has which pen. */
export const classPenKeys = [managedStudentsKey, listStudentsSmartPenByClassIdPath];

const useManagedStudents = read<ClassStudents, [classId?: string]>((classId) => {
  const query = {
    path: queryOneManagerClassStudentV2sPath,
    params: { classId, isAddSfsWeek: 1, queryAppends: ['withXqUser'] },
  };
  // Only whoever sees nothing yet is told that a list is on its way.
  const isBackground = !!queryClient.getQueryData(getQueryKeys(query));
  return { ...query, isBackground, enabled: !!classId };
});

/** The same with what class management shows: their accounts, and what they got wrong last week. */
export const useOneManagerClassStudents = (classId?: string) => listed(useManagedStudents(classId));

/** What a student got wrong in the last weeks. */
export const useQueryStudentWeeksReport = read<
  { series: number[]; categories: string[] },
  [classId?: string, userOrStudentId?: string]
>((classId, userOrStudentId) => ({
  path: queryStudentWeeksReport,
  params: { userOrStudentId, classId },
  isBackground: true,
}));

interface Removal {
  classId: string;
  studentIds: string[];
}
interface Correction {
  classId: string;
  id: string;
  name: string;
  studentNum: string;
}

/** The same two writes for two kinds of screens, each of which has the lists read again that it shows. */
const changesOf = (refresh: (change: { classId: string }) => string[]) => ({
  useRemoveStudentFromClassMutation: write<Removal>({
    path: removeStudentFromClassPath,
    loading: '正在处理',
    success: '删除成功',
    refresh,
  }),
  useUpdateStudentMutation: write<Correction>({
    path: updateStudentPath,
    loading: '正在处理',
    success: '修改成功',
    refresh,
  }),
});

export const ClassHooks = changesOf(({ classId }) => [studentsKey(classId)]);
/** Who is in a class, and under which name, also stands on its shared screens and in its works and their reports. */
const memberKeys = [
  ...classPenKeys,
  ...workStateKeys,
  managedClassesKey,
  queryScreenClassStudents,
  queryOwnOneHwcClassBbbStudentsPath,
];

export const ManagedClassHooks = changesOf(() => memberKeys);

interface NewClassStudent {
  classId: string;
  name: string;
  studentNum: string;
  mobile: string;
}

/** The first password goes to the screen that hands it over and is kept nowhere. */
export const useAddStudent2ClassMutation = write<NewClassStudent, { username: string; password: string }>({
  path: addStudent2ClassPath,
  loading: '正在处理',
  refresh: memberKeys,
  // Wherever the teacher is by then, also under an open sheet, and beside the account of another student.
  then: (account, { name }) => push('CreateStudentSuccess', { ...account, showName: name }),
});

interface PenGroup {
  groupNum: string;
  classId: string;
  /** The school that the pens belong to, when it isn't the class's. */
  groupOrganId?: string;
}

/** Gives the pens of a group to the students of a class. */
export const useBindSmartPenToClassMutation = write<PenGroup>({
  path: bindSmartPenToClassPath,
  loading: '正在处理',
  success: '绑定成功',
  body: ({ groupNum, ...given }) => ({ ...given, groupNum: penGroupOf(groupNum) }),
  refresh: classPenKeys,
});
