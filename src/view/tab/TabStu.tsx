/*
 * Puts the student's top view and work list into the shared home page.
 */
import { RecentlyWorkKey } from '@/api/core/keys';
import { HomePage } from './HomePage';
import { StuHomeTopView } from './StuHomeTopView';
import { StuHomeWorkList } from './StuHomeWorkList';

export { InitApp } from '@/service/initApp/InitApp';

/**
 * A constant outside the component, so each render passes the same array.
 */
const refreshed = [RecentlyWorkKey];

/** The home page of students and parents. */
export default function TabStu() {
  return (
    <HomePage top={<StuHomeTopView />} refreshed={refreshed}>
      <StuHomeWorkList />
    </HomePage>
  );
}
