/*
 * Shows one choice as a rounded pill with a check mark and a title. It keeps no state: a press
 * only calls `onPress`, and the look changes once the parent passes a new `isSelected`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from '@/ui/rows/CheckMark';

interface ChoicePillProps {
  title: string;
  isSelected: boolean;
  onPress: () => void;
}

/** One choice of a few, side by side. */
export const ChoicePill = ({ title, isSelected, onPress }: ChoicePillProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isSelected }}>
    <View style={[styles.pill, isSelected && styles.selected]}>
      <CheckMark checked={isSelected} />
      <Text style={styles.title}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * `selected` changes colours only; the border is 1 wide in both states, so a choice moves no
 * neighbour. The radius is half the height, which makes the ends round.
 */
const styles = StyleSheet.create({
  pill: {
    height: 36,
    marginRight: 12,
    paddingLeft: 8,
    paddingRight: 16,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.disabled,
    flexDirection: 'row',
    alignItems: 'center',
  },
  selected: { borderColor: colors.primary, backgroundColor: colors.tint },
  title: { marginLeft: 8, fontSize: 16, color: colors.text },
});
