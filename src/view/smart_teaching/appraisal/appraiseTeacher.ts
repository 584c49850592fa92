/*
 * Defines the opener of the appraisal sheet, whose code comes through a dynamic import and not
 * with this module.
 */
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

export const appraiseTeacherComponentName = 'AppraiseTeacher';

export const appraiseTeacher = defineSheet(
  appraiseTeacherComponentName,
  lazyPopup(() => import('./AppraiseTeacherSheet')),
);
