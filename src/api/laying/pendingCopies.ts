import type { MaskSettingRequest } from '@/domain/laying/settings';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

const fetchExtendCopiesKey = (taskKey: string) => `${taskKey}_extendCopies`;
/** Of the latest laying that was asked for and not answered. */
const unansweredKey = () => `unanswered_laying${getLoginStatus().user?.id ?? ''}`;

interface LaidWork {
  qbId: string;
}

/** The class copies that are to follow a laying task, kept over a restart. */
export const pendingCopies = {
  /** Before the request goes out: its reply may be lost, and the task run all the same. */
  ask: (request: MaskSettingRequest) => storage.set(unansweredKey(), JSON.stringify(request)),
  keep(taskKey: string, { autoGenerateClass, classId, extendCopies }: MaskSettingRequest) {
    storage.delete(unansweredKey());
    if (autoGenerateClass && classId) storage.set(taskKey, classId);
    if (typeof extendCopies === 'number') storage.set(fetchExtendCopiesKey(taskKey), extendCopies);
  },
  of(taskKey: string, { qbId }: LaidWork) {
    const unanswered = readRecord<MaskSettingRequest>(unansweredKey());
    // The school names a running task, but not to whom it answered: the work tells.
    if (unanswered?.id === qbId && !storage.getString(taskKey)) this.keep(taskKey, unanswered);
    const classId = storage.getString(taskKey);
    return classId ? { classId, extendCopies: storage.getNumber(fetchExtendCopiesKey(taskKey)) } : undefined;
  },
  drop(taskKey: string) {
    storage.delete(taskKey);
    storage.delete(fetchExtendCopiesKey(taskKey));
  },
};
