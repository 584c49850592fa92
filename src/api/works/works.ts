import { postAPI } from '@/api/core/client';
import { exportQuestionRegroupToWord } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { NewWork } from '@/domain/works/newWork';
import type { QbrClassSet } from '@/domain/works/publishing';
import { includeRouteNames } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { useQuietPublishMutation } from './publishClasses';
import { publishingKeys } from './workKeys';

interface NewWorkWithClasses extends NewWork {
  qbrClassSets?: QbrClassSet[];
}

const addWorkPath = '/qbms/appQbRest/addOwnAppQbr';

async function create({ qbrClassSets = [], ...work }: NewWorkWithClasses) {
  const { name, qrType, subjectId, gradeId, chapterKnowledgeId } = work;
  const { id } = await postAPI<{ id: string }>(addWorkPath, { name, qrType, subjectId, gradeId, chapterKnowledgeId });
  await useQuietPublishMutation.send({ qbId: id, isQbOrQbr: 2, delIds: [], qbrClassSets });
  return id;
}

/** Creates an own work without questions; the reply is its id. */
export const useAddOwnAppQbrMutation = write<NewWorkWithClasses, string>({
  path: addWorkPath,
  post: (work) => create(work).finally(includeRouteNames(['TopicStyle']) ? Toast.loading('正在创建试卷') : undefined),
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
