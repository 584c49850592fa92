/*
 * Defines the subject sheet; the import sits inside a function, so defining it loads nothing.
 */
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

export const chooseSubjectsComponentName = 'ChooseSubjects';

export const openChooseSubjects = defineSheet(
  chooseSubjectsComponentName,
  lazyPopup(() => import('./ChooseSubjects')),
);
