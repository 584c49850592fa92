import { useQuietWorkExportMutation } from '@/api/works/works';
import { WorkItemType } from '@/config/constants';
import { documentState, type Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { store } from '@/store/store';

function showMade(name: string, qbrUrl?: string) {
  if (!qbrUrl) return Toast.error('文件资源错误');
  // The same address may hold another document by now.
  navigate('PreviewPdf', { qbrName: name, qbrUrl, needReload: qbrUrl === store.getState().smart.globalUrl });
}

/** Shows an own work's document, made anew where it isn't there yet. */
export function previewWork(work: Work, type: WorkItemType, title = work.name) {
  if (type === WorkItemType.teaching) return;
  const state = documentState(work);
  if (state === 'none') Toast.error('当前作业暂无题目');
  if (state === 'unmade')
    useQuietWorkExportMutation.start({ id: work.id }, { moves: (made) => showMade(work.name, made?.wordUrl) });
  if (state === 'ready') navigate('PreviewPdf', { qbrName: title, qbrUrl: work.wordUrl! });
}
