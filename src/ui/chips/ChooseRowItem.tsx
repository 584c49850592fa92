/*
 * Draws a text chip with an optional red dot and a small triangle beneath it. Selection comes from
 * the parent and sets the chip's background, the text colour and the triangle's colour, and is
 * also reported to accessibility. The caller's styles come last in each list, so they win over the
 * colours of either state.
 */
import {
  StyleSheet,
  Text,
  View,
  type ColorValue,
  type LayoutRectangle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface ChooseRowItemProps {
  name?: string;
  isSelected?: boolean;
  /**
   * Called without the press event, so a handler with an optional parameter doesn't receive one by
   * accident.
   */
  onPress: () => void;
  rootStyle?: StyleProp<ViewStyle>;
  /** Of the chip. */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Takes away the triangle's height too, not just its colour.
   */
  isHideTriangle?: boolean;
  unSelectColor?: ColorValue;
  showRedDot?: boolean;
  /**
   * Gets the rectangle of the whole item, with the padding and the triangle, not of the chip
   * alone.
   */
  onLayout?: (item: LayoutRectangle) => void;
}

/** A chip in a row of choices, with a triangle that points at what the selected one shows. */
export const ChooseRowItem = ({
  name,
  isSelected = false,
  onPress,
  rootStyle,
  containerStyle,
  textStyle,
  isHideTriangle,
  unSelectColor = colors.disabled,
  showRedDot,
  onLayout,
}: ChooseRowItemProps) => (
  <TouchableWithoutFeedback
    onPress={() => onPress()}
    onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout)}
    accessibilityState={{ selected: isSelected }}
  >
    <View style={[styles.root, rootStyle]}>
      <View style={[styles.chip, { backgroundColor: isSelected ? colors.primary : unSelectColor }, containerStyle]}>
        <Text numberOfLines={1} style={[styles.name, isSelected && styles.selectedName, textStyle]}>
          {name}
        </Text>
        {showRedDot && <View style={styles.dot} />}
      </View>
      {!isHideTriangle && <View style={[styles.triangle, isSelected && styles.selectedTriangle]} />}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The triangle is a box of no size whose borders meet at a slant: colouring only the top one gives
 * a shape 8 wide and 4 high that points down. Unselected it is transparent but still takes its 4,
 * so chips don't jump when selected.
 */
const styles = StyleSheet.create({
  root: { paddingHorizontal: 5, paddingTop: 4, alignItems: 'center' },
  chip: { height: 28, paddingHorizontal: 10, borderRadius: 3, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 16, color: colors.text, textAlign: 'center' },
  selectedName: { color: colors.white },
  dot: {
    position: 'absolute',
    top: 0,
    right: -6,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.danger,
  },
  triangle: {
    width: 0,
    height: 0,
    borderTopWidth: 4,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderColor: 'transparent',
  },
  selectedTriangle: { borderTopColor: colors.primary },
});
