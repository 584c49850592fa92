/*
 * Shows a short list of values as chips in wrapping lines and reports the one pressed. The chosen
 * value belongs to the caller, so a press alone marks nothing.
 */
import { StyleSheet, View } from 'react-native';
import { ChooseRowItem } from '@/ui/chips/ChooseRowItem';
import { colors } from '@/ui/colors';

interface OptionChipsProps<Option> {
  options: Option[];
  chosen?: Option;
  nameOf?: (option: Option) => string;
  onPress: (option: Option) => void;
}

/** One of a few short values: a period, a score, a level. */
export const OptionChips = <Option,>({ options, chosen, nameOf = String, onPress }: OptionChipsProps<Option>) => (
  <View style={styles.chips}>
    {options.map((option, place) => (
      <ChooseRowItem
        key={place}
        name={nameOf(option)}
        isSelected={option === chosen}
        onPress={() => onPress(option)}
        isHideTriangle
        unSelectColor={colors.line}
        rootStyle={styles.target}
        containerStyle={styles.chip}
      />
    ))}
  </View>
);

/**
 * The negative margin cancels the outer padding of the targets, keeping the first chip flush with
 * the other controls.
 */
const styles = StyleSheet.create({
  chips: { marginHorizontal: -4, flexDirection: 'row', flexWrap: 'wrap' },
  target: { paddingHorizontal: 4, paddingTop: 4, paddingBottom: 4 },
  chip: { minWidth: 50, height: 30, borderRadius: 15 },
});
