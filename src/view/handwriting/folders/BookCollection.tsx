/*
 * Hands the user's own notebooks, queried with isFavorite 0, to the shared list.
 */
import { useOwnUserHwDetails } from '@/api/notebooks/notebooks';
import { NotebookList } from '@/view/handwriting/lists/NotebookList';

export default function BookCollection() {
  return <NotebookList query={useOwnUserHwDetails({ isFavorite: 0 })} emptyTitle="暂无收藏内容" hideMenu />;
}
