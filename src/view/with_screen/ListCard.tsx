import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';

/** The cards of the live classroom's lists. */
export const listCard = StyleSheet.create({
  place: { marginHorizontal: 12, marginBottom: 12 },
  card: { padding: 16, gap: 12, borderRadius: 8, backgroundColor: colors.white },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '500', color: colors.text },
  note: { fontSize: 13, color: colors.hint },
});
