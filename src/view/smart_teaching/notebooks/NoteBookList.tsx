/*
 * Shows notebooks in tabs that come with the route. `KindTabs` asks for a page per kind, each page
 * reads the notebooks of its own `hwType`, and pressing a row opens that notebook at its first
 * page.
 */
import { useOwnBTHwDetails } from '@/api/research/researchNotebooks';
import type { BTHwDetail } from '@/domain/research/management';
import type { OcTypeOrgan } from '@/domain/research/openCourse';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { icon_book } from '@/ui/images';
import { KindTabs } from '../KindTabs';
import { ItemRow } from '../lists/ItemRow';
import { RecordList } from '../lists/RecordList';

/**
 * The whole notebook goes along with the route, because the next screen takes its id and owner
 * from it and does not look them up.
 */
const card = (item: BTHwDetail) => (
  <ItemRow
    name={item.name}
    icon={icon_book}
    note={`时间：${formatDate(item.createTime, 'yyyy.MM.dd HH:mm:ss')}`}
    onPress={() => navigate('CleanStrokerPage', { item, userOrStudentId: item.userOrStudentId, currentIndex: 0 })}
  />
);

/**
 * A component of its own, so that the query hook runs once per tab and not inside the callback
 * given to `KindTabs`.
 */
const Notebooks = ({ name, hwType }: OcTypeOrgan) => (
  <RecordList query={useOwnBTHwDetails(hwType)} card={card} emptyTitle={`您还没有${name}本`} />
);

/** The teacher's research notebooks, a tab for each kind. */
export default function NoteBookList() {
  const { tabData, initIndex } = useParams('NoteBookList');
  return <KindTabs kinds={tabData} initialPage={initIndex} page={(kind) => <Notebooks {...kind} />} />;
}
