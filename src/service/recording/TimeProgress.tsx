/*
 * Shows the recording time from the store as a clock, and follows it as it changes.
 */
import { StyleSheet, Text } from 'react-native';
import { clock } from '@/domain/time/time';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';

/** How long the recording is so far. */
export const TimeProgress = () => (
  <Text role="timer" style={styles.time}>
    {clock(useSelector(({ media }) => media.time))}
  </Text>
);

/**
 * Digits of equal width keep the text from jittering.
 */
const styles = StyleSheet.create({ time: { fontSize: 12, color: colors.white, fontVariant: ['tabular-nums'] } });
