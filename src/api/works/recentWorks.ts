import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { useTeacherAllClass } from '@/api/classes/classes';
import { RecentlyWorkKey } from '@/api/core/keys';
import { queryOwnRecentlyQbsV2Path } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { UserType } from '@/domain/account/user';
import type { Work } from '@/domain/works/work';
import { invalidate } from '@/store/queryClient';

const useRecentWorks = read<Work[], [makeUserType: number]>((makeUserType) => ({
  path: queryOwnRecentlyQbsV2Path,
  isList: true,
  params: { makeUserType, isQueryEs: 1 },
  key: [RecentlyWorkKey],
  isBackground: true,
  refetchInterval: 600000,
  staleTime: 2000,
}));

const refreshRecentWorks = () => invalidate(RecentlyWorkKey);

/** The teacher's; read again when their classes become more or fewer. */
export function useRecentWorkData() {
  const classCount = useTeacherAllClass()?.length;
  useEffect(() => {
    if (classCount !== undefined) refreshRecentWorks();
  }, [classCount]);
  return useRecentWorks(UserType.teacher);
}

/** Those of the current student. */
export const useStuRecentWorkData = () => useRecentWorks(UserType.student);

/** Reads them again whenever the screen comes into view. */
export const useAutoRefreshRecentData = () => useFocusEffect(refreshRecentWorks);
