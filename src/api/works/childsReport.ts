import { queryAppQbts } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { scoreBands } from '@/api/reports/scoreBands';
import { BasketKind } from '@/domain/papers/basket';
import type { ScoreStatistics } from '@/domain/reports/scoreBands';
import type { AnsweredSection, WorkPhoto } from '@/domain/student/report';
import type { Work } from '@/domain/works/work';
import type { ChildsWork } from './submitWork';

interface CheckData {
  qbDomain?: Pick<Work, 'checkStatus'> & { userTotalScore?: number };
  detailList?: AnsweredSection[];
  qbrPhotoDomains?: WorkPhoto[];
}

const queryAppends = ['allSfs', 'ownSfs', 'allUserMark', 'ownUserMark', 'isModel', 'qbrPhoto', 'microLesson'];

/** For the family's report (`StuWorkReport`): a work's questions with the current child's results. */
export const useQuestionRegroupToJobCheck = read<CheckData, [ChildsWork]>(({ questionRegroupId, periodId }) => ({
  path: queryAppQbts,
  params: {
    qbId: questionRegroupId,
    isReport: 0,
    qbtRedisKeyType: BasketKind.answers,
    periodId,
    isQbOrQbr: periodId ? 1 : 2,
    queryAppends,
  },
  isBackground: true,
  staleTime: 0,
}));

/** For the family's report (`StuWorkReport`): how the child's class has done, and whether its scores are published. */
export const useQuestionRegroupToJobClassReport = read<ScoreStatistics, [ChildsWork]>((work) => ({
  ...scoreBands(work),
  staleTime: 0,
}));
