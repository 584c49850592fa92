/*
 * One line of the search results in `AddPen`, showing a pen's mac and whether it is connected.
 * What a press does is up to the parent, which binds the pen or asks for a code first.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface PenListItemProps {
  mac: string;
  /**
   * Changes the wording only; the row can be pressed either way.
   */
  isConnected: boolean;
  onPress: () => void;
}

/** A pen that the search has found. */
export const PenListItem = ({ mac, isConnected, onPress }: PenListItemProps) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.row}>
      <Text style={styles.mac}>{mac}</Text>
      <Text style={styles.state}>{isConnected ? '已连接' : '未连接'}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: {
    height: 52,
    marginBottom: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  mac: { fontSize: 16, color: colors.text },
  state: { fontSize: 14, color: colors.hint },
});
