import type { LaidWork } from '@/domain/laying/tasks';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo, useLoginUserOrgan } from '@/store/loginState';

/** Class copies that are to follow a laying. */
export interface PendingCopies {
  /** The task that lays their work. */
  laying: string;
  /** The school in which it is laid: only there can they be ordered. */
  organId?: string;
  classId: string;
  extendCopies?: number | null;
  /** The reply to the laying is missing, and this task ran then: its end must show that it has laid this work. */
  workId?: string;
  /** What has been laid. With it they can be ordered. */
  mask?: LaidWork;
  /** The browser window that is about to order them, and since when. */
  orderer?: { window: string; since: number };
  /** They have been ordered, perhaps with success: the reply was lost. */
  isOrdered?: boolean;
}

const listName = 'pending_copies';
const listKey = (userId = getLoginStatus().user?.id) => listName + (userId ?? '');
const read = (userId?: string) => readRecord<PendingCopies[]>(listKey(userId)) ?? [];

function save(list: PendingCopies[]) {
  if (list.length > 0) storage.set(listKey(), JSON.stringify(list));
  else storage.delete(listKey());
}

// Each window has a list of its own otherwise, and would order them once more.
storage.follow([listName], () => undefined);

const isLost = (copies: PendingCopies, workId: string) => copies.workId === workId && !copies.isOrdered;

/** Kept, also over a restart, until the school has accepted or refused their order. */
export const pendingCopies = {
  of: (laying: string) => read().find((copies) => copies.laying === laying),
  /** Those of this work that wait for a laying without a reply. */
  ofLost: (workId: string) => read().find((copies) => isLost(copies, workId)),
  dropLost: (workId: string) => save(read().filter((copies) => !isLost(copies, workId))),
  /** In place of those that the same task had before. Until it ends, several works may wait for one without a reply. */
  add: (copies: PendingCopies) =>
    save([
      ...read().filter(
        ({ laying, workId }) => laying !== copies.laying || (workId && copies.workId && workId !== copies.workId),
      ),
      copies,
    ]),
  /** The task has ended: only copies of what it has laid can be ordered. */
  settle: (laying: string, mask?: LaidWork) =>
    save(
      read().flatMap((copies) => {
        if (copies.laying !== laying) return copies;
        return mask && (copies.workId ?? mask.qbId) === mask.qbId ? { ...copies, mask } : [];
      }),
    ),
  change: (laying: string, changes: Partial<PendingCopies>) =>
    save(read().map((copies) => (copies.laying === laying ? { ...copies, ...changes } : copies))),
  drop: (laying: string) => save(read().filter((copies) => copies.laying !== laying)),
};

/** The next that can be ordered in the school in use. */
export function useCopiesToOrder(): PendingCopies | undefined {
  const userId = useLoginUserInfo()?.id;
  const organId = useLoginUserOrgan()?.organId;
  const [stored] = useStoredText(listKey(userId));
  return stored && userId ? read(userId).find((copies) => copies.mask && copies.organId === organId) : undefined;
}
