import { hostModule } from '@/platform/host';
import { registerRoot, type RootProvider } from '@/platform/roots';
import { openPopups } from './openPopups';

export const defaultAlpha = 0.64;
export const defaultKeyboardMode = 32;

/** The popup host: a native one where the phone has it, else the one that `PopupHost` draws. */
export interface PopupModule {
  showToast(name: string, seconds: number, flag: boolean): void;
  hideToast(name: string): void;
  showAlert(name: string, alpha: number, keyboardMode: number, closable: boolean): void;
  hideAlert(name: string, callback: () => void): void;
  showBottomSheet(name: string, alpha: number, keyboardMode: number, flag: boolean): void;
  hideBottomSheet(name: string, callback: () => void): void;
  showGlobal(name: string, alpha: number, keyboardMode: number, x: number, y: number): void;
}

let toastTimer: ReturnType<typeof setTimeout>;

const ours: PopupModule = {
  showToast(name, seconds) {
    clearTimeout(toastTimer);
    openPopups.show({ name, kind: 'toast', alpha: 0 });
    toastTimer = setTimeout(() => openPopups.hide(name), seconds * 1000);
  },
  hideToast(name) {
    clearTimeout(toastTimer);
    openPopups.hide(name);
  },
  showAlert: (name, alpha, _, closable) => openPopups.show({ name, kind: 'alert', alpha, closable }),
  hideAlert: (name, callback) => openPopups.hide(name, callback),
  showBottomSheet: (name, alpha) => openPopups.show({ name, kind: 'sheet', alpha }),
  hideBottomSheet: (name, callback) => openPopups.hide(name, callback),
  showGlobal: (name, alpha, _, x, y) => openPopups.show({ name, kind: 'global', alpha, x, y }),
};

export const popupModule = hostModule('PopupModule', ours);

/** What has been shown, by name, and how it is closed. */
export const shownPopups = new Map<string, 'hideAlert' | 'hideBottomSheet'>();

/** The host builds a popup from the latest registration of its name, so every show registers anew. */
export function register(name: string, provider: RootProvider, isSheet = false) {
  shownPopups.set(name, isSheet ? 'hideBottomSheet' : 'hideAlert');
  registerRoot(name, provider);
}
