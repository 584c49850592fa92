/*
 * Names the host module that sets how an Android window behaves towards the keyboard, and hands
 * `hostModule` an object with the same six methods, each doing nothing.
 */
import { hostModule } from '@/platform/host';

/** The window's soft-input modes of Android. */
interface KeyboardAdjust {
  setAdjustNothing(): void;
  setAdjustPan(): void;
  setAdjustResize(): void;
  setAdjustUnspecified(): void;
  setAlwaysHidden(): void;
  setStateUnspecified(): void;
}

const nothing = () => undefined;

export const keyboardAdjust = hostModule<KeyboardAdjust>('AndroidKeyboardAdjust', {
  setAdjustNothing: nothing,
  setAdjustPan: nothing,
  setAdjustResize: nothing,
  setAdjustUnspecified: nothing,
  setAlwaysHidden: nothing,
  setStateUnspecified: nothing,
});
