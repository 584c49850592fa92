import type { MaskTaskName } from '@/domain/laying/tasks';
import { readRecord, storage, useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLoginUserInfo } from '@/store/loginState';

/**
 * The tasks whose end a user has yet to learn of, oldest first. The server names a task only while it runs, so they
 * are kept on the device.
 */
const tasksKey = (userId = getLoginStatus().user?.id) => `followed_mask_tasks${userId ?? ''}`;
const tasksOf = (userId?: string) => readRecord<MaskTaskName[]>(tasksKey(userId)) ?? [];

export const followsTasks = () => tasksOf().length > 0;

/** The school may go on naming one of these. */
const ended = new Set<string | undefined>();
export const hasEnded = (key?: string) => ended.has(key);

/** Runs a request for a task. The school may give that the key of an earlier one, whose end says nothing of it. */
export async function startTask<Task extends MaskTaskName>(post: () => Promise<Task>): Promise<Task> {
  const endedBefore = new Set(ended);
  const task = await post();
  if (endedBefore.has(task.maskProgressKey)) ended.delete(task.maskProgressKey);
  return task;
}

export function followTask({ maskProgressKey, maskProgressStepType }: MaskTaskName) {
  const tasks = tasksOf();
  if (ended.has(maskProgressKey) || tasks.some((task) => task.maskProgressKey === maskProgressKey)) return;
  storage.set(tasksKey(), JSON.stringify([...tasks, { maskProgressKey, maskProgressStepType }]));
}

export function unfollowTask(key?: string) {
  ended.add(key);
  storage.set(tasksKey(), JSON.stringify(tasksOf().filter((task) => task.maskProgressKey !== key)));
}

export function useFollowedTask(): MaskTaskName | undefined {
  const userId = useLoginUserInfo()?.id;
  const [stored] = useStoredText(tasksKey(userId));
  return stored && userId ? tasksOf(userId)[0] : undefined;
}
