/*
 * Passes on keys typed anywhere in the window, except in text fields or together with Ctrl, Meta
 * or Alt, while the given view is on top.
 */
import { useEffect, useEffectEvent, type RefObject } from 'react';
import type { View } from 'react-native';

export function useTypedKeys(view: RefObject<View | null>, onKey: (key: string) => void) {
  const hear = useEffectEvent(({ key, target, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    if (ctrlKey || metaKey || altKey) return;
    const element = view.current as unknown as HTMLElement;
    const { left, top, width, height } = element.getBoundingClientRect();
    // The view's middle stands for the whole: if a popup covers that point, the element found
    // there isn't inside the view.
    const isOnTop = element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    if (isOnTop && !(target as HTMLElement).matches('input, textarea')) onKey(key);
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => hear(event);
    window.addEventListener('keydown', listen);
    return () => window.removeEventListener('keydown', listen);
  }, []);
}
