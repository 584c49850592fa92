import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ProgressBar } from '@/ui/progress/ProgressBar';

interface TaskPageProps {
  lines: string[];
  /** None: no bar. */
  percent?: number;
  /** The buttons. */
  children: ReactNode;
}

/** The page of something that takes a while: what it is at, how far it is, and what can be done then. */
export const TaskPage = ({ lines, percent, children }: TaskPageProps) => (
  <ScrollView style={styles.page} contentContainerStyle={[column.form, styles.content]}>
    {lines.map((line, index) => (
      <Text key={index} style={styles.line}>
        {line}
      </Text>
    ))}
    <View style={styles.bar}>{percent !== undefined && <ProgressBar percent={percent} />}</View>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  content: { paddingTop: 100, paddingHorizontal: 32, paddingBottom: 24, gap: 16 },
  line: { minHeight: 22, fontSize: 15, lineHeight: 22, color: colors.secondary, textAlign: 'center' },
  bar: { height: 90, alignItems: 'center', justifyContent: 'center' },
});
