/*
 * Lays out one row from left to right: icon, title, detail, the holder's own element, then a check
 * mark or an arrow. What the row offers follows from which props are given: a defined checked
 * brings the mark, even when it is false, and an onPress without checked brings the arrow. The row
 * keeps no state, and its holder says whether it is first or last in its block.
 */
import type { ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right } from '@/ui/images';
import { CheckMark } from './CheckMark';

export interface ArrowRowItemProps {
  title?: string;
  icon?: ImageSourcePropType;
  /**
   * Takes the width the title leaves, even when empty, and so pushes what follows it to the right
   * edge.
   */
  detail?: string;
  /**
   * Rounds the top corners; a row that is both first and last is rounded at all four.
   */
  isFirst?: boolean;
  /**
   * Rounds the bottom corners and drops the line, whatever hideLine says.
   */
  isLast?: boolean;
  hideLine?: boolean;
  /**
   * When absent, it is worked out from onPress and checked. A value given here wins, so true
   * beside a defined checked shows both the mark and the arrow.
   */
  showArrow?: boolean;
  /** Makes the row a choice, with a check mark in place of the arrow. */
  checked?: boolean;
  /** Between the detail and the arrow. */
  right?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** None: the row only tells. */
  onPress?: () => void;
  onLongPress?: () => void;
}

/** A row of a settings block. */
export const ArrowRowItem = ({
  title,
  icon,
  detail = '',
  isFirst = false,
  isLast = false,
  hideLine,
  checked,
  onPress,
  onLongPress,
  showArrow = checked === undefined && onPress !== undefined,
  right,
  contentStyle,
  textStyle,
}: ArrowRowItemProps) => (
  <TouchableWithoutFeedback
    onPress={onPress && (() => onPress())}
    onLongPress={onLongPress}
    accessibilityState={{ selected: checked }}
  >
    <View style={[styles.row, isFirst && styles.first, isLast && styles.last, contentStyle]}>
      {!!icon && <Image source={icon} style={styles.icon} />}
      <Text style={[styles.title, textStyle]}>{title}</Text>
      <Text numberOfLines={1} style={[styles.detail, showArrow && styles.beforeArrow]}>
        {detail}
      </Text>
      {right}
      {checked !== undefined && <CheckMark checked={checked} />}
      {showArrow && <Image source={arrow_right} style={styles.arrow} />}
      {!isLast && !hideLine && <View style={styles.line} />}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The line is laid over the bottom of the row's 52, so rows with and without it are equally high.
 */
const styles = StyleSheet.create({
  row: {
    height: 52,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  first: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  last: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  icon: { marginRight: 16, width: 23, height: 23 },
  title: { fontSize: 16, color: '#061B17' },
  detail: { flex: 1, marginLeft: 16, fontSize: 14, color: colors.faint, textAlign: 'right' },
  beforeArrow: { marginRight: 16 },
  arrow: { width: 18, height: 18 },
  line: { position: 'absolute', left: 16, right: 16, bottom: 0, height: 0.5, backgroundColor: colors.line },
});
