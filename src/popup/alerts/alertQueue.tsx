import { PopupBoundary } from '@/popup/host/PopupBoundary';
import { defaultAlpha, defaultKeyboardMode, popupModule, register } from '@/popup/host/popupModule';
import { AlertView, type AlertProps } from './AlertView';

const name = 'alert';

/** The standard alerts in the order in which they came; the first is on show. */
let alerts: AlertProps[] = [];
/** Answered, and on its way out. */
let leaving: AlertProps | undefined;

function showFirst() {
  const [alert] = alerts;
  if (!alert) return;
  const once = (answer?: () => void) => () => {
    if (alert === alerts[0] && alert !== leaving) answer?.();
  };
  const { cancel, submit, dismiss } = alert;
  const Root = () => (
    <PopupBoundary close={hideAlert}>
      <AlertView {...alert} cancel={once(cancel)} submit={once(submit)} dismiss={dismiss && once(dismiss)} />
    </PopupBoundary>
  );
  register(name, () => Root);
  popupModule.showAlert(name, defaultAlpha, defaultKeyboardMode, false);
}

/** Waits for those before it; a repeat of one that shows or waits is dropped, which the answer tells. */
export function showAlert(alert: AlertProps): boolean {
  const isSame = (other: AlertProps) => other.title === alert.title && other.description === alert.description;
  if (alerts.some((other) => other !== leaving && isSame(other))) return false;
  alerts.push({ ...alert });
  // After what ends at this moment has told of it: a toast covers no question that follows it.
  if (alerts.length === 1) setTimeout(showFirst, 0);
  return true;
}

/** Closes the one on show. */
export function hideAlert(callback?: () => void) {
  const alert = (leaving = alerts[0]);
  popupModule.hideAlert(name, () => {
    if (alert && alert === alerts[0]) {
      alerts.shift();
      showFirst();
    }
    callback?.();
  });
}

/** Closes the one on show and forgets those that wait; none is answered. */
export function dropAlerts() {
  alerts = [];
  hideAlert();
}
