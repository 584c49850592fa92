/*
 * Draws a row of fixed height with a tick, a title and perhaps a note. It keeps no state:
 * `checked` comes from the parent, which hears of a tap through `onPress`. A note that isn't empty
 * also disables the row.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CheckMark } from '@/ui/CheckMark';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from '@/ui/touchables';

interface CheckRowProps {
  title: string;
  /** Why the row can't be chosen. */
  note?: string;
  /**
   * Independent of `note`: a row that can't be chosen may still show as ticked.
   */
  checked: boolean;
  onPress: () => void;
}

/** One choice of a list in a popup. */
export const CheckRow = ({ title, note, checked, onPress }: CheckRowProps) => (
  <TouchableWithoutFeedback disabled={!!note} onPress={onPress} accessibilityState={{ selected: checked }}>
    <View style={styles.row}>
      <CheckMark checked={checked} disabled={!!note} />
      <Text style={styles.title} numberOfLines={1}>
        {title}
      </Text>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 48, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginLeft: 12, fontSize: 16, color: colors.text },
  note: { marginLeft: 12, fontSize: 14, color: colors.hint },
});
