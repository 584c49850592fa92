/*
 * Draws a row of equally wide titles with the chosen one bold on white; it holds no state, so the
 * choice moves only when the parent passes a new `index` after `onPress`.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface SegmentsProps {
  /**
   * Each title is also its key, so no two may be alike.
   */
  titles: string[];
  /**
   * Counted from 0; a number outside `titles` marks none of them.
   */
  index: number;
  onPress: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A switch between the views of one report. */
export const Segments = ({ titles, index, onPress, style }: SegmentsProps) => (
  <View style={[styles.ground, style]}>
    {titles.map((title, place) => (
      <TouchableWithoutFeedback
        key={title}
        wait={0}
        accessibilityState={{ selected: place === index }}
        onPress={() => onPress(place)}
      >
        <View style={[styles.segment, place === index && styles.chosen]}>
          <Text style={[styles.title, place === index && styles.bold]}>{title}</Text>
        </View>
      </TouchableWithoutFeedback>
    ))}
  </View>
);

const styles = StyleSheet.create({
  ground: { height: 34, padding: 2, borderRadius: 8, flexDirection: 'row', backgroundColor: '#F1F4F7' },
  segment: { flex: 1, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: colors.white },
  title: { fontSize: 15, color: colors.text },
  bold: { fontWeight: 'bold' },
});
