import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';

/** What the teacher's and the student's card of a work have in common. */
export const cardStyles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  /** Of a card whose row keeps the distance. */
  flush: { marginHorizontal: 0, marginBottom: 0 },
  bank: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colors.line,
    fontSize: 12,
    lineHeight: 22,
    color: colors.secondary,
  },
});
