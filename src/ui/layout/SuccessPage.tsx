/*
 * Centres a picture, a title, an optional hint, the caller's own content and a row of buttons
 * below one another on a white page. It keeps no state and does nothing by itself: the entries of
 * `ways` go to the button row as they are, so what follows is up to their handlers.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/ui/buttons/Button';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { publish_success } from '@/ui/images';
import { column } from './column';

interface SuccessPageProps {
  title: string;
  /**
   * An empty one counts as none, and its margin goes too.
   */
  hint?: string;
  /** What to do next, side by side. */
  ways: ButtonProps[];
  /** Stands above them. */
  children?: ReactNode;
}

/** Says that something is done. */
export const SuccessPage = ({ title, hint, ways, children }: SuccessPageProps) => (
  <View style={styles.page}>
    <Image source={publish_success} style={styles.picture} />
    <Text style={styles.title}>{title}</Text>
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
    {children}
    <ButtonRow buttons={ways} style={styles.ways} />
  </View>
);

/**
 * In `ways` the margin comes after the spread, so it wins over one from the shared column.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 64, paddingHorizontal: 24, backgroundColor: colors.white },
  ways: { ...column.form, marginTop: 40 },
  picture: { width: 56, height: 56 },
  title: { marginTop: 20, fontSize: 20, fontWeight: 'bold', color: colors.text },
  hint: { marginTop: 12, fontSize: 14, lineHeight: 22, color: colors.hint, textAlign: 'center' },
});
