/*
 * Shows the lessons of the logged-in teacher as a library, with a filter by knowledge point and
 * with sharing, renaming and deletion. The ids from the filter hook go into the query, and the
 * list draws its result in the form given here.
 */
import { useQueryMicroLessonsWithTeacher } from '@/api/lessons/microLessons';
import { useLoginUserInfo } from '@/store/loginState';
import { FilterLine, useKnowledgeFilter } from './FilterLine';
import { changeScope, remove, rename } from './lessonActions';
import { LessonList } from './LessonList';
import type { RowForm } from './LessonRow';

const form: RowForm = {
  isLibrary: true,
  tags: ['kind', 'review'],
  buttons: ['link', 'downloadOwn', 'playOwn'],
  share: changeScope,
  rename,
  // The wrapper adds the question to be confirmed and drops what `remove` returns.
  remove: (lesson) => void remove(lesson, '确定要删除吗？'),
};

/** All that a teacher has recorded. */
export default function Miclessons() {
  const { bar, chapterKnowledgeIds } = useKnowledgeFilter();
  const teacherId = useLoginUserInfo()?.id;
  const query = useQueryMicroLessonsWithTeacher({
    teacherId,
    isQbts: [0, 1],
    chapterKnowledgeIds,
    queryAppends: ['qbt', 'qb'],
  });
  return (
    <>
      <FilterLine bars={[bar]} />
      <LessonList query={query} form={form} emptyTitle="暂无微课数据" />
    </>
  );
}
