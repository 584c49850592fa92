import { useQuietWorkExportMutation, useWorkExportQuestion } from '@/api/works/works';
import { WorkItemType } from '@/config/constants';
import { documentState, type Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { store } from '@/store/store';
import type { CardWork } from './cardWork';

interface DocumentUse {
  /** The toast for a work without questions. */
  noQuestions: string;
  isQuiet?: boolean;
  open: (address: string, isNew: boolean, answerUrl?: string) => void;
}

/** Gets at a work's document, which is made first where it isn't there yet. */
export function openDocument(work: Work, { noQuestions, isQuiet, open }: DocumentUse) {
  const state = documentState(work);
  if (state === 'none') Toast.error(noQuestions);
  if (state === 'ready') open(work.wordUrl!, false, work.answerUrl);
  if (state !== 'unmade') return;
  (isQuiet ? useQuietWorkExportMutation : useWorkExportQuestion).start(
    { id: work.id },
    { opens: (made) => (made?.wordUrl ? open(made.wordUrl, true, made.answerUrl) : Toast.error('文件资源错误')) },
  );
}

export function previewWork({ item, type }: CardWork) {
  if (type === WorkItemType.teaching) return;
  openDocument(item, {
    noQuestions: '当前作业暂无题目',
    isQuiet: true,
    open(qbrUrl, isNew) {
      // The same address may hold another document by now.
      const needReload = isNew && qbrUrl === store.getState().smart.globalUrl;
      navigate('PreviewPdf', { qbrName: item.name, qbrUrl, needReload });
    },
  });
}
