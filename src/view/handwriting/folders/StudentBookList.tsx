import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useUserHwDetails } from '@/api/notebooks/notebooks';
import { viewerParams } from '@/domain/notebooks/notebook';
import { replaceRoute } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { NotebookList } from '@/view/handwriting/lists/NotebookList';

/** What a student keeps in a gathering folder; his only notebook opens in its place. */
export default function StudentBookList() {
  const { title, hwcId, userOrStudentId: studentId, ctchClassId } = useParams('StudentBookList');
  useNavHeader(title);
  const query = useUserHwDetails({ userHwcId: hwcId, userOrStudentId: studentId });
  // A list from an earlier visit may have grown since.
  const isCurrent = query.isSuccess && query.isFetchedAfterMount && !query.isFetching;
  const only = useIsFocused() && isCurrent && query.list.length === 1 ? query.list[0] : undefined;
  useEffect(() => {
    if (only) replaceRoute('BookDetail', { ...viewerParams(only), studentId, ctchClassId });
  }, [only, studentId, ctchClassId]);
  return <NotebookList query={query} student={{ studentId, ctchClassId }} hideMenu />;
}
