/*
 * Tells whether a record fits the textbook filter asked for.
 */
import { matches } from '../../plain/matching';
import type { Textbook } from '../../records/textbooks';

export interface TextbookFilter {
  subjectId?: string | null;
  gradeId?: string | null;
  editionId?: string | null;
  /** 0 is the whole year. */
  semester?: string | number | null;
}

/**
 * Semesters are compared only when both are set and the asked one isn't 0; otherwise any semester
 * fits.
 */
export const isOfTextbook = (asked: TextbookFilter, record: Textbook) =>
  matches(asked.subjectId, record.subjectId) &&
  matches(asked.gradeId, record.gradeId) &&
  matches(asked.editionId, record.editionId) &&
  (!Number(asked.semester) || !record.semester || matches(asked.semester, record.semester));
