/*
 * Puts the teacher's top view and work list into the shared home page and lays the mask progress
 * beside it, while a hook keeps the menu up to date.
 */
import { RecentlyWorkKey, StudentMaskDataKey } from '@/api/core/keys';
import { FunctionMaskPageDataKey } from '@/api/pens/functionPages';
import { UserWeeklyQbrsKey } from '@/api/works/weeklyPapers';
import { MaskProgress } from '@/view/laying_code/MaskProgress';
import { HomePage } from './HomePage';
import { HomeTopView } from './HomeTopView';
import { HomeWorkList } from './HomeWorkList';
import { useAutoRefreshMenuData } from './savedMenu';

export { InitApp } from '@/service/initApp/InitApp';

/**
 * Built once outside the component, so HomePage gets the same array on each render.
 */
const refreshed = [RecentlyWorkKey, UserWeeklyQbrsKey, StudentMaskDataKey, FunctionMaskPageDataKey];

/** The teacher's home page. */
export default function Tab1() {
  useAutoRefreshMenuData();
  return (
    <>
      <HomePage top={<HomeTopView />} refreshed={refreshed}>
        <HomeWorkList />
      </HomePage>
      <MaskProgress />
    </>
  );
}
