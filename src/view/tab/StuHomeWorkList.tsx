import { useStuRecentWorkData } from '@/api/recentWorks';
import { kindOf } from '@/domain/work';
import StuTeachingListItem from '@/service/works/StuTeachingListItem';
import { RecentWorks } from './RecentWorks';

export const StuHomeWorkList = () => (
  <RecentWorks query={useStuRecentWorkData()}>
    {(work) => <StuTeachingListItem key={work.id} type={kindOf(work)} item={work} />}
  </RecentWorks>
);
