import { queryOrganOwnUserPath, queryOrganUserPath } from '@/api/core/paths';
import { readPages, readRows } from '@/api/core/read';
import { sentLately } from '@/api/core/sentLately';
import { write } from '@/api/core/write';
import type { Named } from '@/domain/account/user';
import type { OrganTeacher, TeacherDraft, TeacherForm } from '@/domain/classes/staff';

/** First key item of the searches for teachers. */
export const queryOrganOwnUserV3Key = 'useOrganOwnUserV3';

interface TeacherFilter {
  gradeIds?: string[];
  subjectId?: string;
  mobileLike?: string;
  name?: string;
}

/** The teachers of the school in use. */
export const useOrganOwnUser = readPages<OrganTeacher, [filter: TeacherFilter]>((filter) => {
  const { gradeIds, subjectId, mobileLike, name } = filter;
  return {
    path: queryOrganOwnUserPath,
    params: { gradeIds, subjectId, userDomain: { mobileLike, name } },
    key: [queryOrganOwnUserV3Key],
    staleTime: 0,
  };
});

/** The same by name alone. */
export const useOrganOwnUserV3 = readPages<OrganTeacher, [name?: string]>((name) => ({
  path: queryOrganOwnUserPath,
  params: name ? { userDomain: { name } } : {},
  key: [queryOrganOwnUserV3Key],
}));

const rolesPath = '/osmdb/userOrganRoleRest/queryUserOwnUseOrganRoles';
const refresh = [queryOrganOwnUserV3Key, rolesPath];

export const addTeacherMutation = write<TeacherForm>({
  path: '/osmdb/userRest/addUser',
  loading: '正在处理',
  success: '新增成功',
  refresh,
});

export const updateUserOrganV2Mutation = write<TeacherForm & { id: string }>({
  path: '/osmdb/userOrganRest/updateUserOrganV2',
  loading: '正在处理',
  success: '修改成功',
  refresh,
});

/** How the app has left each teacher. */
export const sentTeachers = sentLately<{ id: string; draft: TeacherDraft }>(({ id }) => id);

export const deleteUserOrganMutation = write<{ id: string }[]>({
  path: '/osmdb/userOrganRest/deleteUserOrgans',
  success: '删除成功',
  refresh,
});

/** The roles that the school gives its staff. */
export const useQueryOrganOwnOrganXqroles = readRows<Named>({
  path: '/osmdb/organRoleRest/queryOrganOwnOrganRoles',
  isBackground: true,
  staleTime: 0,
});

interface RoleOfTeacher {
  organRoleId: string;
}

/** An edit sends back all of them, so it starts from none that were read earlier. */
export const useQueryUserOwnUseOrganRoles = readRows<RoleOfTeacher, [userId?: string]>((userId) => ({
  path: rolesPath,
  params: { userId },
  isBackground: true,
  cacheTime: 0,
  enabled: !!userId,
}));

export interface StaffMember extends Named {
  mobile: string;
}

/** The staff from which course teachers are picked. */
export const useOrganUser = readPages<StaffMember, [filter: { notIds: string[]; mobiles?: string[] }]>((filter) => ({
  path: queryOrganUserPath,
  params: { ...filter, funType: 2 },
  staleTime: 0,
}));
