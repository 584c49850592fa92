import { useParams } from '@/nav/useParams';
import { RecordingList } from './RecordingList';

export default function MovieRecordSingleV2() {
  return <RecordingList {...useParams('MovieRecordSingleV2')} />;
}
