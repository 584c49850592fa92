/*
 * Lists a user's research notebooks, starts the archiving of one and follows its progress. The
 * archiving write answers with a `progressKey`, which goes to the `CleanTask` screen together with
 * the notebook; `useCleanProgress` takes such a key and asks for the state of the task.
 */
import { OpenCourseKey } from '@/api/core/keys';
import { queryOwnQbMaskPagesPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { taskRunningCode } from '@/domain/longTask';
import type { BTHwDetail, CleanProgress } from '@/domain/research/management';
import { replaceRoute } from '@/nav/navigation';
import { ownUserType } from '@/platform/appType';
import { Toast } from '@/popup/Toast';
import { invalidate } from '@/store/queryClient';

export const QueryOwnCleanprogressKey = 'queryOwnCleanprogress';

/** How many research notebooks the user has. */
export const useOwnBTHwCountsMutation = write<void, number | null>({
  path: '/qbms/userHwRest/queryOwnBTHwCounts',
  isBackground: true,
  body: () => ({ type: 2 }),
});

export const useOwnBTHwDetails = readRows<BTHwDetail, [hwType?: number, hwcId?: string]>((hwType, hwcId) => ({
  path: 'qbms/userHwRest/queryOwnBTHwDetails',
  params: { hwType, hwcId },
  staleTime: 0,
}));

/**
 * Shared by the general error and the refusal below, so both messages stay equally long.
 */
const errorSeconds = 5;

/** Archives a notebook, and puts the screen of its progress in place of the one on top. */
export const useCleanOneUserQbStrokeMutation = write<BTHwDetail, { progressKey: string }>({
  path: '/qbms/strokeFileRest/cleanOneUserQbStrokeFiles',
  // The notebook's `hwId` is sent as `qbId`, and the `userType` comes from the running app, not
  // from the notebook.
  body: ({ userOrStudentId, hwId }) => ({
    userType: ownUserType(),
    userOrStudentId,
    qbId: hwId,
    isHistory: true,
  }),
  loading: '正在处理',
  refresh: [QueryOwnCleanprogressKey, OpenCourseKey, queryOwnQbMaskPagesPath],
  opens: ({ progressKey }, item) => replaceRoute('CleanTask', { progressKey, item }),
  error: { seconds: errorSeconds },
  refused: {
    // Another task is still running: besides showing the server's message, this invalidates the
    // progress, as what is on screen may predate that task.
    [taskRunningCode]: ({ errMsg }) => {
      Toast.error(errMsg ?? '', errorSeconds);
      invalidate(QueryOwnCleanprogressKey);
    },
  },
});

interface ProgressQuestion {
  progressKey?: string;
  enabled: boolean;
  queryKey: string | number;
}

/**
 * Asks once a second for as long as it is enabled. Nothing here looks at whether the task is done,
 * so the caller has to set `enabled` to false at its end. `queryKey` goes into the key only, not
 * into the body.
 */
const useProgress = read<CleanProgress, [ProgressQuestion]>(({ progressKey, enabled, queryKey }) => ({
  path: '/qbms/strokeFileRest/cleanOneUserQbProgress',
  params: { progressKey },
  key: [queryKey],
  enabled: enabled && !!progressKey,
  refetchInterval: 1000,
  cacheTime: 0,
  neverSaved: true,
}));

export function useCleanProgress(question: ProgressQuestion) {
  const progress = useProgress(question).data;
  // Before the first answer `progress` is undefined; spreading that adds nothing, so callers get
  // an object whose `stepMsg` is undefined.
  return { ...progress, stepMsg: progress?.extendCurrentStepString };
}
