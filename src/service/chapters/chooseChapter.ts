import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

export const chooseChapterV2ComponentName = 'ChooseChapterV2';

/** `submit` and `clear` close it by `chooseChapter.hideThen`, or leave it open when they refuse the choice. */
export const chooseChapter = defineSheet(
  chooseChapterV2ComponentName,
  lazyPopup(() => import('./ChooseChapterV2')),
);
