/*
 * Picks one of four bodies by the kind of work and the kind of user; only the students' bodies get
 * the subject.
 */
import { WorkItemType } from '@/config/constants';
import { ownKinds } from '@/domain/works/work';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { isTeacher } from '@/platform/appType';
import { StuTeachingChild, StuWorkChild } from '@/view/student/works/workBodies';
import { PenWorkList, PenWorkTeaching } from '@/view/tea_pen/home/penWorkLists';

/** The works that a system folder stands for. */
export default function SystemBookList() {
  const { name, index, subjectId } = useParams('SystemBookList');
  useNavHeader(name);
  // Teaching is put in front, so index 0 is teaching and index 1 is ownKinds[0]. An index past the
  // end shows nothing.
  const type = [WorkItemType.teaching, ...ownKinds][index];
  if (type === undefined) return null;
  if (type === WorkItemType.teaching)
    return isTeacher() ? <PenWorkTeaching /> : <StuTeachingChild subjectId={subjectId} />;
  return isTeacher() ? <PenWorkList qrType={type} /> : <StuWorkChild type={type} subjectId={subjectId} />;
}
