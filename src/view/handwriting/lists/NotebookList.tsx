/*
 * Lists the notebooks of whichever query the caller hands in, one card each, and opens the pressed
 * one in `BookDetail`.
 */
import { viewerParams, type userHwDomain } from '@/domain/notebooks/notebook';
import { navigate } from '@/nav/navigation';
import { CardList } from '@/ui/cards/CardList';
import type { ListQuery } from '@/ui/lists/PagedList';
import { NotebookItem } from './NotebookItem';

interface NotebookListProps {
  query: ListQuery<userHwDomain>;
  emptyTitle?: string;
  hideMenu?: boolean;
  /** Whose they are, when not the user's own. */
  student?: { studentId: string; ctchClassId?: string };
}

export function NotebookList({ query, emptyTitle = '暂无笔记本', hideMenu, student }: NotebookListProps) {
  function open(item: userHwDomain) {
    // A notebook whose `isSyncStudent` is 0 does not open. `student` is spread last, so its ids
    // win over those from `viewerParams`; without it nothing is added, and `BookDetail` goes by
    // `studentId`.
    if (item.isSyncStudent !== 0) navigate('BookDetail', { ...viewerParams(item), ...student });
  }
  return (
    <CardList
      query={query}
      emptyTitle={emptyTitle}
      card={(item) => <NotebookItem item={item} hideMenu={hideMenu} onPress={() => open(item)} />}
    />
  );
}
