/*
 * Opens a linked work through `openDocument`, supplying the text for a work without questions and
 * the way to its PDF preview.
 */
import type { Work } from '@/domain/works/work';
import { navigate, replaceRoute } from '@/nav/navigation';
import { openDocument } from '@/view/work/cards/openDocument';

export const previewLinkedWork = (work: Work) =>
  openDocument(work, {
    noQuestions: '该作业没有题目',
    open: (qbrUrl, isNew, answerUrl) =>
      (isNew ? replaceRoute : navigate)('PreviewPdf', { qbrName: work.name, qbrUrl, answerUrl }),
  });
