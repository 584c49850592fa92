/*
 * Styles shared by report pages and sheets; in `content` the paddings follow the spread, so they
 * win over the column's.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

export const reportStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  full: { flex: 1 },
  content: { ...column.list, paddingHorizontal: 16, paddingBottom: 16 },
  grey: { fontSize: 13, color: colors.secondary },
});
