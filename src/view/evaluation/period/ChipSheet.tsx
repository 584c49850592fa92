/*
 * Draws the rows of chips that the period sheets have in common, inside a frame with a confirm
 * button. It keeps no state: each chip carries its own selection, dot and tap handler, and the
 * callers build the rows anew on each render.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ChipRow } from '@/ui/chips/ChipRow';
import { column } from '@/ui/layout/column';
import { ListState, type ReadState } from '@/ui/lists/ListState';

export interface Chip {
  name: string;
  isSelected: boolean;
  onPress: () => void;
  hasDot?: boolean;
}

interface ChipSheetProps {
  title?: string;
  /**
   * A row without chips is replaced by the state of the query, or by nothing if there is none to
   * report. Rows are keyed by their place, so their order should stay fixed.
   */
  rows: Chip[][];
  /** The read that brings the last row. */
  query?: ReadState;
  hide: () => void;
  /**
   * Closing is left to the caller: the period sheets pass a function that calls hideThen with
   * their submit step.
   */
  onConfirm: () => void;
  enabled?: boolean;
}

/** The frame of the sheets that choose a period from rows of chips. */
export const ChipSheet = ({ title = '', rows, query, hide, onConfirm, enabled }: ChipSheetProps) => (
  <SheetFrame title={title} hide={hide} confirm={{ onPress: onConfirm, enabled }} style={styles.sheet}>
    <ScrollView contentContainerStyle={column.list}>
      {rows.map((chips, row) =>
        chips.length === 0 ? (
          <ListState key={row} query={query ?? []} empty={null} style={styles.state} />
        ) : (
          <ChipRow
            key={row}
            look="choice"
            items={chips}
            isSelected={({ isSelected }) => isSelected}
            hasDot={({ hasDot }) => hasDot}
            onPress={({ onPress }) => onPress()}
          />
        ),
      )}
    </ScrollView>
  </SheetFrame>
);

const styles = StyleSheet.create({ sheet: { height: 460 }, state: { paddingTop: 0 } });
