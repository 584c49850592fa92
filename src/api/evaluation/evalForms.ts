/*
 * Reads which classes have evaluation groups and which evaluation forms a class has, and starts
 * the laying of such forms. The laying spreads `startsLaying`, so the task in the reply is
 * followed, and the reply's key leads on to the `MaskTask` screen.
 */
import { classEvalHwToMaskPath, queryOrganClassEvalHandwritingDetailsPath } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import { postForTask, startsLaying } from '@/api/laying/tasks';
import type { Named } from '@/domain/account/user';
import type { EvalForm } from '@/domain/evaluation/tables';
import { replaceRoute } from '@/nav/navigation';

/** Those of the classes that have evaluation groups. */
export const useQueryEvalGroupedClasses = readRows<Named, [ids: string[]]>((ids) => ({
  path: '/xqdb/evalGroup/queryEvalGroupedClasses',
  params: { ids },
  enabled: ids.length > 0,
  isBackground: true,
}));

/**
 * `postForTask` is needed for the key: if the school gives the new task that of an ended one, it
 * no longer counts as ended.
 */
export const useClassEvalHwToMaskMutation = write<
  { classId: string; evalFrequency: number; evalHwType: number },
  { maskProgressKey: string }
>({
  ...startsLaying,
  path: classEvalHwToMaskPath,
  post: postForTask(classEvalHwToMaskPath),
  moves: ({ maskProgressKey }) => replaceRoute('MaskTask', { maskProgressKey }),
});

export const useQueryOrganClassEvalHandwritingDetails = readRows<
  EvalForm,
  [{ otherId: string; evalFrequency: number }]
>(
  // A form that was laid a moment ago must be in it.
  (params) => ({ path: queryOrganClassEvalHandwritingDetailsPath, params, isBackground: true, staleTime: 0 }),
);
