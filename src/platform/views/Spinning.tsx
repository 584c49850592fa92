import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing } from 'react-native';

/** Turns its content clockwise without end, one turn in `turnTime` milliseconds, off the app's own thread. */
export function Spinning({ turnTime, children }: { turnTime: number; children: ReactNode }) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const spin = Animated.timing(turn, {
      toValue: 1,
      duration: turnTime,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    const endless = Animated.loop(spin);
    endless.start();
    return () => endless.stop();
  }, [turn, turnTime]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}
