/*
 * Binds the management screens to the filter indexes and the temporary record list in the store.
 * The filter hooks return a value and setter pair in the manner of useState, but the value is
 * shared by all components that read it. useGradeSubject and useSchoolIndex join the stored
 * indexes with the fetched lists and turn positions into ids and labels.
 */
import { useOwnKbSet } from '@/api/research/kbSets';
import { useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';
import { filterLists, pillText, positionIn } from '@/domain/research/managementFilters';
import type { OpenCourse } from '@/domain/research/openCourse';
import { useLoginUserInfo } from '@/store/loginState';
import {
  changeManagementFilters,
  changeTempListData,
  type TeachingManagementFilters,
} from '@/store/slices/teachingManagement';
import { dispatch, useSelector } from '@/store/store';

function useFilter(name: keyof TeachingManagementFilters) {
  const value = useSelector(({ management_filters }) => management_filters[name]);
  return [value, (index: number) => void dispatch(changeManagementFilters({ [name]: index }))] as const;
}

export const useTeachingManagementSubjectIndex = () => useFilter('subjectIndex');
export const useTeachingManagementGradeIndex = () => useFilter('gradeIndex');
export const useTeachingManagementSchoolIndex = () => useFilter('schoolIndex');
export const useTeachingManagementLevelIndex = () => useFilter('levelIndex');

/**
 * Defined once outside the hook, so its identity is stable. useSharedRecords names it as a
 * dependency of an effect that dispatches, and a new function at each render would run that effect
 * again and again.
 */
const setTempListData = (records: OpenCourse[]) => void dispatch(changeTempListData(records));

export const useTempListData = () =>
  [useSelector(({ managed_records }) => managed_records.tempListData), setTempListData] as const;

export function useGradeSubject() {
  const lists = filterLists(useOwnKbSet(), useGradeQuery(1), useSubjectQuery());
  const [keptGrade, setGradeIndex] = useTeachingManagementGradeIndex();
  const [keptSubject, setSubjectIndex] = useTeachingManagementSubjectIndex();
  // The index is stored apart from the list, so it is fitted to the current list before use. An
  // empty list has no entry at any index, and gradeId and subjectId are then undefined.
  const gradeIndex = positionIn(lists.totalGrades, keptGrade);
  const subjectIndex = positionIn(lists.totalSubjects, keptSubject);
  const grade = lists.totalGrades[gradeIndex];
  const subject = lists.totalSubjects[subjectIndex];
  return {
    ...lists,
    gradeIndex,
    setGradeIndex,
    subjectIndex,
    setSubjectIndex,
    gradeId: grade?.id,
    subjectId: subject?.id,
    showName: pillText(grade, subject),
  };
}

export function useSchoolIndex() {
  const { organDomains: totalOrgan, districtId, isKnown } = useOwnKbSet({ isBackground: true });
  const [schoolIndex, setSchoolIndex] = useTeachingManagementSchoolIndex();
  const signedIn = useLoginUserInfo()?.organDomain;
  // An index without an entry, as while the list is still empty, leaves chosen undefined. organId
  // then falls back to the signed-in user's own organ and showName to the fixed label.
  const chosen = totalOrgan[schoolIndex];
  return {
    totalOrgan,
    showSchool: totalOrgan.length > 0,
    schoolIndex,
    setSchoolIndex,
    districtId,
    isKnown,
    organId: (chosen ?? signedIn)?.id,
    showName: chosen?.name ?? '学校',
    loginOrganName: signedIn?.name ?? '',
  };
}
