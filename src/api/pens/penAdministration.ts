/*
 * Looks up pens and students and binds or releases pens, each as a `write` that is sent on demand,
 * the look-ups included. Binding and unbinding refresh `holderKeys`, which joins the class pen
 * keys with those of the user's own pens, while the look-ups refresh nothing.
 */
import { classPenKeys } from '@/api/classes/classStudents';
import {
  forceBindSmartPenPath,
  getOrganStudentsPath,
  getSmartPenListPath,
  querySmartPensPath,
  unbindSmartPensPath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import { UserType, type Named } from '@/domain/account/user';
import type { BoundPen } from '@/domain/pens/pen';
import { bindPenKey, hasPenUsingKey } from './pens';

/** The pen may have been their own. */
const holderKeys = [...classPenKeys, bindPenKey, hasPenUsingKey];

export const forceBindSmartPenMutation = write<{ mac: string; userOrStudentId: string }>({
  path: forceBindSmartPenPath,
  loading: '正在绑定',
  refresh: holderKeys,
  // Set after the spread, so `userOrStudentId` is sent as a student's id in each case.
  body: (given) => ({ ...given, userType: UserType.student }),
});

export interface OrganStudent extends Named {
  organClasses?: Named[];
}

export const getOrganStudentsMutation = write<{ mobile?: string; nameLike?: string; organId?: string }, OrganStudent[]>(
  {
    path: getOrganStudentsPath,
    loading: '正在查询',
  },
);

export const getSmartPenListMoreMutation = write<{ mac?: string; penBoxId?: string; groupNum?: string }, BoundPen[]>({
  path: getSmartPenListPath,
  loading: '正在查询',
});

/** By the last three pairs of the address. */
export const getSmartPenListMutation = write<{ mac: string }, BoundPen[]>({
  path: querySmartPensPath,
  loading: '正在查询',
});

/**
 * Takes a list, so one request can release several pens.
 */
export const unbindSmartPensMutation = write<{ ids: string[] }>({
  path: unbindSmartPensPath,
  loading: '正在解绑',
  refresh: holderKeys,
  success: '解绑成功',
});
