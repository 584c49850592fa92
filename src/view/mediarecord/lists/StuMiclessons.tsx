/*
 * Lists passed lessons for a child on three tabs. Each tab brings a filter that is spread into one
 * common query beside the knowledge point ids. The keys of that filter steer the page too:
 * `teacherId` brings up the teacher bar, and `organId` narrows the teacher sheet to the school.
 * The chosen teacher and point outlast a change of tab.
 */
import { useState } from 'react';
import { useQueryMicroLessonsWithTeacherPage } from '@/api/lessons/microLessons';
import { Review, Scope, type MicroLessonTeacher } from '@/domain/lessons/microLesson';
import { useLoginUserStudent } from '@/store/loginState';
import { FilterLine, useKnowledgeFilter, type FilterBar } from './FilterLine';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';
import { MicroFilterView } from './MicroFilterView';
import { selectTeacher } from './PopSelectTeacher';

const form: RowForm = { isLibrary: true, tags: ['kind', 'teacher', 'course'], buttons: ['download', 'play'] };

/** The lessons that the current child may see. */
export default function StuMiclessons() {
  const student = useLoginUserStudent();
  const { bar, chapterKnowledgeIds } = useKnowledgeFilter();
  const [teacher, setTeacher] = useState<MicroLessonTeacher>();
  const teacherId = teacher?.teacherId;
  // The `in` checks below look for a key, not for its value, so `teacherId` has to be listed even
  // while it is undefined; otherwise the bar to choose a teacher would be missing until one was
  // chosen.
  const tabs = [
    { name: '我的微课', filter: { studentId: student?.id } },
    { name: '本校微课', filter: { isPublish: Scope.school, organId: student?.organDomain?.id, teacherId } },
    { name: '公共微课', filter: { isPublish: Scope.everybody, teacherId } },
  ];
  const [index, setIndex] = useState(0);
  const { filter } = tabs[index]!;
  const query = useQueryMicroLessonsWithTeacherPage({
    isQbts: [0, 1],
    status: Review.passed,
    chapterKnowledgeIds,
    ...filter,
  });

  const teacherBar: FilterBar = {
    name: '老师',
    chosen: teacher && (teacher.teacherName ?? ''),
    flex: 1,
    // The sheet marks its row by `id`, whereas the query filters by `teacherId`.
    choose: () => selectTeacher({ selectId: teacher?.id, needOrgan: 'organId' in filter, onInfoChanged: setTeacher }),
    clear: () => setTeacher(undefined),
  };
  return (
    <>
      <MicroFilterView data={tabs} index={index} tabCallback={setIndex} />
      <FilterLine bars={'teacherId' in filter ? [bar, teacherBar] : [bar]} />
      <LessonList key={index} query={query} form={form} />
    </>
  );
}
