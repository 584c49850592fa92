import { combinationKey, queryAppQbtsKey, RecentlyWorkKey, WrongExamKey } from '@/api/core/keys';
import {
  addOwnQbtRedisToDbPath,
  outOneQbrMatchReelPath,
  queryOneQbrMatchReelCountPath,
  queryOwnQbtRedis,
  queryOwnQuestionRegroupsPath,
  queryQuestionBankToCheck,
  queryQuestionRegroupToCheck,
} from '@/api/core/paths';
import { readPages } from '@/api/core/read';
import { write } from '@/api/core/write';
import { UserType, type Named } from '@/domain/account/user';
import type { BasketScope, ChildsPicks } from '@/domain/papers/basket';
import type { PaperDocument } from '@/domain/works/paperDocument';
import type { Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { resetSelectData } from '@/store/slices/stuWrong';
import { dispatch } from '@/store/store';
import { paperOfBasket } from './paperOfBasket';

/** A paper that the child has made. */
export interface WrongPaper extends Pick<Work, 'id' | 'name' | 'subjectId' | 'createTime' | 'wordUrl' | 'answerUrl'> {
  subjectDomain?: Partial<Named>;
  /** While both are 1, a paper of similar questions can be made of it. */
  isSimilar?: number;
  userQuestionBankDomain?: { isOutSimilar?: number };
}

export const useQueryOwnQuestionRegroups = readPages<WrongPaper>({
  path: queryOwnQuestionRegroupsPath,
  params: { makeUserType: UserType.student, isCard: 1 },
  key: [WrongExamKey],
});

type PaperRequest = BasketScope & ChildsPicks & { customName?: string; outFuseSet: string };

const successDelay = 1500;
const previewDelay = 1000;

/** Once the toast has been read, unless the user has gone on meanwhile. The school may still be writing the document. */
export function showMadePaper({ qbrUrl = '', ...paper }: PaperDocument) {
  const from = currentOrigin().claim();
  setTimeout(() => from.isAwaited() && navigate('VolumeSuccess', { ...paper, qbrUrl }), successDelay);
}

const making = { path: addOwnQbtRedisToDbPath, loading: '正在处理' };

/** Makes a paper of what a child has picked. */
export const useAddOwnQbtRedisToDbMutationV2 = write<PaperRequest, PaperDocument>({
  ...making,
  post: paperOfBasket,
  success: '出卷成功',
  refresh: [
    WrongExamKey,
    RecentlyWorkKey,
    queryOwnQbtRedis,
    queryQuestionBankToCheck,
    queryQuestionRegroupToCheck,
    queryAppQbtsKey,
    combinationKey,
  ],
  then: () => dispatch(resetSelectData()),
  closes: true,
  moves: showMadePaper,
});

/** Shows what that paper would look like. */
export const usePreviewOwnPaperMutation = write<PaperRequest, PaperDocument>({
  ...making,
  post: (request) => paperOfBasket({ ...request, isPreview: 0 }),
  success: ({ qbrUrl }) => (qbrUrl ? '生成成功' : undefined),
  then({ qbrName, qbrUrl }, _, from) {
    if (!qbrUrl) Toast.error('预览失败');
    else setTimeout(() => from.isAwaited() && navigate('PreviewPdf', { qbrName, qbrUrl }), previewDelay);
  },
});

type SimilarRequest = Pick<WrongPaper, 'id' | 'subjectId'>;
const body = ({ id, subjectId }: SimilarRequest) => ({ id, matchType: 2, subjectId });

/** How many of a paper's questions have a similar one. */
export const useQueryOneQbrMatchReelCountMutation = write<SimilarRequest, number>({
  path: queryOneQbrMatchReelCountPath,
  body,
});

export const useOutOneQbrMatchReelMutation = write<SimilarRequest, PaperDocument>({
  path: outOneQbrMatchReelPath,
  body,
  success: '生成成功',
  refresh: [WrongExamKey, RecentlyWorkKey],
});
