/*
 * Shows a moment in a thin box and opens the date chooser at a tap. The text follows `time`, so
 * the caller has to pass the new moment back in after `onChange`.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { formatDate } from '@/domain/time/time';
import { chooseDate } from '@/popup/choosers/ChooseDate';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface PopTimeItemProps {
  time: Date | number;
  containerStyle?: StyleProp<ViewStyle>;
  onChange: (date: Date) => void;
}

/** A date and time that a tap changes to a later one. */
export function PopTimeItem({ time, containerStyle, onChange }: PopTimeItemProps) {
  // Both dates are made at the tap, not at drawing, so the earliest choice is the present moment
  // even when the row has long been on screen. `new Date(time)` accepts milliseconds as well as a
  // Date.
  const choose = () => chooseDate({ mode: 'datetime', curDate: new Date(time), minimumDate: new Date(), onChange });
  return (
    <TouchableWithoutFeedback onPress={choose}>
      <View style={[styles.box, containerStyle]}>
        <Text style={styles.time}>{formatDate(time, 'yyyy年MM月dd日HH时mm分')}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    minWidth: 190,
    minHeight: 30,
    paddingHorizontal: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.faint,
    alignItems: 'center',
    justifyContent: 'center',
  },
  time: { fontSize: 14, color: colors.text },
});
