import type { MaskSettingRequest } from '@/domain/laying/settings';
import { storage } from '@/platform/storage/storage';

const fetchExtendCopiesKey = (taskKey: string) => `${taskKey}_extendCopies`;

/** The class copies that are to follow a laying task, kept over a restart. */
export const pendingCopies = {
  keep(taskKey: string, { autoGenerateClass, classId, extendCopies }: MaskSettingRequest) {
    if (autoGenerateClass && classId) storage.set(taskKey, classId);
    if (typeof extendCopies === 'number') storage.set(fetchExtendCopiesKey(taskKey), extendCopies);
  },
  of(taskKey: string) {
    const classId = storage.getString(taskKey);
    return classId ? { classId, extendCopies: storage.getNumber(fetchExtendCopiesKey(taskKey)) } : undefined;
  },
  drop(taskKey: string) {
    storage.delete(taskKey);
    storage.delete(fetchExtendCopiesKey(taskKey));
  },
};
