import { useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { LayerProps } from './Layer';

/** A dialog takes the focus; what was covered gets it back where it was. */
export function Layer({ covered, style, ...view }: LayerProps) {
  const ref = useRef<View>(null);
  const focused = useRef<HTMLElement>(null);
  const isDialog = view.role === 'dialog';
  useLayoutEffect(() => {
    const layer = ref.current as unknown as HTMLElement;
    const inside = layer.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
    layer.inert = covered;
    if (covered) focused.current = inside;
    else if (!inside) {
      const target = focused.current?.isConnected ? focused.current : isDialog ? layer : null;
      target?.focus({ preventScroll: true });
    }
  }, [covered, isDialog]);
  return <View {...view} ref={ref} tabIndex={isDialog ? -1 : undefined} style={[style, unframed]} />;
}

const unframed: ViewStyle = { outlineWidth: 0, outlineStyle: 'solid' };
