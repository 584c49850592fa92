import { codeOf, isRefusal } from '@/api/core/envelope';
import type { MaskSettingRequest } from '@/domain/laying/settings';
import { StepType, type MaskTaskName } from '@/domain/laying/tasks';
import { taskRunningCode } from '@/domain/longTask';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo } from '@/store/loginState';
import { followsTask } from './followedTasks';
import { pendingCopies } from './pendingCopies';

/** A laying that was asked for, and that the school has not answered yet. */
interface UnansweredLaying {
  request: MaskSettingRequest;
  organId?: string;
  /** When it was asked for or, once `isLost`, when its reply failed to come. */
  at: number;
  isLost?: boolean;
}

const name = 'unanswered_laying';
const keyOf = (userId = getLoginStatus().user?.id) => name + (userId ?? '');
storage.follow([name], () => undefined);

const startOfApp = Date.now();
/** After that, the task that runs is rather another one. */
const longestSilence = 600_000;

/** In place of those of the same work that wait for a lost laying. */
function addCopies(laying: string, { request, organId, isLost }: UnansweredLaying) {
  const { id, autoGenerateClass, classId, extendCopies } = request;
  const left = pendingCopies.ofLost(id);
  if (left) pendingCopies.drop(left.laying);
  if (!autoGenerateClass || !classId) return;
  const mask = left?.laying === laying ? left.mask : undefined;
  pendingCopies.add({ laying, organId, classId, extendCopies, workId: isLost ? id : undefined, mask });
}

/** Of each work the latest that was asked for: only its copies are still wanted. */
const latest = new Map<string, UnansweredLaying>();

/** Lays a work by `post`, and remembers the copies that are to follow, whatever becomes of the reply. */
export async function layWithCopies<Task extends { maskProgressKey: string }>(
  request: MaskSettingRequest,
  post: () => Promise<Task>,
): Promise<Task> {
  const key = keyOf();
  const earlier = readRecord<UnansweredLaying>(key);
  // The task that a refusal speaks of: that of a lost try, or of this one, which the system has sent again by itself.
  const mayBeOwn = earlier ? earlier.request.id === request.id : !!pendingCopies.ofLost(request.id) || !followsTask();
  const laying: UnansweredLaying = { request, organId: getLoginStatus().orgin?.organId, at: Date.now() };
  const record = JSON.stringify(laying);
  storage.set(key, record);
  latest.set(request.id, laying);
  // Another laying may have been asked for since.
  const isRecorded = () => storage.getString(key) === record;
  try {
    const task = await post();
    if (isRecorded()) storage.delete(key);
    if (latest.get(request.id) === laying) addCopies(task.maskProgressKey, laying);
    return task;
  } catch (failure) {
    const isRunning = codeOf(failure) === String(taskRunningCode);
    if (isRecorded()) {
      if (!isRefusal(failure) || (isRunning && mayBeOwn)) {
        const lost = { ...laying, at: Date.now(), isLost: true };
        storage.set(key, JSON.stringify(lost));
        // The known task may have ended before the school is heard of again.
        const known = pendingCopies.ofLost(request.id);
        if (known) addCopies(known.laying, lost);
      } else storage.delete(key);
    }
    throw failure;
  }
}

/**
 * Takes the school's word on its running task. By the first after a lost reply, the copies belong to that task; if none
 * runs, there are none to make.
 */
export function claimCopies(running: MaskTaskName | null | undefined, answeredAt: number) {
  const laying = readRecord<UnansweredLaying>(keyOf());
  // One that was asked for since the app was started may still be under way, here or in another window.
  if (!laying || answeredAt < laying.at || !(laying.isLost || laying.at < startOfApp)) return;
  storage.delete(keyOf());
  const { maskProgressKey, maskProgressStepType } = running ?? {};
  if (maskProgressKey && maskProgressStepType === StepType.laying && answeredAt - laying.at < longestSilence)
    addCopies(maskProgressKey, { ...laying, isLost: true });
}

export function useHasUnansweredLaying(): boolean {
  const [laying] = useStoredText(keyOf(useLoginUserInfo()?.id));
  return laying !== undefined;
}
