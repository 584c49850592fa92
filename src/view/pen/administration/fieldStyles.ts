import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';

/** Of the fields that a search goes by. */
export const fieldStyles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  box: {
    height: 40,
    paddingLeft: 14,
    paddingRight: 4,
    borderRadius: 20,
    backgroundColor: colors.page,
    flexDirection: 'row',
    alignItems: 'center',
  },
  half: { flex: 1 },
});
