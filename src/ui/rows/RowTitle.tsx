/*
 * Puts a bold title at the left, the holder's own element after it and, for a list that folds, an
 * arrow button at the end. rightType is both the index of the arrow image and the choice of the
 * spoken label, which names what a press will do. The title itself takes no press, and the folding
 * is left to the holder.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

interface RowTitleProps {
  title?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** 0 the arrow of a folded list, 1 of an unfolded one, 2 none. */
  rightType?: 0 | 1 | 2;
  /** Of the arrow. */
  onPress?: () => void;
  right?: () => ReactNode;
}

/** The title of a filter's section. */
export const RowTitle = ({ title = '', containerStyle, rightType = 2, onPress, right }: RowTitleProps) => (
  <View style={[styles.row, containerStyle]}>
    <Text style={styles.title}>{title}</Text>
    {right?.()}
    {rightType !== 2 && (
      <ButtonImage
        source={arrow_images[rightType]}
        accessibilityLabel={(rightType === 0 ? '展开' : '收起') + title}
        style={styles.arrow}
        resizeMode="contain"
        containerStyle={styles.button}
        onPress={() => onPress?.()}
      />
    )}
  </View>
);

/**
 * The button's margin of -12 cancels the row's padding, so its touch area of 44 reaches the right
 * edge of the row.
 */
const styles = StyleSheet.create({
  row: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, fontWeight: 'bold', color: colors.text },
  button: { width: 44, height: 44, marginRight: -12 },
  arrow: { width: 12, height: 12 },
});
