/*
 * Draws the bar with a left button, a title and a save button. `clearing` returns properties to
 * spread into `SaveBar`, which rename and recolour the left button and give it its action.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { stopWheels } from '@/ui/inputs/WheelViewV';

interface SaveBarProps {
  /**
   * Whatever the left button does: with `clearing` it is the action behind "清空".
   */
  cancel: () => void;
  /**
   * Runs when the press is completed, after `stopWheels` has been called at its start; moving that
   * call into `onPress` would lose this head start.
   */
  save: () => void;
  cancelTitle?: string;
  /**
   * Applied after the bar's own style, so the colour from `clearing` wins.
   */
  cancelStyle?: StyleProp<TextStyle>;
  /**
   * Without it the header shows no text, and `name` becomes its label.
   */
  title?: string;
  /** For screen readers, when there is no title. */
  name?: string;
}

/** The head of a sheet with wheels: leave at the left, save at the right. */
export const SaveBar = ({ cancel, save, cancelTitle = '取消', cancelStyle, title, name = '请选择' }: SaveBarProps) => (
  <View style={styles.bar}>
    <TouchableWithoutFeedback onPress={cancel}>
      <View style={styles.button}>
        <Text style={[styles.cancel, cancelStyle]}>{cancelTitle}</Text>
      </View>
    </TouchableWithoutFeedback>
    <Text style={styles.title} accessibilityRole="header" aria-level={2} accessibilityLabel={title ?? name}>
      {title}
    </Text>
    <TouchableWithoutFeedback onPressIn={stopWheels} onPress={save}>
      <View style={styles.button}>
        <Text style={styles.save}>保存</Text>
      </View>
    </TouchableWithoutFeedback>
  </View>
);

/** Makes the left button "清空". */
export const clearing = (cancel: () => void) => ({
  cancel,
  cancelTitle: '清空',
  cancelStyle: { color: colors.danger },
});

/**
 * The buttons fill the bar's height of 45, so a tap above or below their text counts too.
 */
const styles = StyleSheet.create({
  bar: { height: 45, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: { height: '100%', paddingHorizontal: 16, justifyContent: 'center' },
  title: { fontSize: 16, color: colors.text },
  cancel: { fontSize: 16, color: colors.secondary },
  save: { fontSize: 16, fontWeight: 'bold', color: colors.primary },
});
