/*
 * Turns the filter of the book of wrong questions into a request to the school and into a label
 * for the user. Both read the same course, whose `termIndex` picks a semester for the request and
 * a word for the label.
 */
import { semesters } from '@/config/constants';
import type { Grade, Named } from '@/domain/account/user';
import { wholePercent } from '@/domain/numbers';
import { screeningOptions } from '@/domain/papers/paperOptions';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { noTerm, termWords } from './terms';

export interface WrongQuestion extends QuestionBankTopicDomain {
  subjectId?: string;
  gradeId?: string;
}

interface Course {
  gradeId?: string;
  subjectId?: string;
  /**
   * A place in `semesters` and `termWords`, or `noTerm`.
   */
  termIndex: number;
}

/** What the book asks the school for. Chapters count only beside the edition that they are of. */
export function wrongRequest(filter: Course & Parameters<typeof screeningOptions>[0]) {
  const { editionId, beginTime, endTime, chapterIds, sectionIds, knowledgeIds } = screeningOptions(filter);
  // For `noTerm` the lookup at -1 gives undefined, which differs from the null of the whole year.
  // Banks, exams and works travel as one list of ids.
  return {
    subjectId: filter.subjectId,
    gradeId: filter.gradeId,
    semester: semesters[filter.termIndex],
    beginTime,
    endTime,
    beginCorrectRate: wholePercent(filter.beginCorrectRate),
    endCorrectRate: wholePercent(filter.endCorrectRate),
    questionBankIds: [...filter.questionBankIds, ...filter.examIds, ...filter.workIds],
    ...(editionId ? { chapterIds, sectionIds, knowledgeIds } : { chapterIds: [], sectionIds: [], knowledgeIds: [] }),
  };
}
export type WrongRequest = ReturnType<typeof wrongRequest>;

/** Such as "初三上数学 ". */
export function filterLabel({ gradeId, subjectId, termIndex }: Course, grades: Grade[], subjects: Named[]) {
  if (!gradeId && !subjectId && termIndex === noTerm) return '请选择';
  const subject = subjects.find(({ id }) => id === subjectId);
  const grade = grades.find(({ id }) => id === gradeId);
  // `join` writes undefined as nothing, so an unknown grade, a missing term or an unknown subject
  // just drops out.
  return [grade?.simpleName || grade?.name, termWords[termIndex], subject && `${subject.name} `].join('');
}
