/*
 * Opens the recording list on a given work, whose `oldList` questions stay unshown.
 */
import { useParams } from '@/nav/useParams';
import { RecordingList } from './RecordingList';

export default function MovieRecordSingleV2() {
  const { qbId, oldList } = useParams('MovieRecordSingleV2');
  return <RecordingList getWork={() => Promise.resolve({ qbId })} oldList={oldList} />;
}
