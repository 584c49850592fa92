/*
 * Sends the search for wrong questions and leads on to the next step. Both mutations reduce their
 * reply to a count and pass it to `offerPaper`, which asks before moving on: a unified paper goes
 * on to picking questions, the other kinds to the publish settings.
 */
import { checkAndGetReelCountsPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { MakeType } from '@/domain/papers/paperOptions';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { PaperKind, type ScreeningRequest } from '@/domain/works/screening';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { openPaperPublishSetting } from '@/service/publishing/openPaperPublishSetting';

const loading = '正在处理';

/**
 * Written as `!(count > 0)` so that NaN, from a reply that isn't a number, is turned down like 0.
 */
async function offerPaper(count: number, title: string, next: () => void) {
  if (!(count > 0)) Toast.error('此条件未查询到错题，无法出卷');
  else if (await confirm({ title, cancelTitle: '返回', submitTitle: '下一步' })) next();
}

/** Finds the wrong questions, from which those of one paper for all are picked next. */
export const useClassStudentsSfsesMutation = write<ScreeningRequest, { detailList?: QuestionBankTopicDomain[] } | null>(
  {
    path: '/qbms/qbRest/queryClassStudentsSfses',
    loading,
    // `data!` holds because `next` runs only for a positive count, which needs a `detailList`.
    opens(data, { subjectId, gradeId, editionId }) {
      const count = data?.detailList?.length ?? 0;
      void offerPaper(count, `根据您的筛选条件共为您\n筛选出${count}道错题。`, () =>
        navigate('FilterTopicList', { data: data!, subjectId, gradeId, editionId }),
      );
    },
  },
);

/** Counts them for layered or individual papers, whose questions the server picks. */
export const useCheckAndGetReelCountsMutation = write<ScreeningRequest & { kind: PaperKind }, number | null>({
  path: checkAndGetReelCountsPath,
  loading,
  // `kind` is for `opens` alone and is kept out of the request body.
  body: ({ kind: _, ...request }) => request,
  opens(reply, { kind, pushErrorCount, gradeId, subjectId }) {
    const count = Number(reply);
    // With 30 found and a limit of 10, 10 are taken; with 5 found, 5. A limit of 0 or none takes
    // all 30.
    const taken = Math.min(count, pushErrorCount || count);
    const makeType = kind === PaperKind.layered ? MakeType.layered : MakeType.individual;
    void offerPaper(count, `根据您的条件本次筛选出${count}题，当前将为您生成试卷题目数量为${taken}。`, () =>
      openPaperPublishSetting({ makeType, pushErrorCount, useGradeId: gradeId, useSubjectId: subjectId }),
    );
  },
});
