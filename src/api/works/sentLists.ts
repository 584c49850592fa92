import { sentLately } from '@/api/core/sentLately';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';

interface SentList {
  qbId: string;
  /** The new ones have no id yet. */
  questions: EditedQuestion[];
  /** All ids that the list has had. */
  known: (string | undefined)[];
}

/** How the app has left the questions of each work. */
export const sentLists = sentLately<SentList>(({ qbId }) => qbId);
