/*
 * Turns the home folders into tabs, with the folder names as titles and a list under each; until
 * there are folders, the query's own state stands in their place.
 */
import { useTopMenuData } from '@/api/notebooks/handwriting';
import { WorkItemType } from '@/config/constants';
import { folderName } from '@/domain/notebooks/folder';
import { cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import { ListState } from '@/ui/lists/ListState';
import { FolderTab } from '@/view/handwriting/lists/FolderTab';
import { managerSlot } from '@/view/handwriting/lists/managerSlot';
import { PenWorkList, PenWorkTeaching } from './penWorkLists';

/**
 * Picked by the tab's place, not by the folder: places 0 to 2 find a scene here, and place 3 finds
 * none, so it falls to `FolderTab` with `folders[3]`.
 */
const firstScenes = [
  () => <PenWorkTeaching />,
  () => <PenWorkList qrType={WorkItemType.work} />,
  () => <PenWorkList qrType={WorkItemType.exam} />,
];

/** One tab a home folder; the first three show works, whatever they are called. */
export function PenWorkTab() {
  const query = useTopMenuData();
  const folders = query.list;
  if (folders.length === 0) return <ListState query={query} empty={null} />;
  return (
    <TabView
      data={folders.map(folderName)}
      renderScene={(index) => firstScenes[index]?.() ?? <FolderTab folder={folders[index]!} />}
      {...managerSlot}
      tabbarContainerStyle={cardListStyles.tabs}
    />
  );
}
