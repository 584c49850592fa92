/*
 * Draws one radio row for each pair of name and value, and hands the pair's value to onChange when
 * the row is pressed. The caller holds the chosen value.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { PopChoiseItem } from './PopChoiseItem';

export interface RadiosProps<Value> {
  /**
   * The names serve as React keys, so they must differ within one group.
   */
  choices: [name: string, value: Value][];
  /**
   * Compared by ===, so an object must be the very instance that stands in choices.
   */
  value?: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** One of a few values, side by side. */
export const Radios = <Value,>({ choices, value, onChange, disabled, style }: RadiosProps<Value>) => (
  <View role="radiogroup" style={[styles.row, style]}>
    {choices.map(([name, choice]) => (
      <PopChoiseItem
        key={name}
        title={name}
        isSelected={choice === value}
        disabled={disabled}
        onPress={() => onChange(choice)}
        containerStyle={styles.choice}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row' },
  choice: { width: 108, flexShrink: 1 },
});
