import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from './column';

/** A page of settings rows, no wider than a line can be followed. */
export const RowsPage = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.column}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { flexGrow: 1, ...column.list, paddingBottom: 24 },
});
