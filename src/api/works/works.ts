import { exportQuestionRegroupToWord } from '@/api/core/paths';
import { write } from '@/api/core/write';

interface WorkDocument {
  wordUrl?: string;
  answerUrl?: string;
}

const exportWork = { path: exportQuestionRegroupToWord, loading: '正在生成' };

/** Makes the document of an own work. */
export const useWorkExportQuestion = write<{ id: string }, WorkDocument | null>({ ...exportWork, success: '生成成功' });

/** The same for those who go on to look at it. */
export const useQuietWorkExportMutation = write<{ id: string }, WorkDocument | null>(exportWork);
