import { useEffect, useEffectEvent, useState } from 'react';

/** In these the focus would open a phone's keyboard. */
const fields = 'input, textarea, [contenteditable]';

/**
 * What this gives is called after each change of screen: when one has been left, the focus returns to what opened it.
 * Popups see to their own.
 */
export function useFocusReturns(currentScreen: () => string | undefined) {
  const [lastOf] = useState(() => new Map<string | undefined, WeakRef<Element>>());
  const note = useEffectEvent(({ target }: FocusEvent) => {
    const element = target as Element;
    if (!element.closest('[role=dialog]')) lastOf.set(currentScreen(), new WeakRef(element));
  });
  useEffect(() => {
    const listen = (event: FocusEvent) => note(event);
    document.addEventListener('focusin', listen);
    return () => document.removeEventListener('focusin', listen);
  }, []);
  return () => {
    const opener = lastOf.get(currentScreen())?.deref() as HTMLElement | undefined;
    const isLost = document.activeElement === document.body;
    if (isLost && !opener?.matches(fields)) opener?.focus({ preventScroll: true });
  };
}
