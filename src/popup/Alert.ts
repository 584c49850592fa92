/*
 * Opens and closes alerts: the standard one goes through `alertQueue`, any other view straight to
 * `popupModule`. Such a view is registered under a name before it is shown, and `hideView` needs
 * that same name.
 */
import type { RootProvider } from '@/platform/roots';
import { hideAlert, showAlert } from './alerts/alertQueue';
import { defaultAlpha, defaultKeyboardMode, popupModule, register } from './host/popupModule';

export const Alert = {
  /** The standard alert. Its buttons only call `cancel` and `submit`: the caller closes it with `hide`. */
  show: showAlert,
  hide: hideAlert,
  showView(
    view: string,
    provider: RootProvider,
    closable?: boolean,
    alpha?: number | null,
    keyboardMode?: number | null,
  ) {
    register(view, provider);
    // `??` lets an alpha of 0 stand, and replaces only null and undefined.
    popupModule.showAlert(view, alpha ?? defaultAlpha, keyboardMode ?? defaultKeyboardMode, closable === true);
  },
  hideView: (view: string, callback?: () => void) => popupModule.hideAlert(view, callback ?? nothing),
  showGlobalView(view: string, provider: RootProvider, x: number, y: number) {
    register(view, provider);
    popupModule.showGlobal(view, 0, defaultKeyboardMode, x, y);
  },
};

function nothing() {}
