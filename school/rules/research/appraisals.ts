/*
 * Reads and saves appraisals of research records, which are kept per record, classify and
 * appraiser. A result is put together on demand: tableOf finds the score items, resultOf lays one
 * appraiser's saved entries over them, and the total and level are computed from that. No total is
 * stored, so a change to the items shows in later results.
 */
import { rounded } from '@/domain/numbers';
import { Classify, ItemKind, ofKind, totalOf, type Appraisal } from '@/domain/research/appraisal';
import { scored } from '@/domain/research/summaries';
import type { Database } from '../../records/database';
import type { ResearchRecord, SavedAppraisal } from '../../records/research';

export function tableOf(db: Database, { organId }: ResearchRecord, classify: number) {
  // A district appraisal uses the items kept under the organ's area; for the other values of
  // classify they are kept under the organ itself.
  const keeperId = classify === Classify.district ? db.organs.get(organId).areaId : organId;
  return db.scoreItems.of(keeperId ?? '').filter((item) => item.classify === classify);
}

/** The latest first. */
export const appraisalsOf = (db: Database, record: ResearchRecord, classify: number) =>
  db.appraisals
    .of(record.id)
    .filter((appraisal) => appraisal.classify === classify)
    .reverse();

/**
 * The order of appraisalsOf makes this the latest match.
 */
export const appraisalBy = (db: Database, record: ResearchRecord, classify: number, userId: string) =>
  appraisalsOf(db, record, classify).find(({ appraiserId }) => appraiserId === userId);

/** The table with what one appraiser has saved; it says nothing of who that is. */
export function resultOf(db: Database, record: ResearchRecord, classify: number, saved?: SavedAppraisal): Appraisal {
  // keeperId is taken off each item, so the reply does not tell whose table it is. Without a saved
  // appraisal the items come back with no entries.
  const items = tableOf(db, record, classify).map(({ keeperId, ...item }) => ({
    ...item,
    userScoreItemDomain: saved?.entries.get(item.id),
  }));
  // Several level items may exist; the first one with content gives the level, and empty ones are
  // passed over.
  const levels = ofKind(items, ItemKind.level).map((item) => item.userScoreItemDomain?.appraiserContent);
  return { allScore: totalOf(items), allLevel: levels.find(Boolean), scoreItemDomains: items };
}

export function averageScore(db: Database, course: ResearchRecord): number | undefined {
  const { count, average } = scored(
    appraisalsOf(db, course, Classify.listener).map((saved) => resultOf(db, course, Classify.listener, saved).allScore),
  );
  // Undefined, rather than 0, tells that there is nothing to average.
  return count > 0 ? rounded(average, 1) : undefined;
}

/** What the owner of an observation gave its course, if she has appraised it. */
export function listenersResult(db: Database, observation: ResearchRecord): Appraisal | undefined {
  // An observation points to its course through tiedId. A missing course or appraisal passes on as
  // undefined through the next two lines.
  const course = db.researchRecords.find(observation.tiedId);
  const saved = course && appraisalBy(db, course, Classify.listener, observation.ownerId);
  return saved && resultOf(db, course, Classify.listener, saved);
}

/** Entries take the place of the saved ones of their items; the others stay. */
export function saveAppraisal(db: Database, given: Omit<SavedAppraisal, 'id'>) {
  // The id is built from the three keys, so a second save by the same appraiser finds the first.
  const id = [given.recordId, given.classify, given.appraiserId].join(' ');
  const earlier = db.appraisals.find(id);
  // The given entries must be spread last, since a later key wins in a Map: saved a=3, b=4 with
  // given b=5 becomes a=3, b=5.
  db.appraisals.add({ ...given, id, entries: new Map([...(earlier?.entries ?? []), ...given.entries]) });
}
