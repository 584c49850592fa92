import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

/** The browser's own animation: it keeps turning while the app is at work. */
export function Spinning({ turnTime, children }: { turnTime: number; children: ReactNode }) {
  const style = {
    animationKeyframes: [{ '0%': { transform: 'rotate(0deg)' }, '100%': { transform: 'rotate(360deg)' } }],
    animationDuration: `${turnTime}ms`,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  };
  return <View style={style as ViewStyle}>{children}</View>;
}
