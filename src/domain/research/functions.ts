/*
 * Chooses which functions a record's card offers and words them by what the record already has.
 * The kind decides the set, and a tie or chapter that exists turns "关联" into "切换" or "修改".
 */
import { linkedCourses, RecordKind, type OpenCourse } from './openCourse';

export type FunctionKey =
  'Notes' | 'UpdateCourse' | 'RelatedChapter' | 'RelatedPrepare' | 'RelatedCourse' | 'ChooseCourse' | 'Appraise';

export interface RecordFunction {
  route: FunctionKey;
  name: string;
}

/** The three functions at the foot of a teacher's own card. */
export function functionsOf(record: OpenCourse): RecordFunction[] {
  // `isTied` is judged by truthiness, so a linked record and a count of links both serve; a count
  // of 0 means untied.
  const tie = (what: string, isTied: unknown) => `${isTied ? '切换' : '关联'}${what}`;
  const chapter: RecordFunction = {
    route: 'RelatedChapter',
    name: record.chapterKnowledgeId ? '修改章节' : '关联章节',
  };
  if (record.type === RecordKind.course)
    return [
      { route: 'UpdateCourse', name: '修改公开课' },
      chapter,
      { route: 'RelatedPrepare', name: tie('备课', record.openCourseRelaDomain) },
    ];
  // Only an `isOcScore` of exactly 0 means that the owner has appraised; a missing one offers a
  // first appraisal.
  if (record.type === RecordKind.observation)
    return [
      { route: 'Notes', name: '听课笔迹' },
      { route: 'ChooseCourse', name: tie('公开课', record.openCourseRelaDomain) },
      { route: 'Appraise', name: record.isOcScore === 0 ? '修改评价' : '评价老师' },
    ];
  // Whatever is neither course nor observation ends here, meetings included.
  return [
    { route: 'Notes', name: '备课笔迹' },
    chapter,
    { route: 'RelatedCourse', name: tie('公开课', linkedCourses(record).length) },
  ];
}
