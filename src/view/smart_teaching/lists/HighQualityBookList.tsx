/*
 * Lists quality records across the schools of the user's district. It works in two stages: the
 * district's schools are read first, and their ids then limit the query for records. Until the
 * schools are there, `RecordList` is given the state of the school query with an empty list, so
 * that loading or failure there shows in the same place. The filters on top narrow the records by
 * chapter and by school.
 */
import { useState } from 'react';
import { useOrgans } from '@/api/account/organs';
import { useOwnOpenCourseDetailsV4 } from '@/api/research/records';
import { useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';
import { idsOf } from '@/domain/account/user';
import { RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import type { ChosenChapter } from '@/service/chapters/useChapterChoice';
import { useLoginUserInfo } from '@/store/loginState';
import { BookItemHigh } from '../cards/BookItemHigh';
import { TopFilter } from '../filters/TopFilter';
import { RecordList } from './RecordList';

/**
 * A kind that is missing here gets the open course texts as its fallback.
 */
const texts = new Map<number, { title: string; word: string }>([
  [RecordKind.observation, { title: '优质听课', word: '听课本' }],
  [RecordKind.preparation, { title: '优质备课', word: '备课本' }],
]);

const card = (item: OpenCourse) => <BookItemHigh item={item} />;

/** The district's records of one kind that were marked as quality. */
export default function HighQualityBookList() {
  const { type } = useParams('HighQualityBookList');
  const { title, word } = texts.get(type) ?? { title: '全校公开课', word: '公开课' };
  useNavHeader(title);
  const district = useOrgans(useLoginUserInfo()?.organDomain?.areaId);
  const [chapter, setChapter] = useState<Partial<ChosenChapter>>({});
  // No school is chosen at -1: `district.list[-1]` is undefined, so `where` holds the ids of all
  // listed schools. At 0 it holds just the id of the first.
  const [schoolIndex, onPressSchool] = useState(-1);
  const school = district.list[schoolIndex];
  const where = school ? { organId: school.id } : { organIds: idsOf(district.list) };
  // Tests for an answer, not for its length. Before it, `idsOf` would be given an empty list, so
  // the records query is held back.
  const hasSchools = !!district.data;
  const records = useOwnOpenCourseDetailsV4(
    { type, isOwnQuery: 1, chapterKnowledgeId: chapter.id, isShare: 0, queryAppends: ['organ'], ...where },
    hasSchools,
  );
  return (
    <RecordList query={hasSchools ? records : { ...district, list: [] }} card={card} emptyTitle={`暂无优质${word}数据`}>
      <TopFilter
        type={type}
        grades={useGradeQuery(1)}
        subjects={useSubjectQuery()}
        chapter={chapter}
        onChange={setChapter}
        schools={{ organDomains: district.list, schoolIndex, onPressSchool }}
      />
    </RecordList>
  );
}
