/*
 * Shows the records whose ids came with the route, using cards in their detail form. The filter is
 * fixed by the route, so there is nothing to choose here.
 */
import { useOwnOpenCourseDetailsV3 } from '@/api/research/records';
import type { OpenCourse } from '@/domain/research/openCourse';
import { useParams } from '@/nav/useParams';
import { useSelector } from '@/store/store';
import { RecordCard } from '../cards/RecordCard';
import { RecordList } from './RecordList';

const card = (item: OpenCourse) => <RecordCard item={item} isFromDetail />;

/** The records that another one is linked to. */
export default function SinglBookList() {
  const { type, ids } = useParams('SinglBookList');
  // Goes into the text for an empty list, to name what the user could create.
  const tabName = useSelector(({ smart }) => smart.tabName);
  return (
    <RecordList
      query={useOwnOpenCourseDetailsV3({ type, ids })}
      card={card}
      emptyTitle={`暂无内容， 您可以创建${tabName}`}
    />
  );
}
