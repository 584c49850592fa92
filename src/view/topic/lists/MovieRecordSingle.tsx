/*
 * Opens the recording list on a work that `useLessonWork` supplies.
 */
import { useLessonWork } from '../useLessonWork';
import { RecordingList } from './RecordingList';

export default function MovieRecordSingle() {
  return <RecordingList getWork={useLessonWork()} />;
}
