import { confirm } from '@/popup/confirm';
import { clearPages, type Clearing } from './clearPages';

/** Clears the page on show, once the user agrees: several, if its writers have pages of their own there. */
export async function askToClearPages(clearing: Clearing | Clearing[], isHorizontal?: boolean): Promise<void> {
  if (await confirm({ title: '您确定清除本页所有笔迹以及错题吗？', isHorizontal }))
    await clearPages(...[clearing].flat());
}
