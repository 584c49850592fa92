/*
 * Serves the outline of textbooks, as a whole tree or one level at a time, and the editions,
 * semesters and grades to choose from. Chapters are found by textbook, everything beneath them by
 * parent id through childrenOf. Where a choice depends on the school, it is read from the
 * session's organ.
 */
import type { Caller, SignedInCall } from '../../calls/call';
import { editions, grades, pick, semesters } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { Chapter } from '../../records/textbooks';
import { chapterReply, childrenOf, inOrder } from '../../rules/textbooks/chapters';
import { isOfTextbook, type TextbookFilter } from '../../rules/textbooks/isOfTextbook';
import { signedIn, type Endpoints } from '../endpoint';

/**
 * The level test matters: without it, entries of lower levels that fit the textbook would be
 * listed beside their own parents.
 */
const chaptersOf = (db: Database, textbook: TextbookFilter) =>
  inOrder(db.chapters.where((chapter) => chapter.level === 'chapter' && isOfTextbook(textbook, chapter)));

/**
 * Children come grouped in the order of the ids sent, and an id sent twice brings its children
 * twice.
 */
const below = (db: Database, parentIds: string[]) => parentIds.flatMap((id) => childrenOf(db, id));

/**
 * Goes down until a chapter has no children, so parent links must not form a circle. Such an end
 * has no children field at all, not an empty list.
 */
function tree(db: Database, chapter: Chapter): object {
  const children = childrenOf(db, chapter.id).map((child) => tree(db, child));
  return { ...chapterReply(chapter), ...(children.length > 0 && { children }) };
}

/** A textbook's chapters, or the sections of some. */
const oneLevel = (request: TextbookFilter & { parentIdList?: string[] }, { db }: SignedInCall) =>
  (request.parentIdList ? below(db, request.parentIdList) : chaptersOf(db, request)).map(chapterReply);

/**
 * Undefined if the organ isn't found; the callers then hand pick an undefined list.
 */
const schoolOf = ({ db, session }: Caller) => db.organs.find(session.organId);

/** The editions in which the course has a textbook; where it has none, those of the school. */
function editionsOf({ subjectId, gradeId }: TextbookFilter, call: SignedInCall) {
  // Asks by subject, grade and edition only, so a single matching chapter is enough for an edition
  // to count, and other fields of the request have no say.
  const printed = editions.filter(({ id }) => chaptersOf(call.db, { subjectId, gradeId, editionId: id }).length > 0);
  return {
    editions: printed.length > 0 ? printed : pick(editions, schoolOf(call)?.editionIds),
    semesterDomains: call.school.inOwnOrder(semesters),
  };
}

/**
 * Empty lists are treated differently here: an empty parentIdList counts as sent and yields no
 * sections, while empty ids in queryGradeScope fall back to the grades of the school.
 */
export const chapters: Endpoints = {
  '/qbms/chapterKnowledgeRest/queryChapterKnowledgeTree': signedIn<TextbookFilter>((textbook, { db }) =>
    chaptersOf(db, textbook).map((chapter) => tree(db, chapter)),
  ),
  '/qbms/chapterKnowledgeRest/queryOneChapterKnowledges': signedIn(oneLevel),
  '/qbms/chapterKnowledgeRest/queryKnowledges': signedIn<{ sectionIds?: string[] }>(({ sectionIds = [] }, { db }) =>
    below(db, sectionIds).map(chapterReply),
  ),
  '/osmdb/gradeSubjectEditionSemesterRest/queryGSES': signedIn(editionsOf),
  '/osmdb/semesterRest/querySemesterByGSE': signedIn((_, { school }) => school.inOwnOrder(semesters)),
  // A teacher observes lessons of any grade of her school.
  '/osmdb/gradeRest/queryGradeScopeV2': signedIn((_, call) => pick(grades, schoolOf(call)?.gradeIds)),
  '/osmdb/gradeRest/queryGradeScope': signedIn<{ ids?: string[] }>(({ ids }, call) =>
    pick(grades, ids?.length ? ids : schoolOf(call)?.gradeIds),
  ),
};
