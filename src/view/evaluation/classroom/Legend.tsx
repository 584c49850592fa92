/*
 * Names one kind of rate and draws it as a coloured square beside that name; legendOf stands apart
 * so that PreviousSmartReports can title its charts with the same words.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { RateKind } from '@/domain/evaluation/studentReports';
import { colors } from '@/ui/colors';

export const legendOf = ({ name }: RateKind) => `${name}正确率离差`;

export const Legend = ({ kind }: { kind: RateKind }) => (
  <View style={styles.legend}>
    <View style={[styles.square, { backgroundColor: kind.color }]} />
    <Text style={styles.text}>{legendOf(kind)}</Text>
  </View>
);

/**
 * At least half the width each, so a wrapping row holds two at most.
 */
const styles = StyleSheet.create({
  legend: { minWidth: '50%', minHeight: 28, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: { width: 12, height: 12, borderRadius: 2 },
  text: { fontSize: 14, color: colors.secondary },
});
