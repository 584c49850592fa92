/*
 * Reads schools and what they teach: the user's own schools, managed ones, those of a district,
 * and the subjects, grades, editions and classes of one school. Nearly all of it is hooks built
 * from a path, its params and often an `enabled` condition, which holds a read back until the
 * choices it depends on are made. The subject, grade and edition lists share `useTeachingRows`,
 * whose defaults a caller's options override.
 */
import { useQuery } from '@tanstack/react-query';
import { postAPI } from '@/api/core/client';
import {
  listOrganClassPath,
  queryManagedOrgansPath,
  queryOneOrganPath,
  queryOrgansPath,
  queryUserOwnOrganPath,
  subjectGradeListPath,
  updateOrganInviteCodePath,
} from '@/api/core/paths';
import { read, readPages, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { settings } from '@/config/build';
import type { Named, OrganDomain, UserOrgan } from '@/domain/account/user';
import type { OrganClass } from '@/domain/classes/organClass';
import { useLoginUserInfo, useLoginUserOrgan } from '@/store/loginState';
import { hasAuthorizationToken } from '@/store/session';

/** The user's schools, also in the middle of a login. */
export const useUserOrgans = readRows<UserOrgan, [enabled: boolean]>((enabled) => ({
  path: queryUserOwnOrganPath,
  params: {},
  isBackground: true,
  verifyLogin: false,
  enabled: enabled && hasAuthorizationToken(),
}));

/**
 * Only an `answerReportScore` of exactly 0 turns the scores on. While the list is still loading,
 * or if the school in use isn't in it, `organ` is undefined and the result is false.
 */
export function useIsShowStudentScore() {
  const organId = useLoginUserOrgan()?.id;
  const organ = useUserOrgans(true).list.find(({ organDomain }) => organDomain?.id === organId);
  return { studentShowScoreEnabled: organ?.organDomain?.answerReportScore === 0 };
}

export const useManagedOrgans = readPages<OrganDomain>({ path: queryManagedOrgansPath, neverSaved: true });

/**
 * Goes by the school in the user's own record, not by the one in use that `useLoginUserOrgan`
 * gives.
 */
export const useIsPublicSchool = () => useLoginUserInfo()?.organDomain?.id === settings.defaultOrganId;

/** All schools that the public school looks after. */
export const useQueryOrganDetail = readRows<OrganDomain, [enabled?: boolean]>((enabled) => ({
  path: '/osmdb/organRest/queryOrganDetail',
  neverSaved: true,
  isBackground: true,
  enabled,
}));

/** Finds schools, such as the one that an invitation code belongs to. */
export const useOrgansMutation = write<{ inviteCode: string }, OrganDomain[] | null>({
  path: queryOrgansPath,
  loading: '正在加载',
});

/** The schools of a district. */
export const useOrgans = readRows<OrganDomain, [areaId?: string]>((areaId = '') => ({
  path: queryOrgansPath,
  params: { areaId },
  isBackground: true,
}));

/**
 * The id may be passed while it is still unknown: nothing is read until it is there and `enabled`
 * is true as well.
 */
export const useOneOrgan = read<OrganDomain, [enabled: boolean, id?: string]>((enabled, id) => ({
  path: queryOneOrganPath,
  params: { id },
  neverSaved: true,
  isBackground: true,
  enabled: enabled && !!id,
}));

/**
 * The refresh names the path that `useOneOrgan` reads, so a screen with the school's details gets
 * the new code.
 */
export const updateOrganInviteCodeMutation = write<{ id: string; inviteCode: number; inviteExpireTime: number }>({
  path: updateOrganInviteCodePath,
  loading: '正在设置',
  success: '设置成功',
  refresh: [queryOneOrganPath],
});

interface LookupOptions {
  /** No loading toast. */
  isBackground?: boolean;
  /**
   * Takes the place of the default check for a school id in `useTeachingRows` and isn't combined
   * with it, since the options are spread last.
   */
  enabled?: boolean;
  staleTime?: number;
}

interface TeachingFilter {
  organId?: string;
  subjectIds?: string[];
  gradeIds?: string[];
}

/** One of the lists that say what a school teaches; readable before the login too. */
const useTeachingRows = readRows<Named, [path: string, params: TeachingFilter, options?: LookupOptions]>(
  (path, params, options) => ({
    path,
    params,
    verifyLogin: false,
    enabled: !!params.organId,
    ...options,
  }),
);

/**
 * Unlike grades and editions, subjects count as stale at once, unless the caller passes a
 * `staleTime` of its own.
 */
export const useOrganSubjects = (organId?: string, options?: LookupOptions) =>
  useTeachingRows('/osmdb/organPrimary/queryOrganSubjects', { organId }, { staleTime: 0, ...options });

/**
 * Waits for the school only: the read also goes ahead without `subjectIds`.
 */
export const useOrganGrades = (subjectIds?: string[], organId?: string, options?: LookupOptions) =>
  useTeachingRows('/osmdb/organPrimary/queryOrganGrades', { subjectIds, organId }, options);

export function useOrganEditions(
  gradeIds: string[],
  subjectIds: string[],
  organId?: string,
  disabled?: boolean,
  options?: LookupOptions,
) {
  const params = { gradeIds, subjectIds, organId };
  // Editions need both choices: one grade and no subject gives false, and nothing is asked. An
  // `enabled` among the caller's options is spread after this one and wins over it, and so over
  // `disabled` too.
  const enabled = gradeIds.length > 0 && subjectIds.length > 0 && !disabled;
  return useTeachingRows('/osmdb/organPrimary/queryOrganEditions', params, { enabled, ...options });
}

/**
 * The filter is handed over whole as the params of the read, so a field added here becomes part of
 * them.
 */
interface OrganClassFilter {
  gradeIds: string[];
  organId?: string;
  type?: number;
  /** The classes aren't needed: nothing is read. */
  unable?: boolean;
}

/**
 * Two grades with a school id are read; an empty `gradeIds` or a missing school holds the read
 * back, whatever `unable` says.
 */
export const useListOrganClassV2 = readRows<OrganClass, [filter: OrganClassFilter, isBackground?: boolean]>(
  (filter, isBackground) => ({
    path: listOrganClassPath,
    isBackground,
    params: filter,
    verifyLogin: false,
    enabled: filter.gradeIds.length > 0 && !!filter.organId && !filter.unable,
  }),
);

/**
 * Uses the query library directly with one fixed key, so all callers share one cached answer. Only
 * the data is returned: it is undefined until the first answer, and a caller can't tell loading
 * from failure.
 */
export const useQuerySubjectGradeList = () =>
  useQuery({ queryKey: ['subject_grade_data'], queryFn: () => postAPI(subjectGradeListPath) }).data;
