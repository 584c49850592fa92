import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface ListItemItemProps {
  name?: string;
  isSelected?: boolean;
  onPress?: () => void;
}

/** One choice in a filter's list. */
export const ListItemItem = ({ name, isSelected = false, onPress }: ListItemItemProps) => (
  <TouchableWithoutFeedback accessibilityState={{ selected: isSelected }} onPress={() => onPress?.()}>
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.name, isSelected && styles.chosen]}>
        {name}
      </Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 44, paddingHorizontal: 12, justifyContent: 'center' },
  name: { fontSize: 14, color: colors.text },
  chosen: { color: colors.primary },
});
