import { dropAlerts } from '@/popup/alerts/alertQueue';
import { popupModule, shownPopups } from './popupModule';

/** Closes every popup but those of these names. */
export function hideOthers(kept: string[]) {
  dropAlerts();
  for (const [name, hide] of shownPopups) if (!kept.includes(name)) popupModule[hide](name, () => undefined);
}
