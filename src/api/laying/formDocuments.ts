/*
 * Lists and deletes uploaded documents, checks whether a name is taken, and asks what has been
 * laid for a work. A deletion names the list's path in `refresh`, which ties the list to it.
 */
import {
  checkOwnHandwritingNamePath,
  deleteHandwritingsPath,
  queryHandwritingDetailsPath,
  queryMaskDetailsPath,
} from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { HandwritingDetail, MaskDomain } from '@/domain/laying/files';

/** The documents that a school has uploaded for one kind of research record. */
export const useQueryHandwritingDetails = readRows<HandwritingDetail, [{ type?: number; organId?: string }]>(
  ({ type, organId }) => ({
    path: queryHandwritingDetailsPath,
    params: { type, isOwnUpload: 0, organId },
    isBackground: true,
  }),
);

/** 1: the user has a document of that name. */
export const useCheckOwnHandwritingNameMutation = write<{ simpleName: string }, number>({
  path: checkOwnHandwritingNamePath,
  loading: '正在处理',
});

export const useDeleteHandwritingsMutation = write<{ id: string }>({
  path: deleteHandwritingsPath,
  loading: '正在处理',
  success: '删除成功',
  // The body is a list even for one document, so the `id` is wrapped in an array.
  body: ({ id }) => [{ id, isDelUserHw: 1 }],
  refresh: [queryHandwritingDetailsPath],
});

/**
 * Asked for on demand. The reply may be null.
 */
export const useHandwritingMaskDetailsMutation = write<{ qbId: string }, MaskDomain[] | null>({
  path: queryMaskDetailsPath,
});
