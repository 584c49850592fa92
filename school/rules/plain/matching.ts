import type { Textbook } from '../../records/textbooks';

const isSent = (value: unknown) => value !== undefined && value !== null && value !== '';

/** A filter that is not sent is no limit; numbers and their texts are the same. */
export const matches = (asked: string | number | null | undefined, value: string | number | undefined) =>
  !isSent(asked) || String(asked) === String(value);

/** An empty list is no limit. */
export const isAmong = (asked: string[] | null | undefined, value: string | undefined) =>
  !asked?.length || asked.includes(value ?? '');

export interface TextbookFilter {
  subjectId?: string | null;
  gradeId?: string | null;
  editionId?: string | null;
  /** 0 is the whole year. */
  semester?: string | number | null;
}

export const isOfTextbook = (asked: TextbookFilter, record: Textbook) =>
  matches(asked.subjectId, record.subjectId) &&
  matches(asked.gradeId, record.gradeId) &&
  matches(asked.editionId, record.editionId) &&
  (!Number(asked.semester) || !record.semester || matches(asked.semester, record.semester));
