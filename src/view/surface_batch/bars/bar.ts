import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

export interface BarProps {
  style: StyleProp<ViewStyle>;
  /** A touch beside the bar's buttons. */
  onBeginTouch: () => void;
}

/** What the header and the footer have in common. */
export const barStyles = StyleSheet.create({
  bar: { zIndex: 1, backgroundColor: '#1F2933', cursor: 'auto' },
  icon: { width: 22, height: 22, tintColor: colors.white },
  label: { fontSize: 12, color: colors.white, fontVariant: ['tabular-nums'] },
});
