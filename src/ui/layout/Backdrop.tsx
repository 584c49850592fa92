import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { pressGuard } from '@/ui/buttons/touchables';

interface BackdropProps {
  onPress: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  /** Fills its parent unless it says otherwise. */
  style?: StyleProp<ViewStyle>;
}

/** The area beside what lies on top, which a tap there closes: not the second tap of the double tap that opened it. */
export function Backdrop({
  onPress,
  disabled,
  accessibilityLabel = '点空白处关闭',
  style = StyleSheet.absoluteFill,
}: BackdropProps) {
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), pressGuard);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled || isNew}
      onPress={onPress}
      style={style}
    />
  );
}
