/*
 * Puts a teacher's works into tabs below a class picker: teaching first, then each own kind of
 * work, then the folders. The chosen class is held here and handed to each page, so it stays the
 * same when the tab changes.
 */
import { useState } from 'react';
import { useTopMenuData } from '@/api/notebooks/handwriting';
import { WorkItemType } from '@/config/constants';
import { folderName, isSystemFolder } from '@/domain/notebooks/folder';
import { kindNames, ownKinds } from '@/domain/works/work';
import { cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import { FolderTab } from '@/view/handwriting/lists/FolderTab';
import { managerSlot } from '@/view/handwriting/lists/managerSlot';
import { WorkClassList } from './lists/WorkClassList';
import { WorkList } from './lists/WorkList';
import WorkTeachingList from './lists/WorkTeachingList';

/** All of a teacher's works and folders, by class. */
export default function Work() {
  // Undefined until `WorkClassList` reports a class through its callback, so the pages must cope
  // with none.
  const [classId, setClassId] = useState<string>();
  const folders = useTopMenuData().list.filter((folder) => !isSystemFolder(folder));
  // Titles and pages are kept in one list because `TabView` knows a tab only by its index. The
  // folders come last, so their arrival doesn't shift the tabs before them.
  const tabs = [
    { title: kindNames[WorkItemType.teaching], page: <WorkTeachingList classId={classId} /> },
    ...ownKinds.map((type) => ({ title: kindNames[type], page: <WorkList type={type} classId={classId} /> })),
    ...folders.map((folder) => ({
      title: folderName(folder),
      page: <FolderTab folder={folder} hideClass classId={classId} />,
    })),
  ];
  return (
    <>
      <WorkClassList callback={({ id }) => setClassId(id)} />
      <TabView
        data={tabs.map(({ title }) => title)}
        renderScene={(index) => tabs[index]?.page}
        {...managerSlot}
        tabbarContainerStyle={cardListStyles.tabs}
      />
    </>
  );
}
