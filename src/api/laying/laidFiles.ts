import { queryMaskDetailsPath } from '@/api/core/paths';
import { readList } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { MaskDomain, MaskExtendFile } from '@/domain/laying/files';

export const useQueryMaskDetails = readList<MaskDomain, [{ qbId?: string; enabled: boolean }]>((params) => ({
  path: queryMaskDetailsPath,
  params,
  isBackground: true,
  enabled: params.enabled,
}));

export const useQueryMaskDetailsMutation = write<{ qbId: string }, MaskDomain[] | null>({
  path: queryMaskDetailsPath,
  loading: '正在处理',
});

/** The packages of a work's class copies. */
export const useQueryMaskExtendDetailsMutation = write<{ qbId: string }, MaskExtendFile[] | null>({
  path: '/qbms/maskExtendRest/queryMaskExtendDetails',
  loading: '正在处理',
});
