/*
 * Joins a check mark, a name of up to two lines and an optional note into one touch target. The
 * role sets both the look of the mark and what screen readers are told. The row keeps no state:
 * checked comes from the holder, which works out the new value itself when onPress runs.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from './CheckMark';

interface CheckRowProps {
  name: string;
  /** Stands at the right, and is never cut. */
  note?: string | number;
  checked: boolean;
  role?: 'checkbox' | 'radio';
  disabled?: boolean;
  /** See `withDebouncedTouchable`. */
  wait?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A name behind its tick. */
export const CheckRow = ({ name, note, checked, role = 'checkbox', disabled, style, ...press }: CheckRowProps) => (
  <TouchableWithoutFeedback {...press} disabled={disabled} accessibilityRole={role} accessibilityState={{ checked }}>
    <View style={[styles.row, style]}>
      <CheckMark checked={checked} disabled={disabled} isRadio={role === 'radio'} size={18} />
      <Text numberOfLines={2} style={[styles.name, disabled && styles.disabled]}>
        {name}
      </Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The note's automatic left margin takes up the free space, so it sits at the right edge however
 * short the name is.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 7 },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
  note: { maxWidth: '70%', marginLeft: 'auto', fontSize: 14, color: colors.hint },
  disabled: { color: colors.placeholder },
});
