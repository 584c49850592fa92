import { useState } from 'react';
import { longTimeout, postAPI } from '@/api/core/client';
import type { ReplyEnvelope } from '@/api/core/envelope';
import { appQbrToMaskPath, extendQbToClassMaskPath, queryOwnMaskprogressPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import type { MaskSettingRequest } from '@/domain/laying/settings';
import {
  progressOf,
  StepType,
  taskKindOf,
  type ClassExtension,
  type LaidWork,
  type MaskProgressInfo,
  type MaskTaskName,
} from '@/domain/laying/tasks';
import { taskRunningCode } from '@/domain/longTask';
import { navigate, navigationRef, replaceRoute } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { invalidate } from '@/store/queryClient';
import { followTask, startTask } from './followedTasks';
import { layWithCopies, type PendingCopies } from './pendingCopies';

export const QueryOwnMaskprogressKey = 'queryOwnMaskprogress';

const ownTask = {
  path: queryOwnMaskprogressPath,
  params: {},
  key: [QueryOwnMaskprogressKey],
  isBackground: true,
  neverSaved: true,
};

/** The user's task while it runs; read again and again while something depends on it. */
export const useOwnMaskTask = read<MaskTaskName, [isAwaited: boolean]>((isAwaited) => ({
  ...ownTask,
  ...(isAwaited && { refetchInterval: 5000, hideErrorToast: true }),
}));

const useProgressRecord = read<MaskProgressInfo, [task: MaskTaskName, watcher: string, enabled: boolean]>(
  ({ maskProgressKey, maskProgressStepType }, watcher, enabled) => {
    const path = taskKindOf(maskProgressStepType)?.path ?? '';
    return {
      path,
      params: { maskProgressKey },
      key: [watcher],
      isBackground: true,
      refetchInterval: 3000,
      cacheTime: 0,
      enabled: enabled && !!maskProgressKey && !!path,
    };
  },
);

/** Polls a task until it is done or has failed. `failure` is that of the latest poll. */
export function useTotalMaskProgress(task: MaskTaskName) {
  const [watcher] = useState(() => String(Date.now()));
  const [endedKey, setEndedKey] = useState<string>();
  const { data, error, isSuccess } = useProgressRecord(task, watcher, endedKey !== task.maskProgressKey);
  const progress = progressOf(data, task.maskProgressStepType);
  const hasEnded = progress.isDone || progress.isFailed;
  if (hasEnded && endedKey !== task.maskProgressKey) setEndedKey(task.maskProgressKey);
  // The next task may have the same key.
  if (endedKey && !task.maskProgressKey) setEndedKey(undefined);
  return { ...progress, isWithoutStep: isSuccess && !hasEnded && progress.percent === 0, failure: error as unknown };
}

interface StartedTask {
  maskProgressKey: string;
}

const errorSeconds = 5;

async function showRunningTask({ errMsg }: ReplyEnvelope, _: unknown, from: Origin) {
  if (errMsg) Toast.error(errMsg, errorSeconds);
  const task = await fetchPostQuery<MaskTaskName>({ ...ownTask, staleTime: 0 }).catch(() => undefined);
  if (task?.maskProgressKey && from.isAwaited()) {
    navigate('MaskTask', { maskProgressKey: task.maskProgressKey, maskProgressStepType: task.maskProgressStepType });
  }
}

/** The post of a write that starts a task. */
export const postForTask =
  <Body extends object>(path: string) =>
  (body: Body) =>
    startTask(() => postAPI<StartedTask>(path, body, longTimeout));

const startsTask = { loading: '正在处理', timeout: longTimeout, refresh: [QueryOwnMaskprogressKey] };

/** What the rows of all writes that start a laying task have in common. */
export const startsLaying = {
  ...startsTask,
  error: { seconds: errorSeconds },
  refused: { [taskRunningCode]: showRunningTask },
  then: ({ maskProgressKey }: StartedTask) => followTask({ maskProgressKey, maskProgressStepType: StepType.laying }),
};

export const useAppQbrToMaskMutation = write<MaskSettingRequest, StartedTask>({
  ...startsLaying,
  path: appQbrToMaskPath,
  post: (request) => layWithCopies(request, () => postForTask(appQbrToMaskPath)(request)),
  opens: ({ maskProgressKey }, { autoGenerateClass, classId, extendCopies }) =>
    navigate('MaskTask', { maskProgressKey, autoGenerateClass, classId, extendCopies }),
});

export const copiesTask = ({ maskProgressKey }: StartedTask) => ({
  maskProgressKey,
  maskProgressStepType: StepType.classExtension,
});

/** Orders class copies of a laid work. */
export const useExtendQbToClassMaskMutation = write<ClassExtension, StartedTask>({
  ...startsTask,
  path: extendQbToClassMaskPath,
  post: postForTask(extendQbToClassMaskPath),
  then: (task) => followTask(copiesTask(task)),
});

function isOnShow(taskKey?: string) {
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  return route?.name === 'MaskTask' && (route.params as MaskTaskName).maskProgressKey === taskKey;
}

/** The same for copies that follow a laying: an order that only a running task refuses is made again later on. */
export const orderPendingCopies = write<PendingCopies & { mask: LaidWork }, StartedTask>({
  loading: startsTask.loading,
  path: extendQbToClassMaskPath,
  post: ({ mask: { qbId, isQbOrQbr }, classId, extendCopies }) =>
    postForTask(extendQbToClassMaskPath)({ qbId, isQbOrQbr, classId, extendCopies }),
  isBackground: true,
  refused: { [taskRunningCode]: () => undefined },
  then(task, { laying }) {
    invalidate(QueryOwnMaskprogressKey);
    followTask(copiesTask(task));
    // The screen that has followed the laying goes on with what comes of it.
    if (isOnShow(laying)) replaceRoute('MaskTask', copiesTask(task));
  },
});
