import { useAddOwnQbtToRedisMutation } from '@/api/papers/basket';
import type { BasketChange } from '@/domain/papers/basket';
import { MakeType } from '@/domain/papers/paperOptions';
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

/** The settings of a new work go by the same name; the two are never open at once. */
export const inputSettingComponentName = 'InputSetting';

export const openPaperPublishSetting = defineSheet(
  inputSettingComponentName,
  lazyPopup(() => import('./PaperPublishSetting')),
);

/** Puts the wrong questions that were picked into their basket, and goes on to set their paper up. */
export function useSetUpUnifiedPaper() {
  const { mutate } = useAddOwnQbtToRedisMutation();
  return (picked: BasketChange) =>
    mutate(picked, {
      opens: () =>
        openPaperPublishSetting({
          makeType: MakeType.basket,
          useGradeId: picked.gradeId,
          useSubjectId: picked.subjectId,
        }),
    });
}
