/*
 * Shows a time of expiry, marks it once it has passed, and opens a date chooser on a tap. It keeps
 * no state: the chosen time goes to the caller and returns as `time`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatDate } from '@/domain/time/time';
import { chooseDate } from '@/popup/choosers/ChooseDate';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface ExpiryTimeProps {
  /**
   * In milliseconds, as it is compared with `Date.now()`.
   */
  time: number;
  onChange: (time: number) => void;
}

/** Until when an invitation is good; a tap changes it to another time to come. */
export function ExpiryTime({ time, onChange }: ExpiryTimeProps) {
  // The minimum is taken at the tap, so time spent on the screen beforehand can't be chosen.
  const choose = () =>
    chooseDate({
      mode: 'datetime',
      curDate: new Date(time),
      minimumDate: new Date(),
      onChange: (date) => onChange(date.getTime()),
    });
  // Whether the time has passed is decided at each drawing; no timer runs for it.
  return (
    <TouchableWithoutFeedback onPress={choose}>
      <View style={styles.row}>
        <Text style={styles.label}>过期时间：</Text>
        <Text style={styles.time}>{formatDate(time, 'MM.dd HH时mm分')}</Text>
        {time < Date.now() && <Text style={styles.expired}>已过期</Text>}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  time: { fontSize: 16, color: colors.primary },
  expired: { marginLeft: 8, fontSize: 14, color: colors.danger },
});
