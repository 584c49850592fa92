/*
 * Draws a row of equally wide tabs and reports the id of the one pressed. It holds no selection of
 * its own: the parent passes `selected` and has to change it before the fill moves.
 */
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

/**
 * Ids are compared with ===, so objects would match by reference only. The names serve as React
 * keys and must differ within one bar.
 */
interface SegmentsProps<Id> {
  segments: readonly { id: Id; name: string }[];
  selected: Id;
  onPress: (id: Id) => void;
  selectColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A bar of choices, one of which is filled. */
export const Segments = <Id,>({
  segments,
  selected,
  onPress,
  selectColor = colors.primary,
  style,
}: SegmentsProps<Id>) => (
  <View role="tablist" style={[styles.bar, style]}>
    {segments.map(({ id, name }) => (
      <Pressable
        key={name}
        role="tab"
        aria-selected={id === selected}
        onPress={() => onPress(id)}
        style={[styles.segment, id === selected && { backgroundColor: selectColor }]}
      >
        <Text style={[styles.name, id === selected && styles.selectedName]}>{name}</Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: { height: 35, paddingHorizontal: 2, borderRadius: 8, flexDirection: 'row', alignItems: 'center' },
  segment: { flex: 1, height: 30, borderRadius: 7, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 15, color: colors.text, userSelect: 'none' },
  selectedName: { color: colors.white },
});
