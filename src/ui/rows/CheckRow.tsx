import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from './CheckMark';

interface CheckRowProps {
  name: string;
  checked: boolean;
  role?: 'checkbox' | 'radio';
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A name behind its tick. */
export const CheckRow = ({ name, checked, role = 'checkbox', onPress, style }: CheckRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityRole={role} accessibilityState={{ checked }}>
    <View style={[styles.row, style]}>
      <CheckMark checked={checked} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
});
