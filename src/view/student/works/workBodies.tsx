import type { WorkItemType } from '@/config/constants';
import { WorkList } from '@/view/work/lists/WorkList';
import WorkTeachingList from '@/view/work/lists/WorkTeachingList';

/** The current child's teaching aids of a subject. */
export const StuTeachingChild = ({ subjectId }: { subjectId?: string }) => <WorkTeachingList subjectId={subjectId} />;

/** Its homework, exams or handouts. */
export const StuWorkChild = ({ subjectId, type }: { subjectId?: string; type: WorkItemType }) => (
  <WorkList type={type} subjectId={subjectId} />
);
