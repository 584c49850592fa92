import { queryOwnOneQbrClassDetailsPath } from '@/api/core/paths';
import { readList } from '@/api/core/read';
import type { PublishedClass } from '@/domain/classes/organClass';

/** The classes that a work, or one period of a teaching aid, is published to. */
export const useShowPublishClasses = readList<
  PublishedClass,
  [qbId?: string, isQbOrQbr?: number, periodId?: string, staleTime?: number]
>((qbId, isQbOrQbr, periodId, staleTime) => ({
  path: queryOwnOneQbrClassDetailsPath,
  params: periodId ? { qbId: periodId, isQbOrQbr: 3 } : { qbId, isQbOrQbr },
  isBackground: true,
  staleTime,
  enabled: !!qbId,
}));
