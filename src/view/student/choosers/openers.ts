import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import type { ChooserProps } from './ChooseGradeEditionSubject';

export const chooseGradeEditionSubjectComponentName = 'ChooseGradeEditionSubject';
export const wrongInputNameComponentName = 'WrongInputName';

/** The caller closes it in its `submit`. */
export const chooseGradeEditionSubject = defineSheet(
  chooseGradeEditionSubjectComponentName,
  lazyPopup(() => import('./ChooseGradeEditionSubject')),
);

/** The same with the server's terms, and with a school's own lists where it is asked to. */
export const chooseGradeEditionSubjectV2 = (props: Omit<ChooserProps, 'hide' | 'hideThen' | 'form'>) =>
  chooseGradeEditionSubject({ ...props, form: 'V2' });

export const openWrongInputName = defineSheet(
  wrongInputNameComponentName,
  lazyPopup(() => import('./WrongInputName')),
);
