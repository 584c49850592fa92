import { queryOwnOneStudentMatchQbtsPath } from '@/api/core/paths';
import { read, readData } from '@/api/core/read';
import type { BasketScope } from '@/domain/papers/basket';
import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** Questions that are like this one. */
export const useOwnOneStudentMatchQbts = read<
  { detailList?: QuestionBankTopicDomain[] },
  [params: BasketScope & { topicId: string; matchType: number }, enabled: boolean]
>((params, enabled) => ({
  path: queryOwnOneStudentMatchQbtsPath,
  params,
  isBackground: true,
  staleTime: 600000,
  enabled,
}));

/** The name that the school proposes for a new paper. */
export const useQbtRedisCustomName = readData<string, [{ makeType?: number; subjectId?: string; gradeId?: string }]>(
  ({ makeType, subjectId, gradeId }) => ({
    path: '/qbms/qbRest/queryQbtRedisCustomName',
    params: { makeType, subjectId, gradeId },
    isBackground: true,
    staleTime: 0,
    // An earlier proposal names another day, or a paper that exists by now.
    cacheTime: 0,
    neverSaved: true,
    enabled: !!gradeId && !!subjectId,
  }),
);
