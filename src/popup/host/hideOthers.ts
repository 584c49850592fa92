import { dropAlerts } from '@/popup/alerts/alertQueue';
import { popupModule, shownNames } from './popupModule';

/** Closes every popup but those of these names. */
export function hideOthers(kept: string[]) {
  dropAlerts();
  for (const name of shownNames) if (!kept.includes(name)) popupModule.hideAlert(name, () => undefined);
}
