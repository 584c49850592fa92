/*
 * Sets an optional label before whatever field it is given, with a line beneath the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';

interface FormRowProps {
  label?: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A field on a line of its own. */
export const FormRow = ({ label, children, style }: FormRowProps) => (
  <View style={[styles.row, style]}>
    {!!label && <Text style={styles.label}>{label}</Text>}
    {children}
  </View>
);

/**
 * The label has a fixed width and does not shrink, so the fields of labelled rows under each other
 * start at the same place.
 */
const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  label: { width: 72, flexShrink: 0, fontSize: 16, color: colors.text },
});
