/*
 * Draws the cells of a run as a grid and passes on the position of a tapped one; judging the tap
 * is left to the caller. The room is measured by layout first, and boardIn then derives the grid's
 * size from it. A later layout measures again, so the grid follows a resized screen.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { boardIn } from '@/domain/games/board';
import { isFound, type Run } from '@/domain/games/run';
import type { Size } from '@/domain/size';
import { colors } from '@/ui/colors';

/**
 * A position is an index into run.cells, in `picked`, isFound and onTap alike.
 */
interface BoardProps {
  run: Run;
  columns: number;
  onTap: (position: number) => void;
}

/** The grid of a game, whole in the room that is left for it. */
export function Board({ run, columns, onTap }: BoardProps) {
  const [room, setRoom] = useState<Size>();
  // Undefined until the first layout is known, so the first render shows an empty room.
  const board = room && boardIn(room, columns, run.cells.length);
  return (
    <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
      {board && (
        <View role="group" aria-label="方格" style={[styles.grid, { width: board.width, gap: board.gap }]}>
          {run.cells.map(({ symbol }, position) => (
            // Not one of our touchables: those take a quick tap on the next cell for the rest of a double tap.
            <Pressable
              key={position}
              role="button"
              onPress={() => onTap(position)}
              style={[
                styles.cell,
                { width: board.side, height: board.side },
                run.picked.includes(position) && styles.picked,
                isFound(run, position) && styles.found,
              ]}
            >
              <Text style={styles.symbol}>{isFound(run, position) ? '' : symbol}</Text>
            </Pressable>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The grid is absolute, so its own size can't change the room it is computed from. Its rows come
 * from wrapping: the width given by boardIn decides how many cells stand side by side.
 */
const styles = StyleSheet.create({
  room: { flex: 1, marginTop: 12, alignItems: 'center', justifyContent: 'center' },
  grid: { position: 'absolute', flexDirection: 'row', flexWrap: 'wrap' },
  cell: { borderRadius: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: '#EFF2F3' },
  picked: { backgroundColor: colors.faint },
  found: { backgroundColor: '#D9E5ED' },
  symbol: { fontSize: 22, color: colors.text, userSelect: 'none' },
});
