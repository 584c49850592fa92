import { exportQuestionRegroupToWord } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { QbrClassSet } from '@/domain/works/publishing';
import { includeRouteNames } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { cardListKeys } from './answerCards';
import { useQuietPublishMutation } from './publishClasses';
import { publishingKeys } from './workKeys';

interface NewWork {
  name?: string;
  qrType?: number;
  subjectId?: string;
  gradeId?: string;
  chapterKnowledgeId?: string;
  qbrClassSets?: QbrClassSet[];
}

const useAddWork = write<NewWork, { id: string }>({
  path: '/qbms/appQbRest/addOwnAppQbr',
  body: ({ name, qrType, subjectId, gradeId, chapterKnowledgeId }) => ({
    name,
    qrType,
    subjectId,
    gradeId,
    chapterKnowledgeId,
  }),
});

/** Creates an own work without questions; the reply is its id. A loading toast stays for the caller's next step. */
export const useAddOwnAppQbrMutation = write<NewWork, string>({
  path: '/qbms/appQbRest/addOwnAppQbr',
  async post(work) {
    if (includeRouteNames(['TopicStyle'])) Toast.loading('正在创建试卷');
    const { id } = await useAddWork.send(work);
    await useQuietPublishMutation.send({ qbId: id, isQbOrQbr: 2, delIds: [], qbrClassSets: work.qbrClassSets ?? [] });
    return id;
  },
});

/** Deletes an own work or an answer card; `classId` is that of the list of cards in which it stood. */
export const useDeleteQuestionRegroupsMutation = write<{ questionBankId: string; classId?: string }>({
  path: '/qbms/userQuestionBankRest/deleteOwnQbrUserQuestionBankById',
  loading: '正在处理',
  success: '删除成功',
  body: ({ questionBankId }) => ({ questionBankId }),
  refresh: ({ classId }) => [...publishingKeys, ...cardListKeys(classId ? [classId] : [])],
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
