import { copyText } from '@/platform/clipboard';
import { Toast } from './Toast';

export const copyToClipboard = (text: string) => void copyText(text).then(() => Toast.success('已复制到剪贴板'));
