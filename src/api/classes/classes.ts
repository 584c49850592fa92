import { useIsPublicSchool } from '@/api/account/organs';
import { monitorScreenKey } from '@/api/core/keys';
import { queryCoursesPath, queryManagedClassesPath, teacherCreateClassPath } from '@/api/core/paths';
import { read, readData } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import { useClassLinks } from '@/api/works/publishClasses';
import { semesters } from '@/config/constants';
import { classFirst, type OrganClass, type PublishedClass } from '@/domain/classes/organClass';
import { isTeacher } from '@/platform/appType';
import { useLoginUserOrgan } from '@/store/loginState';

/** First key item of all lists of managed classes. */
export const managedClassesKey = 'queryManagedClasses';

const managedClasses = (queryAppends?: string[]) => ({
  path: queryManagedClassesPath,
  isList: true,
  params: { queryAppends },
  isBackground: true,
  untilRead: true,
});

const useClasses = read<OrganClass[], [enabled: boolean, queryAppends?: string[]]>((enabled, queryAppends) => ({
  ...managedClasses(queryAppends),
  enabled: enabled && isTeacher(),
}));

/** The classes that the teacher manages, read once a school is chosen. */
export function useClassesOfSchool(enabled = true, queryAppends?: string[]) {
  const organ = useLoginUserOrgan();
  return useClasses(enabled && !!organ, queryAppends);
}

/** The classes that the teacher manages in the current school; `enabled` false only looks at what was read before. */
export const useTeacherAllClass = (enabled?: boolean, queryAppends?: string[]) =>
  useClassesOfSchool(enabled, queryAppends).data ?? undefined;

/** The same for code outside a screen. */
export const fetchManagedClasses = async (options?: { staleTime?: number; hideErrorToast?: boolean }) =>
  (await fetchPostQuery<OrganClass[]>({ ...managedClasses(), ...options })) ?? [];

/** The same, with how the read stands. */
export const useManagedClasses = (queryAppends?: string[]) => useClasses(true, queryAppends);

/** The classes to offer for a work: those that have it, `classId` first; without a work all classes. */
export function useTeacherAllClassV2(classId?: string, qbId?: string, isQbOrQbr?: number, periodId?: string) {
  const published = useClassLinks(qbId, isQbOrQbr, periodId);
  const managed = useManagedClasses();
  const list: PublishedClass[] = qbId
    ? classFirst(published.list, classId)
    : (managed.data ?? []).map(({ id, name }) => ({ classId: id, className: name }));
  return { ...(qbId ? published : managed), list };
}

/** Whose classes an administrator looks for: those of some grades of a school, or those enrolled in some years. */
type ClassFilter = { organId: string | undefined; gradeIds: string[] } | { seriesNames: string[] };

const useSchoolClasses = read<OrganClass[], [filter: ClassFilter, kind: { type?: number | null }]>((filter, kind) => ({
  path: '/xqdb/class/queryClasses',
  isList: true,
  params: { ...filter, ...kind },
  isBackground: true,
  staleTime: 0,
  enabled: Object.values(filter).every((part) => part?.length),
}));

/** The classes of a school. Asked by year, study groups are among them at the public school only. */
export function useQueryClasses(filter: ClassFilter) {
  const isPublic = useIsPublicSchool();
  return useSchoolClasses(filter, 'seriesNames' in filter ? { type: isPublic ? null : 1 } : {});
}

/** The years in which the school's classes enrolled. */
export const useQuerySeriesYears = read<string[]>({
  path: '/xqdb/class/listSeriesYear',
  isList: true,
  params: { type: 1 },
  isBackground: true,
  staleTime: 0,
});

interface Course {
  id: string;
  subjectId: string;
}

const gradeCourses = (gradeId?: string) => ({
  path: queryCoursesPath,
  isList: true,
  params: { gradeIds: [gradeId] },
  isBackground: true,
  enabled: !!gradeId,
});

/** The subjects as they are taught in a grade. */
export const useGradeCourses = readData<Course[], [gradeId?: string]>(gradeCourses);

/** The same for code that can't go on without them; rejects after the user has been told why. */
export const fetchGradeCourses = (gradeId: string) => fetchPostQuery<Course[]>(gradeCourses(gradeId));

export interface NewClass {
  gradeId: string;
  termIndex: number;
  seriesName: string;
  name: string;
  courseId: string;
}

export const useCreateClassMutation = write<NewClass, OrganClass>({
  path: teacherCreateClassPath,
  loading: '正在处理',
  success: '创建成功',
  body: ({ termIndex, ...given }) => ({ ...given, semester: semesters[termIndex] }),
  refresh: [managedClassesKey, monitorScreenKey],
  error: { seconds: 5 },
});
