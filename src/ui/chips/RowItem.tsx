/*
 * Draws a name on a filled pill, cut to one line, and calls `onPress` without the touch event.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

/** A student's tile; four of them fill a line of a wrapping row. */
export const RowItem = ({ name, onPress }: { name?: string; onPress: () => void }) => (
  <TouchableWithoutFeedback onPress={() => onPress()}>
    <View style={styles.cell}>
      <View style={styles.pill}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The gaps are padding inside the cell. As margins they would add to four times 25% and push the
 * fourth tile onto the next line.
 */
const styles = StyleSheet.create({
  cell: { width: '25%', height: 44, paddingHorizontal: 6, justifyContent: 'center' },
  pill: {
    height: 32,
    paddingHorizontal: 2,
    borderRadius: 9,
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  name: { fontSize: 14, color: colors.white, textAlign: 'center' },
});
