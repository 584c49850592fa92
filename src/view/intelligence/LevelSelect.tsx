/*
 * Shows the levels of a game as a bar and translates between two ways of naming one: the bar works
 * with places in the list, the callers with level ids.
 */
import { StyleSheet } from 'react-native';
import { levelsOf } from '@/domain/games/games';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';

interface LevelSelectProps {
  gameId: number;
  selectedLevel: number;
  onPress: (level: number) => void;
  selectColor?: string;
}

/** The levels of a game, where it has any. */
export function LevelSelect({ gameId, selectedLevel, onPress, selectColor = colors.primary }: LevelSelectProps) {
  const levels = levelsOf(gameId);
  if (levels.length === 0) return null;
  // Four levels share 243, about 61 each; three share 200, about 67 each.
  const width = levels.length > 3 ? 243 : 200;
  return (
    <Segments
      titles={levels.map(({ name }) => name)}
      index={levels.findIndex(({ id }) => id === selectedLevel)}
      onPress={(place) => onPress(levels[place]!.id)}
      selectColor={selectColor}
      style={[styles.bar, { width }]}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    marginTop: 8,
    marginBottom: 20,
    alignSelf: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 1px 6px #000E1826',
  },
});
