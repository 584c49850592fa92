/*
 * Gives the report screens their common look: a picture at the top, the header and a column of
 * cards over it, all in one ScrollView, so that the header scrolls away with the rest. ReportCard
 * is the white card for that column, with an optional title and student.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ReportStudent } from '@/domain/evaluation/studentReports';
import { Header } from '@/nav/Header';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { blue_background } from '@/ui/images/teaching';
import { column, useColumnWidth } from '@/ui/layout/column';
import { Avatar } from '@/ui/pictures/Avatar';

interface ReportHeadProps {
  name: string;
  /**
   * Without it the header has no button for earlier reports.
   */
  openHistory?: () => void;
  /** The cards, the first of which lies over the picture. */
  children: ReactNode;
}

/** A scrolling page under a blue picture that carries its header. */
export function ReportHead({ name, openHistory, children }: ReportHeadProps) {
  // Keeps the proportions 375 to 188: a column 750 wide gives a height of 376.
  const height = (useColumnWidth('list') * 188) / 375;
  const history = openHistory && <TextButton title="历次报告" color={colors.white} onPress={openHistory} />;
  return (
    <ScrollView style={styles.page}>
      <Image source={blue_background} resizeMode="cover" style={[styles.picture, { height }]} />
      <Header name={name} tintColor={colors.white} titleColor={colors.white} right={history} />
      <View style={styles.column}>{children}</View>
    </ScrollView>
  );
}

/** With a student, their picture stands on its upper edge. */
export const ReportCard = ({
  title,
  student,
  children,
}: {
  title?: string;
  /**
   * With a student the title leaves the flow and stands in the upper left corner, so that it does
   * not push the picture down.
   */
  student?: ReportStudent;
  children: ReactNode;
}) => (
  <View style={[styles.card, student && styles.studentsCard]}>
    {!!title && <Text style={[styles.title, student && styles.besideStudent]}>{title}</Text>}
    {student && (
      <View style={styles.student}>
        <Avatar person={student} size={75} />
        <Text style={styles.name}>{student.name}</Text>
      </View>
    )}
    {children}
  </View>
);

/**
 * The avatar starts at 16 - 54 = -38, so 38 of its 75 points stand above the card. The student
 * card's top margin of 40 makes room for them; change these numbers together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { ...column.list, paddingBottom: 24 },
  picture: { position: 'absolute', width: '100%' },
  card: { marginHorizontal: 16, marginTop: 18, padding: 16, borderRadius: 12, gap: 12, backgroundColor: colors.white },
  studentsCard: { marginTop: 40 },
  title: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  besideStudent: { position: 'absolute', top: 16, left: 16 },
  student: { marginTop: -54, alignItems: 'center', gap: 6 },
  name: { fontSize: 18, color: colors.text },
});
