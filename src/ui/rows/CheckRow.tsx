import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from './CheckMark';

interface CheckRowProps {
  name: string;
  /** Follows the name, and is never cut. */
  note?: string;
  checked: boolean;
  role?: 'checkbox' | 'radio';
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A name behind its tick. */
export const CheckRow = ({ name, note, checked, role = 'checkbox', onPress, style }: CheckRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityRole={role} accessibilityState={{ checked }}>
    <View style={[styles.row, style]}>
      <CheckMark checked={checked} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
  note: { fontSize: 14, color: colors.secondary },
});
