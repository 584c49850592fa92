/*
 * Lists the works of one kind and lets a teacher swipe one away. The rows of the query pass
 * through a filter of locally deleted ids and go on to `CardList` with the rest of the query
 * untouched, so paging and read state still come from the query.
 */
import { useState } from 'react';
import { useWorkListData } from '@/api/works/workLists';
import { useDeleteQuestionRegroupsMutation } from '@/api/works/works';
import type { WorkItemType } from '@/config/constants';
import { kindNames, type Work } from '@/domain/works/work';
import { isTeacher } from '@/platform/appType';
import { confirm } from '@/popup/confirm';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import StuTeachingListItem from '@/view/work/cards/StuTeachingListItem';
import { WorkListItem } from '@/view/work/cards/WorkListItem';

interface WorkListProps {
  type: WorkItemType;
  classId?: string;
  subjectId?: string;
}

/** The homework, exams or handouts of a teacher or of the current child. */
export function WorkList({ type, classId, subjectId }: WorkListProps) {
  const query = useWorkListData({ qrType: type, classId, subjectId });
  // The server's list may go on naming a deleted work for a while.
  const [deleted, setDeleted] = useState<string[]>([]);

  // The id joins `deleted` through the mutation's `then`, not on the press, so a declined question
  // changes nothing. The functional update keeps both ids when two deletions overlap: ['a']
  // becomes ['a', 'b'].
  async function remove({ id }: Work) {
    if (!(await confirm({ title: `此操作将会删除该${kindNames[type]}所有数据，确定要删除吗？` }))) return;
    const then = () => setDeleted((ids) => [...ids, id]);
    useDeleteQuestionRegroupsMutation.start({ questionBankId: id }, { then });
  }

  const card = (work: Work) =>
    isTeacher() ? (
      <DeletableCard width={70} onDelete={() => void remove(work)}>
        <WorkListItem type={type} item={work} name={work.name} classId={classId} />
      </DeletableCard>
    ) : (
      <StuTeachingListItem type={type} item={work} />
    );
  // Filtering on each render keeps a deleted work hidden even when a later read names it again.
  const list = query.list.filter(({ id }) => !deleted.includes(id));
  return <CardList query={{ ...query, list }} card={card} emptyTitle={`暂无${kindNames[type]}数据`} />;
}
