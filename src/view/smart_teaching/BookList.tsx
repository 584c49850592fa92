/*
 * Lists the signed-in teacher's records of one kind, with a filter suited to that kind. Meetings
 * are narrowed by a range of days, other kinds by chapter. Both filters feed the same query, and
 * its result is drawn as cards that can be deleted.
 */
import { useState } from 'react';
import { useOwnOpenCourseDetailsV3 } from '@/api/research/records';
import { useSubjectQuery } from '@/api/shell/lookups';
import { useGradeScopeV2 } from '@/api/works/textbooks';
import { idsOf } from '@/domain/account/user';
import { isMeeting, RecordKind, type OcTypeOrgan, type OpenCourse } from '@/domain/research/openCourse';
import type { ChosenChapter } from '@/service/chapters/useChapterChoice';
import { useLoginUserGradeEditionSubject, useLoginUserInfo } from '@/store/loginState';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { RecordCard } from './cards/RecordCard';
import { deleteRecord } from './deleteRecord';
import { FliterButton } from './filters/FliterButton';
import { TopFilter } from './filters/TopFilter';
import { useDayRange } from './filters/useDayRange';

const card = (item: OpenCourse) => (
  <DeletableCard width={70} onDelete={() => void deleteRecord(item)}>
    <RecordCard item={item} />
  </DeletableCard>
);

/** The teacher's own records of one kind. */
export function BookList({ type, name }: OcTypeOrgan) {
  const { grades, subjects, editions } = useLoginUserGradeEditionSubject();
  // Hooks must run in the same order on each render, so these wider lists are fetched for every
  // kind and chosen from below.
  const observable = { grades: useGradeScopeV2(idsOf(grades), idsOf(editions)), subjects: useSubjectQuery() };
  const [chapter, setChapter] = useState<Partial<ChosenChapter>>({});
  const days = useDayRange();
  const userId = useLoginUserInfo()?.id;
  // Both filters are passed every time. The one without a control on screen keeps its starting
  // value, and the chapter id is undefined until a chapter is chosen.
  const records = useOwnOpenCourseDetailsV3({
    type,
    userId,
    isOwnQuery: 0,
    chapterKnowledgeId: chapter.id,
    ...days.range,
  });
  // Observation records are filtered by the looked-up grades and subjects; other kinds use the
  // teacher's own.
  const lists = type === RecordKind.observation ? observable : { grades, subjects };
  return (
    <>
      {isMeeting(type) ? (
        <FliterButton days={days} />
      ) : (
        <TopFilter type={type} {...lists} chapter={chapter} onChange={setChapter} />
      )}
      <CardList query={records} card={card} emptyTitle={`暂无内容， 您可以创建${name}`} />
    </>
  );
}
