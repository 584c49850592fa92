import { isValidElement, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

interface TableLineProps {
  /** Texts, or elements that stand in the middle of their cells. */
  cells: ReactNode[];
  /** The columns' shares of the width; they are equal without. */
  shares?: number[];
  isHead?: boolean;
  isShaded?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A cell's text in a colour of its own. */
export const CellText = ({ color = colors.text, children }: { color?: string; children: ReactNode }) => (
  <Text numberOfLines={1} style={[styles.text, { color }]}>
    {children}
  </Text>
);

/** One row of a plain table, in which every other is shaded. */
export const TableLine = ({ cells, shares, isHead, isShaded, style }: TableLineProps) => (
  <View role="row" style={[styles.row, isShaded && styles.shaded, style]}>
    {cells.map((cell, column) => (
      <View key={column} role={isHead ? 'columnheader' : 'cell'} style={[styles.cell, { flex: shares?.[column] ?? 1 }]}>
        {isValidElement(cell) ? (
          cell
        ) : (
          <Text numberOfLines={2} style={[styles.text, isHead && styles.title]}>
            {cell}
          </Text>
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 35, borderRadius: 6, flexDirection: 'row', backgroundColor: colors.white },
  shaded: { backgroundColor: colors.page },
  cell: { paddingHorizontal: 2, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: colors.text, textAlign: 'center' },
  title: { fontSize: 15, fontWeight: 'bold' },
});
