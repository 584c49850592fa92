/*
 * Feeds two kinds of list into the same card: teaching periods through `AidList`, and works of a
 * given type through `CardList`. Both ask with `isPenWrite: 0`.
 */
import { useWorkListData } from '@/api/works/workLists';
import { WorkItemType } from '@/config/constants';
import { kindNames } from '@/domain/works/work';
import { CardList } from '@/ui/cards/CardList';
import { AidList } from '@/view/work/lists/AidList';
import { PenWorkListItem } from './PenWorkListItem';

/**
 * A period's name hangs on its `periodDomain`, which may be absent; the card then gets an empty
 * name.
 */
export const PenWorkTeaching = () => (
  <AidList
    filter={{ isPenWrite: 0 }}
    hidePicker
    card={(period) => (
      <PenWorkListItem item={period} name={period.periodDomain?.name ?? ''} type={WorkItemType.teaching} />
    )}
  />
);

/** The teacher's homework, exams or handouts that pens can write on. */
export const PenWorkList = ({ qrType }: { qrType: WorkItemType }) => (
  <CardList
    query={useWorkListData({ qrType, isPenWrite: 0 })}
    emptyTitle={`暂无${kindNames[qrType]}数据`}
    card={(work) => <PenWorkListItem item={work} name={work.name ?? ''} type={qrType} />}
  />
);
