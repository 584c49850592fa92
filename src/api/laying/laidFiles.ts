/*
 * Tells what has been laid for a work and which packages its class copies have, by a hook, on
 * demand or as a plain function.
 */
import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { queryMaskDetailsPath } from '@/api/core/paths';
import { readList } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { MaskDomain, MaskExtendFile } from '@/domain/laying/files';
import type { LaidWork } from '@/domain/laying/tasks';
import { plainAddress } from '@/domain/text/text';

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

/** Whether class copies have been made of what was laid last. */
export async function hasCopies({ qbId, destPdf }: LaidWork) {
  // Posts directly, so the answer doesn't come from the hook's cache, and a failed request
  // rejects.
  const files = listOf<MaskDomain>(await postAPI(queryMaskDetailsPath, { qbId }));
  // A `zipUrl` alone isn't enough: an earlier laying of the same work, with another `destPdf`, may
  // have copies too.
  return files.some((file) => plainAddress(file.destPdf) === plainAddress(destPdf) && file.qbJson?.zipUrl);
}

/** The packages of a work's class copies. */
export const useQueryMaskExtendDetailsMutation = write<{ qbId: string }, MaskExtendFile[] | null>({
  path: '/qbms/maskExtendRest/queryMaskExtendDetails',
  loading: '正在处理',
});
