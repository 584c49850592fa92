import { combinationKey } from '@/api/core/keys';
import { queryAppQbts, queryQuestionRegroupToCheck } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { PickingPage } from '@/domain/papers/picking';

interface CombinationPage {
  /** 1 a teaching aid. */
  questionBankType?: number;
  questionBankId?: string;
  periodId?: string | null;
  qbPage: number;
  qbtRedisKeyType?: number;
}

/** One page of a work, to pick from. */
export const useCombinationData = read<PickingPage, [CombinationPage]>((page) => ({
  key: [combinationKey],
  isBackground: true,
  // What a child may still tick changes with every paper.
  neverSaved: true,
  ...(page.questionBankType === 1
    ? {
        path: queryAppQbts,
        params: { ...page, qbId: page.questionBankId, isQbOrQbr: 1, queryAppends: ['ownSfs'], isReport: 0 },
      }
    : { path: queryQuestionRegroupToCheck, params: { ...page, questionRegroupId: page.questionBankId } }),
}));
