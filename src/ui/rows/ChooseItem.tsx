import type { ReactNode } from 'react';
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

export interface ChooseItemProps {
  name?: string;
  isSelected?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  onLayout?: (cell: LayoutRectangle) => void;
  /** So many share a row of the grid; absent: as wide as its name. */
  rowCount?: number;
  /** Of the cell. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Of the pill. */
  viewStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  selectBackColor?: ColorValue;
  selectTextColor?: ColorValue;
  right?: () => ReactNode;
}

/** Pills stand this far inside their cells. */
export const pillInset = 8;

/** The colours of a chosen pill that is to stand out. */
export const solid = { selectBackColor: colors.primary, selectTextColor: colors.white };

/** A pill in a grid of choices. */
export function ChooseItem({
  name,
  isSelected = false,
  disabled,
  onPress,
  onLayout,
  rowCount,
  containerStyle,
  viewStyle,
  textStyle,
  selectBackColor = colors.tint,
  selectTextColor = colors.primary,
  right,
}: ChooseItemProps) {
  return (
    <TouchableWithoutFeedback
      disabled={disabled}
      onPress={() => onPress?.()}
      onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout)}
      accessibilityState={{ selected: isSelected }}
    >
      <View style={[styles.cell, !!rowCount && { width: `${100 / rowCount}%` }, containerStyle]}>
        <View style={[styles.pill, isSelected && { backgroundColor: selectBackColor }, viewStyle]}>
          <Text numberOfLines={2} style={[styles.name, isSelected && { color: selectTextColor }, textStyle]}>
            {name}
          </Text>
          {right?.()}
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  cell: { minHeight: 40, paddingVertical: 4, paddingHorizontal: pillInset, justifyContent: 'center' },
  pill: {
    minHeight: 28,
    borderRadius: 14,
    padding: 2,
    backgroundColor: colors.line,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { flexShrink: 1, fontSize: 12, lineHeight: 14, color: colors.text, textAlign: 'center' },
});
