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

/** Where a chapter or section stands; the sections count from 1, and 0 is the whole chapter. */
export function placeInTree(tree: Chapter[], id?: string) {
  const whole = tree.findIndex((chapter) => chapter.id === id);
  if (whole >= 0) return { chapter: whole, section: 0 };
  for (const [chapter, { children = [] }] of tree.entries()) {
    const section = children.findIndex((child) => child.id === id) + 1;
    if (section > 0) return { chapter, section };
  }
}
