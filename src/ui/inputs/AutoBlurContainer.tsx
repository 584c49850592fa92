import { Keyboard, StyleSheet, View, type ViewProps } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';

/**
 * Fills its parent; a tap that no control in it takes closes the keyboard. Were it `accessible`, an iPhone's screen reader
 * would take it for one thing, and reach no control in it.
 */
export const AutoBlurContainer = ({ style = styles.full, ...props }: ViewProps) => (
  <TouchableWithoutFeedback
    onPress={() => Keyboard.dismiss()}
    accessible={false}
    accessibilityRole="none"
    focusable={false}
  >
    <View {...props} style={style} />
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({ full: { flex: 1 } });
