/*
 * Shows a day in a box and opens the date chooser at a tap. The day is text on both sides:
 * `localDate` makes a Date of it for the chooser, and `dayText` makes text of the chosen one.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dayText } from '@/domain/time/calendar';
import { formatDate, localDate } from '@/domain/time/time';
import { chooseDate } from '@/popup/choosers/ChooseDate';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface RowTimeProps {
  /** Days are texts "yyyy-MM-dd". */
  time: string;
  didChangeTime?: (time: string) => void;
}

/** A day in a box; a tap offers another. */
export function RowTime({ time, didChangeTime }: RowTimeProps) {
  // A plain `new Date('2024-03-05')` would mean midnight UTC, which is still 4 March in zones west
  // of it.
  const choose = () => chooseDate({ curDate: localDate(time), onChange: (day) => didChangeTime?.(dayText(day)) });
  return (
    <TouchableWithoutFeedback onPress={choose}>
      <View style={styles.box}>
        <Text style={styles.day}>{formatDate(time, 'yyyy年MM月dd日')}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 34,
    paddingHorizontal: 8,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.placeholder,
    borderRadius: 6,
  },
  day: { fontSize: 13, color: colors.text, textAlign: 'center' },
});
