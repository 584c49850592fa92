/*
 * Copies a text and tells the outcome by a toast, not to the caller.
 */
import { copyText } from '@/platform/device/clipboard';
import { Toast } from './Toast';

export const copyToClipboard = (text: string, success = '已复制到剪贴板') =>
  void copyText(text).then(
    () => Toast.success(success),
    () => Toast.error('复制失败'),
  );
