/*
 * Takes the title and id from the route and leaves the list itself to SyncStudentDetailChild.
 */
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { SyncStudentDetailChild } from '@/view/handwriting/lists/SyncStudentDetailChild';

export default function SyncStudentDetail() {
  const { title, id } = useParams('SyncStudentDetail');
  useNavHeader(title);
  return <SyncStudentDetailChild id={id} />;
}
