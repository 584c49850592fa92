/*
 * Asks for confirmation and sends the delete only on a yes, with `then` passed along to the
 * request.
 */
import { useDeleteOpenCoursesMutation } from '@/api/research/records';
import type { OpenCourse } from '@/domain/research/openCourse';
import { deleteQuestion } from '@/domain/research/pageTexts';
import { confirm } from '@/popup/confirm';
import { store } from '@/store/store';

export async function deleteRecord(record: OpenCourse, then?: () => void) {
  // Reads the store directly, as no hook can be used here; the question fits the tab that is open
  // at the time of the call.
  const title = deleteQuestion(record, store.getState().smart.tabName);
  if (await confirm({ title })) useDeleteOpenCoursesMutation.start([{ id: record.id }], { then });
}
