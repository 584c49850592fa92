import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';

/** Of the two ways to unbind pens of the school. */
export const unbindStyles = StyleSheet.create({
  heading: { fontSize: 16, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  missing: {
    minHeight: 32,
    paddingVertical: 6,
    fontSize: 14,
    lineHeight: 20,
    color: colors.danger,
    textAlign: 'center',
  },
  question: { fontSize: 14, color: colors.hint },
});
