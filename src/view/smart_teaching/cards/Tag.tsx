/*
 * Draws a short text as a one-line coloured label, using `!!` so that an empty text becomes
 * `false` rather than a bare string inside a parent view.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/ui/colors';

/** A word on a coloured ground; nothing without one. */
export const Tag = ({ text, colour }: { text?: string; colour: 'green' | 'red' }) =>
  !!text && (
    <Text numberOfLines={1} style={[styles.tag, styles[colour]]}>
      {text}
    </Text>
  );

/**
 * The `colour` prop indexes these styles, so `green` and `red` must keep the names of its union.
 */
const styles = StyleSheet.create({
  tag: { paddingHorizontal: 6, borderRadius: 4, overflow: 'hidden', fontSize: 12, lineHeight: 20 },
  green: { backgroundColor: '#E6F8EE', color: '#0B8A47' },
  red: { backgroundColor: '#FDECEC', color: colors.danger },
});
