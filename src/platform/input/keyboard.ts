import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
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

export function useKeyboardVisible(): boolean {
  const [visible, setVisible] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setVisible(true)),
      Keyboard.addListener('keyboardDidHide', () => setVisible(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return visible;
}
