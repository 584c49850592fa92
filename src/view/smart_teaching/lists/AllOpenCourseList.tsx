/*
 * Lists open courses of the user's own school, narrowed by teacher, grade, subject and days. The
 * filter button changes the state held here, each change makes a new filter for the query, and
 * `RecordList` shows the answer.
 */
import { useState } from 'react';
import { useOwnOpenCourseDetailsV4 } from '@/api/research/records';
import type { Named } from '@/domain/account/user';
import { RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { monthAfter } from '@/domain/time/dayRange';
import { useLoginUserInfo } from '@/store/loginState';
import { RecordCard } from '../cards/RecordCard';
import { FliterButton } from '../filters/FliterButton';
import { useDayRange } from '../filters/useDayRange';
import { useGradeSubjectFilter } from '../filters/useGradeSubjectFilter';
import { RecordList } from './RecordList';

const card = (item: OpenCourse) => <RecordCard item={item} isAll />;

/** The school's open courses; unless days are chosen, those of the coming month. */
export default function AllOpenCourseList() {
  // Read once, at the first render. Calling `Date.now()` in the filter instead would change it at
  // every render, and with it the query.
  const [openedAt] = useState(Date.now);
  const [teacher, setTeacher] = useState<Named>();
  const gradeSubject = useGradeSubjectFilter();
  const days = useDayRange();
  // The two day bounds fall back separately: with only a begin chosen, the end is still a month
  // after `openedAt`.
  const courses = useOwnOpenCourseDetailsV4({
    type: RecordKind.course,
    userId: teacher?.id,
    isOwnQuery: 1,
    organId: useLoginUserInfo()?.organDomain?.id,
    ...gradeSubject.ids,
    beginStartTime: days.range.beginTime ?? openedAt,
    endStartTime: days.range.endTime ?? monthAfter(openedAt),
  });
  return (
    <RecordList query={courses} card={card} emptyTitle="暂无公开课数据 ">
      <FliterButton gradeSubject={gradeSubject} days={days} teacherInfo={teacher} onPressTeacher={setTeacher} needMin />
    </RecordList>
  );
}
