import { useLayoutEffect } from 'react';
import { Keyboard, View, type ViewProps } from 'react-native';

export interface LayerProps extends ViewProps {
  /** Something lies above that must be answered first. */
  covered: boolean;
}

/** The app, or a popup above it; while it is covered it takes no input of any kind. */
export function Layer({ covered, ...view }: LayerProps) {
  useLayoutEffect(() => {
    if (covered) Keyboard.dismiss();
  }, [covered]);
  return (
    <View
      {...view}
      collapsable={false}
      accessibilityElementsHidden={covered}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
    />
  );
}
