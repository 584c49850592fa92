import { useRecentWorkData } from '@/api/recentWorks';
import { kindOf } from '@/domain/work';
import { WorkListItem } from '@/service/works/WorkListItem';
import { RecentWorks } from './RecentWorks';

export const HomeWorkList = () => (
  <RecentWorks query={useRecentWorkData()}>
    {(work) => <WorkListItem key={work.id} type={kindOf(work)} item={work} name={work.name} />}
  </RecentWorks>
);
