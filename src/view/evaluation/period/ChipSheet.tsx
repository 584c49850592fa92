import { ScrollView, StyleSheet, View } from 'react-native';
import { SheetFrame } from '@/popup/SheetFrame';
import { column } from '@/ui/layout/column';
import { ChooseItem } from '@/ui/rows/ChooseItem';

export interface Chip {
  name: string;
  isSelected: boolean;
  onPress: () => void;
  hasDot?: boolean;
}

interface ChipSheetProps {
  title?: string;
  rows: Chip[][];
  hide: () => void;
  onConfirm: () => void;
  enabled?: boolean;
}

/** The frame of the sheets that choose a period from rows of chips. */
export function ChipSheet({ title = '', rows, hide, onConfirm, enabled }: ChipSheetProps) {
  return (
    <SheetFrame title={title} hide={hide} confirm={{ onPress: onConfirm, enabled }} style={styles.sheet}>
      <View style={styles.rows}>
        {rows.map((chips, row) => (
          <ScrollView key={row} horizontal style={styles.row} contentContainerStyle={styles.chips}>
            {chips.map(({ hasDot, ...chip }) => (
              <View key={chip.name}>
                <ChooseItem {...chip} containerStyle={styles.chip} viewStyle={styles.pill} />
                {hasDot && <View style={styles.dot} />}
              </View>
            ))}
          </ScrollView>
        ))}
      </View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 460 },
  rows: { ...column.list, flex: 1, gap: 16 },
  row: { flexGrow: 0 },
  chips: { paddingHorizontal: 6 },
  chip: { minWidth: 84, height: 52, paddingHorizontal: 5 },
  pill: { height: 36, paddingHorizontal: 10 },
  dot: { position: 'absolute', top: 6, right: 4, width: 10, height: 10, borderRadius: 5, backgroundColor: 'red' },
});
