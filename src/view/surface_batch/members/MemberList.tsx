/*
 * Gives the member sheets a common list and a common row. The list asks its caller to draw each
 * member, and the row leaves room for extras such as a check mark.
 */
import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { spacedLabel } from '@/domain/classes/studentLabel';
import type { ScreenMember } from '@/domain/lessons/screen';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

/** Its children stand at the right. */
export const MemberRow = ({ member, children }: { member: ScreenMember; children?: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.name}>{spacedLabel(member)}</Text>
    {children}
  </View>
);

export const MemberList = ({
  students,
  row,
}: {
  students: ScreenMember[];
  row: (member: ScreenMember) => ReactElement;
}) => (
  <FlatList
    data={students}
    renderItem={({ item }) => row(item)}
    initialNumToRender={20}
    contentContainerStyle={column.form}
  />
);

/**
 * The name takes all free width, which pushes the children to the right edge; the fixed height
 * keeps rows even with or without them.
 */
const styles = StyleSheet.create({
  row: { height: 48, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 16, color: colors.text },
});
