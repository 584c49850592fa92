import { useLayoutEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import { closeKeyboard } from './closeKeyboard';

export interface LayerProps extends ViewProps {
  /** Something lies above that must be answered first. */
  covered: boolean;
}

/** The app, or a popup above it; while it is covered it takes no input of any kind. */
export function Layer({ covered, ...view }: LayerProps) {
  useLayoutEffect(() => {
    if (covered) closeKeyboard();
  }, [covered]);
  return (
    <View
      {...view}
      collapsable={false}
      pointerEvents={covered ? 'none' : view.pointerEvents}
      accessibilityElementsHidden={covered}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
    />
  );
}
