/*
 * Keeps the focus where input belongs when layers cover each other. A covered layer becomes inert
 * and remembers which of its elements had the focus; once uncovered, it hands the focus back. A
 * dialog also takes its accessible name from its first heading.
 */
import { useEffect, useLayoutEffect, useRef, type RefObject } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { LayerProps } from './Layer';

/** Screen readers call a dialog by its heading, which may be loaded a moment later than the dialog. */
function useHeadingAsName(ref: RefObject<View | null>, isDialog: boolean) {
  useEffect(() => {
    if (!isDialog) return undefined;
    const dialog = ref.current as unknown as HTMLElement;
    const observer = new MutationObserver(takeName);
    function takeName() {
      const heading = dialog.querySelector('h1, h2, [role=heading]');
      const name = heading?.getAttribute('aria-label') ?? heading?.textContent;
      if (!name) return;
      dialog.setAttribute('aria-label', name);
      observer.disconnect();
    }
    // Observing comes before the first try: if the heading is already there, `takeName`
    // disconnects the observer at once.
    observer.observe(dialog, { childList: true, subtree: true });
    takeName();
    return () => observer.disconnect();
  }, [ref, isDialog]);
}

/** A dialog takes the focus; what was covered gets it back where it was. */
export function Layer({ covered, style, ...view }: LayerProps) {
  const ref = useRef<View>(null);
  const focused = useRef<HTMLElement>(null);
  const isDialog = view.role === 'dialog';
  useHeadingAsName(ref, isDialog);
  useLayoutEffect(() => {
    const layer = ref.current as unknown as HTMLElement;
    // Read before `inert` is set, since an inert element can't keep the focus.
    const inside = layer.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
    layer.inert = covered;
    if (covered) focused.current = inside;
    else if (!inside) {
      // An element that has left the page can't be focused: a dialog then takes the focus itself,
      // another layer leaves it alone.
      const target = focused.current?.isConnected ? focused.current : isDialog ? layer : null;
      target?.focus({ preventScroll: true });
    }
  }, [covered, isDialog]);
  return <View {...view} ref={ref} tabIndex={isDialog ? -1 : undefined} style={[style, unframed]} />;
}

const unframed: ViewStyle = { outlineWidth: 0, outlineStyle: 'solid' };
