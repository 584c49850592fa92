import { queryOcSfDetailsKey, recordLinkKeys } from '@/api/core/keys';
import { deleteOcSfsPath, queryOcSfDetailsPath } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { uploadService } from '@/api/core/uploadService';
import { write } from '@/api/core/write';
import { linkChanges } from '@/domain/research/links';
import type { OcSf } from '@/domain/research/openCourse';

/** A record's links or files of one `LinkKind`. */
export const useOcSfDetails = readRows<OcSf, [openCourseId: string, type: number]>((openCourseId, type) => ({
  path: queryOcSfDetailsPath,
  params: { openCourseId, type },
  key: [queryOcSfDetailsKey],
  isBackground: true,
  staleTime: 0,
}));

export const useDeleteOcSfsMutation = write<{ id: string }[]>({
  path: deleteOcSfsPath,
  loading: '正在处理',
  refresh: recordLinkKeys,
});

/** Adds what is newly ticked, one after the other, then removes what no longer is. A failure is told and ends it. */
export async function saveLinks(openCourseId: string, type: number, links: OcSf[], ticked: string[]) {
  const { add, remove } = linkChanges(links, ticked);
  for (const otherId of add) await uploadService.addOcSf({ type, openCourseId, otherId });
  if (remove.length > 0) await useDeleteOcSfsMutation.send(remove);
}
