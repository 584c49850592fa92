import type { ComponentProps } from 'react';
import { StyleSheet, Text, View, type TextProps } from 'react-native';
import { colors } from '@/ui/colors';

/** A white card of a list or a page; with a `name` it is a group of that name. */
export const Card = ({ name, style, ...view }: ComponentProps<typeof View> & { name?: string }) => (
  <View {...(name !== undefined && { role: 'group', 'aria-label': name })} {...view} style={[cardStyles.card, style]} />
);

export const CardTitle = ({ style, ...text }: TextProps) => (
  <Text numberOfLines={1} {...text} style={[cardStyles.title, style]} />
);

export const cardStyles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingVertical: 14, gap: 10, borderRadius: 12, backgroundColor: colors.white },
  /** Of a card whose parts keep their own distances, because they take taps up to its edges. */
  tight: { paddingVertical: 0, gap: 0 },
  title: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 13, color: colors.hint },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  /** What stands at the end of a line. */
  end: { marginLeft: 'auto' },
  /** The texts between a picture and a button. */
  texts: { flex: 1, gap: 6 },
});
