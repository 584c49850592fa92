/*
 * Creates, deletes and exports own works, each through a hook built with write. Creation goes
 * through makeWorkOnce, and both a new work and one that is taken up pass through enter before the
 * caller has its id.
 */
import { postAPI } from '@/api/core/client';
import { exportQuestionRegroupToWord, updateQbAndClassV2sPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { NewWork } from '@/domain/works/newWork';
import { includeRouteNames } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { makeWorkOnce } from './makeWorkOnce';
import { publishingKeys } from './workKeys';

const addWorkPath = '/qbms/appQbRest/addOwnAppQbr';

/**
 * Answers with the id that it was given, not with the server's reply, so make and takeUp end
 * alike.
 */
async function enter({ id }: { id: string }) {
  await postAPI(updateQbAndClassV2sPath, { qbId: id, isQbOrQbr: 2, delIds: [], qbrClassSets: [] });
  return id;
}

function create({ name, qrType, subjectId, gradeId, chapterKnowledgeId }: NewWork) {
  // Copied field by field, so that anything else on the given object is not sent.
  const work = { name, qrType, subjectId, gradeId, chapterKnowledgeId };
  return makeWorkOnce({
    of: work,
    sent: work,
    isIt: ({ createStatus }) => createStatus === 1,
    make: async () => enter(await postAPI<{ id: string }>(addWorkPath, work)),
    takeUp: ([made]) => enter(made!),
  });
}

/** Creates an own work without questions; the reply is its id. */
export const useAddOwnAppQbrMutation = write<NewWork, string>({
  path: addWorkPath,
  // The argument of finally is evaluated at once, so the toast shows while the work is being made,
  // and what Toast.loading returns runs when that succeeds or fails; undefined passes the outcome
  // on unchanged.
  post: (work) => create(work).finally(includeRouteNames(['TopicStyle']) ? Toast.loading('正在创建试卷') : undefined),
  refresh: publishingKeys,
});

/** Deletes an own work or an answer card. */
export const useDeleteQuestionRegroupsMutation = write<{ questionBankId: string }>({
  path: '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById',
  loading: '正在处理',
  success: '删除成功',
  refresh: publishingKeys,
});

interface WorkDocument {
  wordUrl?: string;
  answerUrl?: string;
}
type Export = { id: string; isQueryEs?: number };

const exportWork = { path: exportQuestionRegroupToWord, loading: '正在生成' };

/** Makes the document of an own work. */
export const useWorkExportQuestion = write<Export, WorkDocument | null>({ ...exportWork, success: '生成成功' });

/** The same for those who go on to look at it. */
export const useQuietWorkExportMutation = write<Export, WorkDocument | null>(exportWork);
