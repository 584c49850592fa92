import {
  queryOwnCheckQuestionBanksPath,
  queryOwnQuestionRegroupsPath,
  queryOwnSfsToNeatenPath,
} from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { Named } from '@/domain/account/user';
import type { WrongQuestion, WrongRequest } from '@/domain/student/wrongBook';

/** What the current child got wrong. */
export const useQueryOwnSfsToNeaten = read<{ detailList?: WrongQuestion[] }, [WrongRequest, enabled: boolean]>(
  (params, enabled) => ({ path: queryOwnSfsToNeatenPath, params, enabled }),
);

type SourceFilter = { subjectId?: string; gradeId?: string; qrType: number; makeUserType?: number };

const useSources = read<Named[] | { qbList?: Named[] }, [SourceFilter]>((params) => ({
  path: params.makeUserType ? queryOwnQuestionRegroupsPath : queryOwnCheckQuestionBanksPath,
  params,
  isBackground: true,
}));

/** For the filter of a child's wrong questions (`WrongMoreFilter`): its teaching aids; with `makeUserType` its homework or exams. */
export function useQueryOwnCheckQuestionBanks(params: SourceFilter) {
  const query = useSources(params);
  return { ...query, list: Array.isArray(query.data) ? query.data : query.data?.qbList };
}
