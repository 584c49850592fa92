/*
 * Shows popups by name: `register` ties the name to what is to be drawn, and the call to
 * `popupModule` that follows refers to it by name alone. The standard alert has one fixed name, so
 * `hide` needs none, while `hideView` must get the one given to `showView`.
 */
import type { RootProvider } from '@/platform/roots';
import { AlertView, type AlertProps } from './AlertView';
import { popupModule, register } from './popupModule';

const name = 'alert';
export const defaultAlpha = 0.64;
export const defaultKeyboardMode = 32;

export const Alert = {
  /** The standard alert. Its buttons only call `cancel` and `submit`: the caller closes it with `hide`. */
  show(props: AlertProps) {
    // The props are bound into a component here, so a later change of them needs another `show`.
    register(name, () => () => <AlertView {...props} />);
    popupModule.showAlert(name, defaultAlpha, defaultKeyboardMode, false);
  },
  hide: (callback?: () => void) => popupModule.hideAlert(name, callback ?? nothing),
  showView(
    view: string,
    provider: RootProvider,
    closable?: boolean,
    alpha?: number | null,
    keyboardMode?: number | null,
  ) {
    register(view, provider);
    popupModule.showAlert(view, alpha ?? defaultAlpha, keyboardMode ?? defaultKeyboardMode, closable === true);
  },
  hideView: (view: string, callback?: () => void) => popupModule.hideAlert(view, callback ?? nothing),
  showGlobalView(view: string, provider: RootProvider, x: number, y: number) {
    register(view, provider);
    popupModule.showGlobal(view, 0, defaultKeyboardMode, x, y);
  },
};

function nothing() {}
