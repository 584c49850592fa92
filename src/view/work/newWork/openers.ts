/*
 * Defines the openers of two popups whose components load through dynamic `import()`.
 * `NewWorkAlert` can therefore import this module without a static import cycle.
 */
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { inputSettingComponentName } from '@/service/publishing/openPaperPublishSetting';

export const newWorkAlertComponentName = 'NewWorkAlert';

export const showNewWorkAlert = defineSheet(
  newWorkAlertComponentName,
  lazyPopup(() => import('./NewWorkAlert')),
);

export const openInputSetting = defineSheet(
  inputSettingComponentName,
  lazyPopup(() => import('./InputSetting')),
);
