import type { MaskSettingRequest } from '@/domain/laying/settings';
import type { LaidWork } from '@/domain/laying/tasks';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo } from '@/store/loginState';
import { OutdatedAnswer } from '@/store/session';
import { followsTasks, hasEnded } from './followedTasks';

/**
 * The class copies that are to follow a laying. Every laying that is asked for leaves an entry, also when it wants none.
 * When a laying ends, the copies of its entry are due, or else those of the unanswered entry for the work that was laid.
 */
export interface PendingCopies {
  workId: string;
  /** The school in which it is laid: only there can they be ordered. */
  organId?: string;
  /** Absent: none are wanted. */
  classId?: string;
  extendCopies?: number | null;
  /** The reply to the laying is missing: the next one of the same work takes the entry's place. */
  isUnanswered?: boolean;
  /** The task that lays the work, once it is known. */
  laying?: string;
  /** What it has laid. With it the copies can be ordered. */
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

const isUnansweredFor = (workId?: string) => (copies: PendingCopies) => copies.isUnanswered && copies.workId === workId;

/** Whether their work is laid, only the end of a task can tell. */
export const isUncertain = ({ isUnanswered, mask }: PendingCopies) => !!isUnanswered && !mask;

let requestsUnderWay = 0;

/** Kept, also over a restart, until the school has accepted or refused their order. */
export const pendingCopies = {
  of: (laying: string) => read().find((copies) => copies.laying === laying),
  add(copies: PendingCopies) {
    const isReplaced = isUnansweredFor(copies.workId);
    save([...read().filter((earlier) => !isReplaced(earlier)), copies]);
  },
  /** A task has ended, and `mask` is what it has laid. Answers whether copies are due now. */
  settle(laying: string, mask?: LaidWork): boolean {
    const list = read();
    const ended = list.find((copies) => copies.laying === laying) ?? list.find(isUnansweredFor(mask?.qbId));
    const isDue = !!mask && !!ended?.classId;
    save(list.flatMap((copies) => (copies !== ended ? copies : isDue ? { ...copies, laying, mask } : [])));
    return isDue;
  },
  /** The school names no running task. Once all ends and replies are heard, a laying without one has no end to come. */
  dropUncertain() {
    if (requestsUnderWay === 0 && !followsTasks()) save(read().filter((copies) => !isUncertain(copies)));
  },
  change: (laying: string, changes: Partial<PendingCopies>) =>
    save(read().map((copies) => (copies.laying === laying ? { ...copies, ...changes } : copies))),
  drop: (laying: string) => save(read().filter((copies) => copies.laying !== laying)),
};

/** Lays a work by `post`, and remembers what is to follow, whatever becomes of the reply. */
export async function layWithCopies<Task extends { maskProgressKey: string }>(
  { id: workId, autoGenerateClass, classId, extendCopies }: MaskSettingRequest,
  post: () => Promise<Task>,
): Promise<Task> {
  const unanswered = () => read().find(isUnansweredFor(workId));
  const organId = getLoginStatus().orgin?.organId;
  const wanted = { workId, organId, classId: autoGenerateClass ? classId : undefined, extendCopies };
  const asked = { ...wanted, isUnanswered: true };
  // What an earlier try has laid meanwhile is copied even if this one fails.
  pendingCopies.add({ ...(wanted.classId && unanswered()), ...asked });
  requestsUnderWay++;
  try {
    const task = await post();
    const laying = task.maskProgressKey;
    // What is wanted may have been changed by a later request for the work.
    const latest = unanswered() ?? wanted;
    if (!hasEnded(laying)) pendingCopies.add({ ...latest, isUnanswered: false, laying, mask: undefined });
    return task;
  } catch (failure) {
    // Another window, which knows of no request here, may have dropped the entry.
    if (!(failure instanceof OutdatedAnswer) && !unanswered()) pendingCopies.add(asked);
    throw failure;
  } finally {
    requestsUnderWay--;
  }
}

export function usePendingCopies(): PendingCopies[] {
  const userId = useLoginUserInfo()?.id;
  const [stored] = useStoredText(listKey(userId));
  return stored && userId ? read(userId) : [];
}
