/*
 * Shares a work's document and clears the pen strokes on a work. Sharing goes through
 * openDocument, which has a missing document made before the share view opens. Clearing turns away
 * works that aren't laid and leaves the question and the rest to askToClearAll.
 */
import { useOwnQbMaskPagesMutation } from '@/api/pens/maskPages';
import { isUnlaid, workKeys, workName } from '@/domain/works/work';
import { Toast } from '@/popup/Toast';
import { openShareView } from '@/service/share/ShareView';
import { askToClearAll } from '@/view/tea_pen/clearing/askToClearAll';
import type { CardWork } from './cardWork';
import { openDocument } from './openDocument';

/** Menu entries of both clients. */

export const shareWork = ({ item }: CardWork) =>
  openDocument(item, {
    noQuestions: '请先上传题目',
    // openDocument also passes whether the document is new and the answer's address; sharing uses
    // neither.
    open: (qbrUrl) => openShareView({ qbrId: item.id ?? '', qbrName: workName(item) ?? '', qbrUrl }),
  });

export function askToClearWork({ item, type }: CardWork) {
  if (isUnlaid(item)) return Toast.error('作业未铺智能码，不能进行笔迹清除');
  void askToClearAll({
    title: '您确定清除当前作业所有笔迹以及错题吗？',
    // Called with a student's id, so the pages are read per student and not up front. An empty
    // response gives undefined instead of throwing.
    pagesOf: async (studentId) =>
      (await useOwnQbMaskPagesMutation.send({ ...workKeys(item, type), studentId }))?.dataList,
    noPages: '未查询到底图',
  });
}
