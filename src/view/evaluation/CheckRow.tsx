/*
 * A row with a check mark and a name that can be pressed anywhere along its width.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from '@/ui/rows/CheckMark';

interface CheckRowProps {
  name: string;
  checked: boolean;
  /**
   * The row keeps no state: the caller has to change `checked`.
   */
  onPress: () => void;
  /**
   * Comes after the row's own style and so can override its height or gap.
   */
  style?: StyleProp<ViewStyle>;
}

export const CheckRow = ({ name, checked, onPress, style }: CheckRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: checked }}>
    <View style={[styles.row, style]}>
      <CheckMark checked={checked} size={23} />
      <Text style={styles.name}>{name}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { fontSize: 16, color: colors.text },
});
