import type { Named } from '@/domain/account/user';

/** A chapter of a textbook with its sections, or a section with its knowledge points. */
export interface Chapter extends Named {
  children?: Chapter[];
}

export interface Textbook {
  gradeId?: string;
  subjectId?: string;
  editionId?: string;
}

export const isWholeTextbook = ({ gradeId, subjectId, editionId }: Textbook) => !!gradeId && !!subjectId && !!editionId;
