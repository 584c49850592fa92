/*
 * Draws a folder or notebook through the shared FolderRow and adds what this screen needs around
 * it. A row that carries a header gets the label between two dashed lines above it, so the list
 * needs no separate header rows. The menu button appears only where hasMenu allows it, and gets
 * the whole row as its props.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hasMenu, type HandwritingRow } from '@/domain/notebooks/folder';
import { colors } from '@/ui/colors';
import { DashLine } from '@/ui/layout/DashLine';
import { FolderRow } from '@/view/handwriting/lists/FolderRow';
import { BookMenu } from '@/view/handwriting/menu/BookMenu';

/** A row of the folders screen, under its section's header when it is the first. */
export const HandWritingItem = ({ row, onPress }: { row: HandwritingRow; onPress: () => void }) => (
  <>
    {!!row.header && (
      <View style={styles.header}>
        <DashLine color={colors.disabled} style={styles.line} />
        <Text style={styles.label}>{row.header}</Text>
        <DashLine color={colors.disabled} style={styles.line} />
      </View>
    )}
    <FolderRow entry={row} onPress={onPress} button={hasMenu(row) && <BookMenu {...row} />} />
  </>
);

const styles = StyleSheet.create({
  header: { height: 30, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { flex: 1 },
  label: { fontSize: 13, color: colors.hint },
});
