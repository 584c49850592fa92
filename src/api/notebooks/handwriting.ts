import { file_list_key } from '@/api/core/keys';
import {
  addOwnHandwritingClassifyPath,
  deleteOwnOneUserHwcPath,
  initAddOwnHandwritingClassifyPath,
  queryOwnManageUserHwcDetailsPath,
  queryOwnOneHwcClassBbbStudentsPath,
  queryOwnShowUserHwcDetailsPath,
  queryOwnUserHwcDetailsPath,
  queryOwnUserHwcSubjectsPath,
  updateOwnUserHwcPath,
} from '@/api/core/paths';
import { read, readList, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { Named } from '@/domain/account/user';
import type { FolderLists, GatheredStudent, ManagedFolders, userHwcDomain } from '@/domain/notebooks/folder';

/** Has the server set up the user's first folders. */
export const useInitAddOwnHandwritingClassify = read({
  path: initAddOwnHandwritingClassifyPath,
  params: {},
  isBackground: true,
});

export const topMenuDataKey = 'top_menu_data_key';
export const manager_hwc_list_key = 'manager_hwc_list_key';

/** The folders that the user's pen work shows on top. */
export const useTopMenuData = readRows<userHwcDomain>({
  path: queryOwnShowUserHwcDetailsPath,
  key: [topMenuDataKey],
  isBackground: true,
});

export const useOwnUserHwcDetails = read<FolderLists, [subjectId?: string]>((subjectId) => ({
  path: queryOwnUserHwcDetailsPath,
  params: { subjectId },
  isBackground: true,
}));

/** The subjects that the user's folders have. */
export const useQueryOwnUserHwcSubjects = readList<Named>({
  path: queryOwnUserHwcSubjectsPath,
  params: {},
  isBackground: true,
});

export const useQueryOwnManageUserHwcDetails = read<ManagedFolders>({
  path: queryOwnManageUserHwcDetailsPath,
  params: {},
  key: [manager_hwc_list_key],
  isBackground: true,
});

/** The students of a class, as a gathering folder sees them. */
export const useQueryOwnOneHwcClassBbbStudents = read<
  { baseReports?: GatheredStudent[] },
  [id: string, ctchClassId?: string]
>((id, ctchClassId) => ({
  path: queryOwnOneHwcClassBbbStudentsPath,
  params: { id, ctchClassId },
  isBackground: true,
  enabled: !!ctchClassId,
}));

const loading = '正在处理';
const homeLists = [manager_hwc_list_key, topMenuDataKey];
const folderLists = [queryOwnUserHwcDetailsPath, queryOwnUserHwcSubjectsPath, ...homeLists];

export const useAddOwnHandwritingClassifyMutation = write<{ name: string; isSyncStudent: number; subjectId?: string }>({
  path: addOwnHandwritingClassifyPath,
  body: (folder) => ({ ...folder, ownerType: 2 }),
  loading,
  success: '创建成功',
  refresh: folderLists,
});

/** Renames a folder. */
export const useUpdateOwnUserHwcwMutation = write<{ id: string; name: string }>({
  path: updateOwnUserHwcPath,
  loading,
  success: '修改成功',
  refresh: folderLists,
});

/** Puts a folder on the home page, with 0, or takes it off. */
export const useUpdateOwnUserHwcMutation = write<{ id: string; isShow: number }>({
  path: updateOwnUserHwcPath,
  loading,
  success: '操作成功',
  refresh: homeLists,
});

/** Its notebooks lie loose afterwards. */
export const useDeleteOwnOneUserHwcMutation = write<{ id: string }>({
  path: deleteOwnOneUserHwcPath,
  loading,
  success: '删除成功',
  refresh: [...folderLists, file_list_key],
});
