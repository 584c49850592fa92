/*
 * Styles shared by the card sheets. `inset` has the label's side margin of 16, so that a field
 * lines up with its label.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';

export const sheetStyles = StyleSheet.create({
  label: { marginHorizontal: 16, marginVertical: 10, fontSize: 15, fontWeight: 'bold', color: colors.text },
  field: { height: 40, paddingHorizontal: 12, borderRadius: 8, fontSize: 15, backgroundColor: colors.page },
  inset: { marginHorizontal: 16 },
});
