import { subjectOf } from '../../catalogues/lookups';
import type { Database } from '../../records/database';
import type { Work } from '../../records/works';

/** What a child's list of its own papers shows beyond a work's card; 1 is yes here. */
export const ownPaperState = (db: Database, work: Work) => ({
  subjectDomain: subjectOf(work.subjectId),
  isSimilar: work.similarToId ? 0 : 1,
  userQuestionBankDomain: { isOutSimilar: db.works.first(({ similarToId }) => similarToId === work.id) ? 0 : 1 },
});
