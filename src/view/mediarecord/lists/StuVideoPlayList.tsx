/*
 * Lists the lessons on a work under two tabs. The route parameters are common to both, and the
 * chosen tab adds either the child or the two published scopes to the query.
 */
import { useState } from 'react';
import { useQueryMicroLessonsWithTeacher } from '@/api/lessons/microLessons';
import { Scope } from '@/domain/lessons/microLesson';
import { useParams } from '@/nav/useParams';
import { share } from './lessonActions';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';
import { MicroFilterView } from './MicroFilterView';

const form: RowForm = { tags: ['wholeWork'], share, buttons: ['play'] };

/** The lessons on a whole work: those made for the child, and the published ones. */
export default function StuVideoPlayList() {
  const { studentId, isQbt, qbId, status, initValue } = useParams('StuVideoPlayList');
  const tabs = [
    { name: '我的微课', filter: { studentId } },
    { name: '公共微课', filter: { isPublishs: [Scope.everybody, Scope.school] } },
  ];
  // Only an `initValue` of 1 opens the child's own tab; another value, or none, opens the
  // published lessons at index 1.
  const [index, setIndex] = useState(initValue === 1 ? 0 : 1);
  const query = useQueryMicroLessonsWithTeacher({ isQbt, qbId, status, ...tabs[index]?.filter });
  return (
    <>
      <MicroFilterView data={tabs} index={index} tabCallback={setIndex} />
      <LessonList key={index} query={query} form={form} />
    </>
  );
}
