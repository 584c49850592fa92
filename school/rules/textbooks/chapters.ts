/*
 * Orders chapters and turns them into replies with numbered levels.
 */
import type { Database } from '../../records/database';
import type { Chapter } from '../../records/textbooks';

/**
 * Sorts the given array itself. Semester goes before place, and a missing semester ranks as 0.
 */
export const inOrder = (chapters: Chapter[]) =>
  chapters.sort((a, b) => (a.semester ?? 0) - (b.semester ?? 0) || a.place - b.place);

export const childrenOf = (db: Database, id: string) => inOrder(db.chapters.where(({ parentId }) => parentId === id));

const levels = { chapter: 1, section: 2, knowledge: 3 };

export function chapterReply({ id, name, parentId, level, subjectId, gradeId, editionId, semester }: Chapter) {
  return { id, name, parentId, level: levels[level], subjectId, gradeId, editionId, semester };
}
