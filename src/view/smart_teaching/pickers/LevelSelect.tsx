/*
 * Shows the levels as a bar of segments and keeps no state: the selected and the pressed level are
 * both places in `levels`.
 */
import { StyleSheet } from 'react-native';
import { Segments } from '@/ui/chips/Segments';

interface LevelSelectProps {
  levels: string[];
  selectedLevel: number;
  onPress: (index: number) => void;
}

export const LevelSelect = ({ levels, selectedLevel, onPress }: LevelSelectProps) => (
  <Segments titles={levels} index={selectedLevel} onPress={onPress} style={styles.bar} />
);

const styles = StyleSheet.create({ bar: { marginHorizontal: 12 } });
