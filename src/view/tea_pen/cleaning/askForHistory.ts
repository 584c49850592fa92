import { confirm } from '@/popup/confirm';

/** Whether the school is to keep a record of the writing that is about to be cleared. */
export const askForHistory = async (isHorizontal?: boolean) =>
  !(await confirm({
    title: '是否需要保存历史记录?',
    description: '保存后您可在"笔迹管理"中查看',
    cancelTitle: '需要',
    submitTitle: '暂不',
    isHorizontal,
  }));
