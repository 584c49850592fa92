/*
 * Lists lessons under three tabs, each of which carries its own filter and row form, so that one
 * index switches both. The route parameters apply to all tabs, and the filter of the chosen tab is
 * spread after them into a single query.
 */
import { useState } from 'react';
import { useQueryMicroLessonsWithTeacher } from '@/api/lessons/microLessons';
import { Review, Scope } from '@/domain/lessons/microLesson';
import { useParams } from '@/nav/useParams';
import { isTeacher } from '@/platform/appType';
import { useLoginUserInfo, useLoginUserOrgan } from '@/store/loginState';
import { changeScope } from './lessonActions';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';
import { MicroFilterView } from './MicroFilterView';

const others: RowForm = { tags: ['review'], buttons: ['play'] };
/**
 * `others` is spread first, so its review tag is kept while the buttons are replaced and sharing
 * is added.
 */
const own: RowForm = { ...others, share: changeScope, buttons: isTeacher() ? ['delete', 'play'] : ['play'] };

/** The lessons of a question or a work: the teacher's own, the school's and the public ones. */
export default function VideoPlayListClassfy() {
  const { topicId, studentId, qbId, periodId } = useParams('VideoPlayListClassfy');
  const teacherId = useLoginUserInfo()?.id;
  const organId = useLoginUserOrgan()?.organId;
  // The first tab sets no `status`, so teachers also find their lessons that have not passed; the
  // other two ask for passed ones.
  const tabs = [
    { name: '我的微课', filter: { teacherId }, form: own, emptyTitle: '您还没有上传微课视频哦' },
    { name: '校级微课', filter: { organId, isPublish: Scope.school, status: Review.passed }, form: others },
    { name: '公共微课', filter: { isPublish: Scope.everybody, status: Review.passed }, form: others },
  ];
  // Doubles as the `key` of the list: another tab mounts a new list, without the state of the last
  // one.
  const [index, setIndex] = useState(0);
  // The index is 0 or the place of a pressed tab from this same array, so there is an entry for
  // it.
  const { filter, form, emptyTitle } = tabs[index]!;
  const query = useQueryMicroLessonsWithTeacher({
    topicId,
    studentId,
    qbId,
    periodId,
    isQbt: qbId ? 1 : undefined,
    ...filter,
  });
  return (
    <>
      <MicroFilterView data={tabs} index={index} tabCallback={setIndex} />
      <LessonList key={index} query={query} form={form} emptyTitle={emptyTitle} />
    </>
  );
}
