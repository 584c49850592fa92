import { confirm } from '@/popup/confirm';

/** Whether the school is to keep a record of the writing that is about to be cleared; undefined: nothing is cleared. */
export async function askForHistory(isHorizontal?: boolean) {
  const isForgotten = await confirm({
    title: '是否需要保存历史记录?',
    description: '保存后您可在"笔迹管理"中查看',
    cancelTitle: '需要',
    submitTitle: '暂不',
    isHorizontal,
  });
  return isForgotten === undefined ? undefined : !isForgotten;
}
