/*
 * Feeds the recent works query to RecentWorks and draws each work as a card of its kind, keyed by
 * its id.
 */
import { useRecentWorkData } from '@/api/works/recentWorks';
import { kindOf } from '@/domain/works/work';
import { WorkListItem } from '@/view/work/cards/WorkListItem';
import { RecentWorks } from './RecentWorks';

export const HomeWorkList = () => (
  <RecentWorks query={useRecentWorkData()}>
    {(work) => <WorkListItem key={work.id} type={kindOf(work)} item={work} name={work.name} isHome />}
  </RecentWorks>
);
