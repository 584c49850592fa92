import { confirm } from '@/popup/confirm';
import { clearPages, type Clearing } from './clearPages';

/** Clears the page on show, once the user agrees. */
export async function askToClearPages(clearing: Clearing, isHorizontal?: boolean): Promise<void> {
  if (await confirm({ title: '您确定清除本页所有笔迹以及错题吗？', isHorizontal })) await clearPages(clearing);
}
