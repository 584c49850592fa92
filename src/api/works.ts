import { exportQuestionRegroupToWord } from './paths';
import { write } from './write';

export interface WorkDocument {
  wordUrl?: string;
  answerUrl?: string;
}

const exportWork = { path: exportQuestionRegroupToWord, loading: '正在生成' };
const exportQuietly = write<{ id: string }, WorkDocument | null>(exportWork);
const exportAloud = write<{ id: string }, WorkDocument | null>({ ...exportWork, success: '生成成功' });

/** Makes the document of an own work; quietly for those who go on to look at it. */
export const useWorkExportQuestion = (isQuiet: boolean) => (isQuiet ? exportQuietly : exportAloud);
