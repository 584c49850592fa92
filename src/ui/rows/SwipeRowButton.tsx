/*
 * Fills the uncovered strip with a coloured box that runs onPress. The touch target has the whole
 * width while the box is 10 narrower and held to the right: with the default 80, a box of 70
 * stands 10 clear of the row's content, and that gap can be pressed too.
 */
import { StyleSheet, Text, TouchableOpacity, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

interface SwipeRowButtonProps {
  title?: string;
  onPress?: () => void;
  width?: number;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The action behind a row that was slid to the left. */
export const SwipeRowButton = ({ title, onPress, width = 80, containerStyle, textStyle }: SwipeRowButtonProps) => (
  <TouchableOpacity onPress={() => onPress?.()} accessibilityRole="button" style={[styles.target, { width }]}>
    <View style={[styles.box, { width: width - 10 }, containerStyle]}>
      <Text style={[styles.title, textStyle]}>{title}</Text>
    </View>
  </TouchableOpacity>
);

/**
 * Both heights are shares of the parent's, so the holder must have a height of its own, as
 * SwipeRow gives by top and bottom 0.
 */
const styles = StyleSheet.create({
  target: { height: '100%', alignItems: 'flex-end' },
  box: {
    height: '100%',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colors.danger,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 18, fontWeight: 'bold', color: colors.white },
});
