/*
 * Draws a title centred in its box, bold by default, with a dot beside it on demand.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

interface PopTitleItemProps {
  title?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied last, so it wins over the size, colour and weight set here.
   */
  titleStyle?: StyleProp<TextStyle>;
  /** A red dot marks what must be filled in. */
  needDot?: boolean;
  bold?: boolean;
}

/** A section's title in a popup. */
export const PopTitleItem = ({ title, containerStyle, titleStyle, needDot, bold = true }: PopTitleItemProps) => (
  <View style={[styles.box, containerStyle]}>
    <View>
      {needDot && <View style={styles.dot} />}
      <Text style={[styles.title, bold && styles.bold, titleStyle]}>{title}</Text>
    </View>
  </View>
);

/**
 * The dot is positioned against the inner View and takes no room, so it doesn't shift the title.
 * Starting 9 to the left and being 4 wide, it leaves a gap of 5.
 */
const styles = StyleSheet.create({
  box: { height: 54, minWidth: 100, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, color: colors.text },
  bold: { fontWeight: 'bold' },
  dot: {
    position: 'absolute',
    left: -9,
    top: '50%',
    marginTop: -2,
    width: 4,
    height: 4,
    borderRadius: 2,
    backgroundColor: colors.danger,
  },
});
