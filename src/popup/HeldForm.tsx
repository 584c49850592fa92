import { use, useEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Layer } from '@/platform/input/Layer';
import { CoveredContext } from '@/ui/layout/MenuLayer';
import { loadingSeconds, Toast } from './Toast';

interface HeldFormProps {
  isHeld: boolean;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** While a form is being sent it takes no changes, and looks as before: only the loading toast tells why. */
export function HeldForm({ isHeld, style, children }: HeldFormProps) {
  const isCovered = use(CoveredContext);
  useEffect(() => {
    if (!isHeld) return undefined;
    const telling = setInterval(Toast.waitOn, loadingSeconds * 1000);
    return () => clearInterval(telling);
  }, [isHeld]);
  return (
    <Layer covered={isHeld} style={style}>
      <CoveredContext value={isCovered || isHeld}>{children}</CoveredContext>
    </Layer>
  );
}
