/*
 * Defines the three popups of the recording flow, each under a fixed name. Their components come
 * in by dynamic import, so code that needs just an opener doesn't import the popup's module
 * statically.
 */
import { defineAlert, defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';

export const choosePublishComponentName = 'ChoosePublish';
export const publishSelectComponentName = 'PublishSelect';
export const chooseChapterComponentName = 'PopChapterSelect';

/** Who may see a lesson. */
export const choosePublish = defineSheet(
  choosePublishComponentName,
  lazyPopup(() => import('./ChoosePublish')),
);
/** Who may see a comment video. */
export const publishSelect = defineAlert(
  publishSelectComponentName,
  lazyPopup(() => import('./PublishSelect')),
);
export const chooseKnowledge = defineSheet(
  chooseChapterComponentName,
  lazyPopup(() => import('./PopChapterSelect')),
);
