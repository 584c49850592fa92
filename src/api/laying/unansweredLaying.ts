import { codeOf, isRefusal } from '@/api/core/envelope';
import type { MaskSettingRequest } from '@/domain/laying/settings';
import { StepType, type MaskTaskName } from '@/domain/laying/tasks';
import { taskRunningCode } from '@/domain/longTask';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo } from '@/store/loginState';
import { followedKeys, hasEnded } from './followedTasks';
import { pendingCopies } from './pendingCopies';

/** A laying that was asked for, and that the school has not answered yet. */
interface UnansweredLaying {
  request: MaskSettingRequest;
  organId?: string;
  /** When it was asked for or, once `isLost`, when its reply failed to come. */
  at: number;
  isLost?: boolean;
  /** The tasks that were known to run before: none of them is its own. */
  others: (string | undefined)[];
}

const name = 'unanswered_layings';
const keyOf = (userId = getLoginStatus().user?.id) => name + (userId ?? '');
storage.follow([name], () => undefined);

/** Of each work the latest. */
const read = (key: string) => readRecord<UnansweredLaying[]>(key) ?? [];

function save(key: string, layings: UnansweredLaying[]) {
  if (layings.length > 0) storage.set(key, JSON.stringify(layings));
  else storage.delete(key);
}

const startOfApp = Date.now();
/** After that, the task that runs is rather another one. */
const longestSilence = 600_000;

/** In place of those of the same work that wait for a laying without a reply. */
function addCopies(laying: string, { request, organId }: UnansweredLaying, workId?: string) {
  const { id, autoGenerateClass, classId, extendCopies } = request;
  const left = pendingCopies.ofLost(id);
  pendingCopies.dropLost(id);
  if (!autoGenerateClass || !classId) return;
  const mask = left?.laying === laying ? left.mask : undefined;
  pendingCopies.add({ laying, organId, classId, extendCopies, workId, mask });
}

/** Of each work the latest that was asked for: only its copies are still wanted. */
const latest = new Map<string, UnansweredLaying>();

/** Lays a work by `post`, and remembers the copies that are to follow, whatever becomes of the reply. */
export async function layWithCopies<Task extends { maskProgressKey: string }>(
  request: MaskSettingRequest,
  post: () => Promise<Task>,
): Promise<Task> {
  const key = keyOf();
  const { id } = request;
  const earlier = read(key).find((one) => one.request.id === id);
  const known = pendingCopies.ofLost(id);
  const others = earlier?.others ?? (known ? [] : followedKeys());
  const laying: UnansweredLaying = { request, organId: getLoginStatus().orgin?.organId, at: Date.now(), others };
  const note = (...noted: UnansweredLaying[]) =>
    save(key, [...read(key).filter((one) => one.request.id !== id), ...noted]);
  note(laying);
  latest.set(id, laying);
  const isLatest = () => latest.get(id) === laying;
  try {
    const task = await post();
    if (isLatest()) {
      note();
      // The copies of a task that has ended before this reply were made at its end.
      if (!hasEnded(task.maskProgressKey)) addCopies(task.maskProgressKey, laying);
    }
    return task;
  } catch (failure) {
    // What runs may be an earlier try, or this one, which the system has sent again by itself.
    const mayRun = !isRefusal(failure) || codeOf(failure) === String(taskRunningCode) || !!earlier || !!known;
    if (isLatest()) {
      note(...(mayRun ? [{ ...laying, at: Date.now(), isLost: true }] : []));
      // The known task may have ended before the school is heard of again.
      const left = mayRun && pendingCopies.ofLost(id);
      if (left) addCopies(left.laying, laying, id);
    }
    throw failure;
  }
}

/**
 * Takes the school's word on its running task. Each laying without a reply may be the one that runs: the task's end tells.
 * If none runs after a reply was lost, there are no copies to make.
 */
export function claimCopies(running: MaskTaskName | null | undefined, answeredAt: number) {
  const key = keyOf();
  const layings = read(key);
  const task = running?.maskProgressStepType === StepType.laying ? running.maskProgressKey : undefined;
  const mayRun = ({ at, others }: UnansweredLaying) =>
    !!task && !others.includes(task) && answeredAt - at < longestSilence;
  // One that was asked for since the app was started may still be under way, here or in another window.
  const isOver = ({ at, isLost }: UnansweredLaying) => isLost || at < startOfApp;
  const settled = layings.filter((laying) => laying.at <= answeredAt && (mayRun(laying) || isOver(laying)));
  if (settled.length === 0) return;
  save(
    key,
    layings.filter((laying) => !settled.includes(laying)),
  );
  for (const laying of settled.filter(mayRun)) addCopies(task!, laying, laying.request.id);
}

export function useHasUnansweredLaying(): boolean {
  const [laying] = useStoredText(keyOf(useLoginUserInfo()?.id));
  return laying !== undefined;
}
