/*
 * Lets chips wrap into rows, for ChoiceList and PeriodRow alike.
 */
import { StyleSheet } from 'react-native';

export const filterStyles = StyleSheet.create({
  grid: { paddingHorizontal: 8, flexDirection: 'row', flexWrap: 'wrap' },
});
