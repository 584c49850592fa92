import { codeOf, isRefusal } from '@/api/core/envelope';
import type { MaskSettingRequest } from '@/domain/laying/settings';
import { StepType, type MaskTaskName } from '@/domain/laying/tasks';
import { taskRunningCode } from '@/domain/longTask';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo } from '@/store/loginState';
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

function addCopies(laying: string, { request, organId, isLost }: UnansweredLaying) {
  const { id, autoGenerateClass, classId, extendCopies } = request;
  if (!autoGenerateClass || !classId) return;
  pendingCopies.add({ laying, organId, classId, extendCopies, workId: isLost ? id : undefined });
}

/** Lays a work by `post`, and remembers the copies that are to follow, whatever becomes of the reply. */
export async function layWithCopies<Task extends { maskProgressKey: string }>(
  request: MaskSettingRequest,
  post: () => Promise<Task>,
): Promise<Task> {
  const key = keyOf();
  const earlier = readRecord<UnansweredLaying>(key);
  const laying: UnansweredLaying = { request, organId: getLoginStatus().orgin?.organId, at: Date.now() };
  storage.set(key, JSON.stringify(laying));
  try {
    const task = await post();
    storage.delete(key);
    addCopies(task.maskProgressKey, laying);
    return task;
  } catch (failure) {
    // The task that runs may be that of the try before: it gets the copies that are wanted by now.
    const mayRun = codeOf(failure) === String(taskRunningCode) && earlier?.isLost && earlier.request.id === request.id;
    if (!isRefusal(failure) || mayRun) storage.set(key, JSON.stringify({ ...laying, at: Date.now(), isLost: true }));
    else storage.delete(key);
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
