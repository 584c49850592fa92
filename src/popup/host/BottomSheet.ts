/*
 * Shows and closes bottom sheets by name through the popup host, registering the content anew
 * before each show.
 */
import { Keyboard } from 'react-native';
import type { RootProvider } from '@/platform/roots';
import { defaultAlpha, defaultKeyboardMode, popupModule, register } from './popupModule';

export const BottomSheet = {
  show(name: string, provider: RootProvider, alpha?: number | null, keyboardMode?: number | null) {
    register(name, provider, true);
    // `??` lets an alpha of 0 through, for a sheet that darkens nothing.
    popupModule.showBottomSheet(name, alpha ?? defaultAlpha, keyboardMode ?? defaultKeyboardMode, false);
  },
  hide(name: string, callback?: () => void) {
    Keyboard.dismiss();
    popupModule.hideBottomSheet(name, callback ?? (() => undefined));
  },
};
