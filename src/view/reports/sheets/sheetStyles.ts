/*
 * Styles shared by the report sheets; `body` is the pages' `content` with a minimum height added.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { reportStyles } from '../reportStyles';

/**
 * The chip's radius is half its minimum height, which gives round ends while the text fits on one
 * line.
 */
export const sheetStyles = StyleSheet.create({
  low: { height: 300 },
  body: { ...reportStyles.content, minHeight: 150 },
  text: { fontSize: 15, color: colors.text },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    minWidth: 72,
    minHeight: 30,
    paddingHorizontal: 12,
    borderRadius: 15,
    justifyContent: 'center',
    backgroundColor: colors.tint,
  },
  chipText: { fontSize: 14, color: colors.primary, textAlign: 'center' },
});
