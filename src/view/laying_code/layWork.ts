import { write } from '@/api/core/write';
import type { WorkKeys } from '@/domain/works/publishing';
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { Toast } from '@/popup/Toast';

export const maskSetting1ComponentName = 'MaskSetting1';

const openMaskSetting = defineSheet(
  maskSetting1ComponentName,
  lazyPopup(() => import('./MaskSetting1')),
);

/** Loads a work and opens the sheet from which the dot pattern is laid on it. */
export const useWorkItemInfoMutation = write<{ id: string; params?: WorkKeys }, { id: string }[] | null>({
  path: '/qbms/questionRegroupRest/queryQuestionRegroups',
  loading: '正在处理',
  body: ({ id }) => ({ id }),
  opens(works, { params }) {
    if (works?.[0]) openMaskSetting({ id: works[0].id, params });
    else Toast.error('数据请求异常');
  },
});
