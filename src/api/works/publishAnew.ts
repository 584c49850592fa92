import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { queryOwnOneQbrClassDetailsPath, updateQbAndClassV2sPath } from '@/api/core/paths';
import type { ClassLink, QbrClassSet } from '@/domain/works/publishing';

/** Gives a published own work other classes or terms: those that `setsFor` makes of its present classes. */
export async function publishAnew(qbId: string, setsFor: (classIds: string[]) => QbrClassSet[]) {
  const work = { qbId, isQbOrQbr: 2 };
  const links = listOf<ClassLink>(await postAPI(queryOwnOneQbrClassDetailsPath, work));
  const qbrClassSets = setsFor(links.map(({ classId }) => classId));
  const delIds = links
    .filter((link) => !qbrClassSets.some(({ classId }) => classId === link.classId))
    .map(({ id }) => id);
  await postAPI(updateQbAndClassV2sPath, { ...work, delIds, qbrClassSets });
}
