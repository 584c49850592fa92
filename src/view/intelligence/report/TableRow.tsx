/*
 * Draws a rounded table row and its cells, for headings and records alike. Cells take their share
 * as flex, so shares of 1 and 2 get a third and two thirds of the room.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { arrow_right_black } from '@/ui/images';

interface TableRowProps {
  color: string;
  isShowArrow?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/**
 * Without onPress the touchable is disabled, as for a heading. The arrow is positioned absolutely,
 * so rows with and without it keep the same cell widths.
 */
export const TableRow = ({ color, isShowArrow, onPress, children }: TableRowProps) => (
  <TouchableWithoutFeedback disabled={!onPress} onPress={onPress}>
    <View style={[styles.row, { backgroundColor: color }]}>
      {children}
      {isShowArrow && <Image source={arrow_right_black} style={styles.arrow} />}
    </View>
  </TouchableWithoutFeedback>
);

export const TableCol = ({ title, share, color }: { title?: string | number; share: number; color: string }) => (
  <Text style={[styles.cell, { flex: share, color }]}>{title}</Text>
);

const styles = StyleSheet.create({
  row: {
    height: 55,
    marginHorizontal: 16,
    paddingLeft: 16,
    paddingRight: 24,
    borderRadius: 25,
    flexDirection: 'row',
    alignItems: 'center',
  },
  arrow: { position: 'absolute', right: 4, width: 24, height: 24 },
  cell: { fontSize: 15, textAlign: 'center' },
});
