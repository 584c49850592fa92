/*
 * Sends the user's feedback text with a way to reach them and optional addresses.
 */
import { addOwnFeedbackPath } from '@/api/core/paths';
import { write } from '@/api/core/write';

export const useAddOwnFeedbackMutation = write<{ feedbackMsg: string; contactWay: string; feedbackUrls?: string[] }>({
  path: addOwnFeedbackPath,
  loading: '正在提交',
  success: '提交成功',
  closes: true,
});
