/*
 * Hands the recent works query to a shared list and draws one card for each work that the list
 * yields.
 */
import { useStuRecentWorkData } from '@/api/works/recentWorks';
import { kindOf } from '@/domain/works/work';
import StuTeachingListItem from '@/view/work/cards/StuTeachingListItem';
import { RecentWorks } from './RecentWorks';

export const StuHomeWorkList = () => (
  <RecentWorks query={useStuRecentWorkData()}>
    {(work) => <StuTeachingListItem key={work.id} type={kindOf(work)} item={work} />}
  </RecentWorks>
);
