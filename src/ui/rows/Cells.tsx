/*
 * Spreads a string over a fixed number of cells and gives the cell that the next character will
 * fill a primary frame. It only shows the text: cells past its end stay empty, and characters past
 * count are not drawn.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';

interface CellsProps {
  text: string;
  count: number;
  /** The space for all cells; the window's width less 40 when absent. */
  maxWidth?: number;
}

/** One framed cell for each character of a short code. */
export function Cells({ text, count, maxWidth }: CellsProps) {
  const { width: windowWidth } = useRoom();
  // Each cell gives up 4 at either side for its margins and is at most 50 wide. In a window 360
  // wide, 6 cells get 320 / 6 - 8, about 45.3 each; 4 cells would get 72 and are held at 50.
  const width = Math.min(50, (maxWidth ?? windowWidth - 40) / count - 2 * gap);
  return (
    <View style={styles.row} accessibilityLabel={text} accessible>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.cell, { width }, index === text.length && styles.next]}>
          <Text style={styles.character}>{text[index]}</Text>
        </View>
      ))}
    </View>
  );
}

const gap = 4;
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  cell: {
    height: 50,
    marginHorizontal: gap,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: colors.disabled,
    alignItems: 'center',
    justifyContent: 'center',
  },
  next: { borderColor: colors.primary },
  character: { fontSize: 24, color: colors.text },
});
