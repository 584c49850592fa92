/*
 * Reads a user's recent works from one path, for teachers and students alike; `makeUserType` in
 * the body tells them apart, 2 or 4. Both reads lie under `RecentlyWorkKey`, which is what
 * `refreshRecentWorks` invalidates.
 */
import type { Work } from '@/domain/work';
import { invalidate } from '@/store/queryClient';
import { useTeacherAllClass } from './classes';
import { RecentlyWorkKey } from './keys';
import { queryOwnRecentlyQbsV2Path } from './paths';
import { read } from './read';

/**
 * The class count is in the key only, never in the body: going from 3 classes to 4 makes another
 * key and so another read.
 */
const useRecentWorks = read<Work[], [makeUserType: number, classCount?: number]>((makeUserType, classCount) => ({
  path: queryOwnRecentlyQbsV2Path,
  params: { makeUserType, isQueryEs: 1 },
  key: classCount === undefined ? [RecentlyWorkKey] : [RecentlyWorkKey, classCount],
  isBackground: true,
  refetchInterval: 600000,
  staleTime: 2000,
}));

/** The teacher's; read again when their classes become more or fewer. */
export const useRecentWorkData = () => useRecentWorks(2, useTeacherAllClass()?.length);

/** Those of the current student. */
export const useStuRecentWorkData = () => useRecentWorks(4);

export const refreshRecentWorks = () => invalidate(RecentlyWorkKey);
