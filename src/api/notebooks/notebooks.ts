import { file_list_key } from '@/api/core/keys';
import {
  deleteUserHwsPath,
  moveUserHwsFavoritePath,
  moveUserHwsToHwcPath,
  queryOwnUserHwcSubjectsPath,
  queryOwnUserHwDetailsPath,
  queryUserHwDetailsPath,
  updateUserHwPath,
} from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { handwritingRows } from '@/domain/notebooks/folder';
import type { NotebookFilter, userHwDomain } from '@/domain/notebooks/notebook';
import { invalidate } from '@/store/queryClient';
import { useOwnUserHwcDetails } from './handwriting';

export const useOwnUserHwDetails = readRows<userHwDomain, [NotebookFilter]>((filter) => ({
  path: queryOwnUserHwDetailsPath,
  params: filter,
  key: [file_list_key],
  isBackground: true,
}));

/** What a student keeps in his folder for a teacher; read at every visit, as their number decides where it leads. */
export const useUserHwDetails = readRows<userHwDomain, [{ userHwcId?: string; userOrStudentId: string }]>((params) => ({
  path: queryUserHwDetailsPath,
  params,
  key: [file_list_key],
  isBackground: true,
  staleTime: 0,
}));

/** Folders and loose notebooks as one read. */
export function useHandWritingData(subjectId?: string) {
  const folders = useOwnUserHwcDetails(subjectId);
  const notebooks = useOwnUserHwDetails({ isHwc: 1, subjectId });
  return {
    list: handwritingRows(folders.data ?? {}, notebooks.list),
    isLoading: folders.isLoading || notebooks.isLoading,
    isFetching: folders.isFetching || notebooks.isFetching,
    isError: folders.isError || notebooks.isError,
    /** One of the two has failed, and nothing of it is kept: the list lacks what the user has. */
    isPartial: [folders, notebooks].some(({ isError, data }) => isError && !data),
    refetch() {
      // The tabs above the list have no way of their own to be read again.
      invalidate(queryOwnUserHwcSubjectsPath);
      return Promise.all([folders.refetch(), notebooks.refetch()]);
    },
  };
}

const change = <Body>(path: string, success: string) =>
  write<Body>({ path, loading: '正在处理', success, refresh: [file_list_key] });

export const useUpdateUserHwMutation = change<{ id: string; name: string }>(updateUserHwPath, '修改成功');
export const useDeleteUserHwsMutation = change<{ id: string }[]>(deleteUserHwsPath, '删除成功');
export const useMoveUserHwsToHwcMutation = change<{ ids: string[]; moveToUserHwcId: string }>(
  moveUserHwsToHwcPath,
  '操作成功',
);
export const useUpdateUserHwsFavoriteMutation = change<{ ids: string[]; isFavorite: number }>(
  moveUserHwsFavoritePath,
  '操作成功',
);

/** Those of the pages on which the writer has strokes. */
export const queryStrokesFilesMutation = write<
  { pageIds: number[]; paperType?: string; userOrStudentId: string },
  { pageId: number }[] | null
>({ path: '/qbms/strokeFileRest/queryStrokeFiles' });
