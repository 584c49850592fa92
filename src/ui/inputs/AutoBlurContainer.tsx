import { Keyboard, StyleSheet, View, type ViewProps } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';

/** Fills its parent; a tap that no control in it takes closes the keyboard. */
export const AutoBlurContainer = ({ style = styles.full, ...props }: ViewProps) => (
  <TouchableWithoutFeedback onPress={() => Keyboard.dismiss()} accessibilityRole="none" focusable={false}>
    <View {...props} style={style} />
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({ full: { flex: 1 } });
