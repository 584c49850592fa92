import { StyleSheet } from 'react-native';
import { levelsOf } from '@/domain/games/games';
import { colors } from '@/ui/colors';
import { Segments } from './Segments';

interface LevelSelectProps {
  gameId: number;
  selectedLevel: number;
  onPress: (level: number) => void;
  selectColor?: string;
}

/** The levels of a game, where it has any. */
export function LevelSelect({ gameId, selectedLevel, ...bar }: LevelSelectProps) {
  const levels = levelsOf(gameId);
  if (levels.length === 0) return null;
  const width = levels.length > 3 ? 243 : 200;
  return <Segments {...bar} segments={levels} selected={selectedLevel} style={[styles.bar, { width }]} />;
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
