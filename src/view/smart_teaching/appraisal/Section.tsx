/*
 * Lays out a titled block with an optional element at the right of the title and optional content
 * below; the title also names the group for accessibility.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';

interface SectionProps {
  title: string;
  /** At the right of the title. */
  end?: ReactNode;
  children?: ReactNode;
}

/** One item of an appraisal under its title. */
export const Section = ({ title, end, children }: SectionProps) => (
  <View style={styles.section} role="group" aria-label={title}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {end}
    </View>
    {children}
  </View>
);

/**
 * The title may shrink, so a long one wraps and leaves `end` its room.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: 18 },
  head: { minHeight: 48, gap: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
});
