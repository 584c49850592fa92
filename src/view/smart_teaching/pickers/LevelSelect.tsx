import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

export const LevelSelect = ({
  levels,
  selectedLevel,
  onPress,
}: {
  levels: string[];
  selectedLevel: number;
  onPress: (index: number) => void;
}) => (
  <View style={styles.bar}>
    {levels.map((name, index) => {
      const selected = index === selectedLevel;
      return (
        <TouchableWithoutFeedback key={index} onPress={() => onPress(index)} accessibilityState={{ selected }}>
          <View style={[styles.segment, selected && styles.selected]}>
            <Text style={[styles.name, selected && styles.selectedName]}>{name}</Text>
          </View>
        </TouchableWithoutFeedback>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: { marginHorizontal: 12, padding: 2, borderRadius: 8, backgroundColor: colors.line, flexDirection: 'row' },
  segment: { flex: 1, height: 35, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  selected: { backgroundColor: colors.white },
  name: { fontSize: 15, color: colors.secondary },
  selectedName: { fontWeight: 'bold', color: colors.text },
});
