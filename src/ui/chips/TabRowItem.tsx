/*
 * Draws a tab as a title above a short underline. The selection comes from the parent and changes
 * only weight and colours, while taps and the measured rectangle go back to it.
 */
import { StyleSheet, Text, View, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface TabRowItemProps {
  name?: string;
  isSelected?: boolean;
  onPress: () => void;
  /**
   * Listened for on the touchable, so it tells of the whole tab and not of the title or underline.
   */
  onLayout?: (tab: LayoutRectangle) => void;
  /**
   * Comes after the tab's own style and can therefore replace its share of the width.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

export const TabRowItem = ({ name, isSelected = false, onPress, onLayout, containerStyle }: TabRowItemProps) => (
  <TouchableWithoutFeedback
    onPress={() => onPress()}
    onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout)}
    accessibilityState={{ selected: isSelected }}
  >
    <View style={[styles.tab, containerStyle]}>
      <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.name, isSelected && styles.selectedName]}>
        {name}
      </Text>
      <View style={[styles.underline, isSelected && styles.selectedUnderline]} />
    </View>
  </TouchableWithoutFeedback>
);

/**
 * A basis of 0 shares a row out evenly whatever the titles' lengths: three tabs in 300 points get
 * 100 each. The underline keeps its size without a colour, so titles don't shift when the
 * selection moves.
 */
const styles = StyleSheet.create({
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: {
    maxWidth: '100%',
    fontSize: 16,
    lineHeight: 20,
    fontWeight: '500',
    color: colors.secondary,
    textAlign: 'center',
  },
  selectedName: { fontWeight: 'bold', color: colors.text },
  underline: { marginTop: 7.5, width: 15, height: 3, borderRadius: 1.5 },
  selectedUnderline: { backgroundColor: colors.primary },
});
