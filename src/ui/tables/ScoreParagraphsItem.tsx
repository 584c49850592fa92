/*
 * Draws a table row as a rounded bar whose look follows from its index: 0 is the coloured header,
 * 1 is white, 2 is tinted, and so on in turn. Cells judged wrong are shown in the danger colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import { cellText, isWrongCell, type TableCell } from '@/domain/reports/tables';
import { colors } from '@/ui/colors';

interface ScoreParagraphsItemProps {
  /** 0 is the header. */
  index: number;
  /**
   * Each title takes the share at its own place. The default shares 3, 5, 3 suit three columns,
   * the middle one getting 5/11 of the width; other column counts need shares of their own.
   */
  titles: readonly TableCell[];
  /** The columns' shares of the width. */
  shares?: number[];
}

/** One row of a striped table. */
export const ScoreParagraphsItem = ({ index, titles, shares = [3, 5, 3] }: ScoreParagraphsItemProps) => (
  <View role="row" style={[styles.row, index === 0 ? styles.header : index % 2 === 0 && styles.even]}>
    {titles.map((title, column) => (
      <Text
        key={column}
        role={index === 0 ? 'columnheader' : 'cell'}
        numberOfLines={column === 0 ? 2 : undefined}
        style={[styles.text, { flex: shares[column] }, index === 0 && styles.title, isWrongCell(title) && styles.wrong]}
      >
        {cellText(title)}
      </Text>
    ))}
  </View>
);

/**
 * The wrong style is applied last, so its colour also beats the header's white.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 35,
    paddingVertical: 1,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.white,
  },
  header: { backgroundColor: colors.primary },
  even: { backgroundColor: colors.tint },
  text: { fontSize: 14, lineHeight: 16, color: colors.text, textAlign: 'center' },
  title: { color: colors.white },
  wrong: { color: colors.danger },
});
