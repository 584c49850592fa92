/*
 * Gives the shared button a small shape, outlined on white when `enabled` is set and flat in the
 * page colour otherwise; leaving `enabled` out gives the flat look.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';

/** A small button in a row or on a card. */
export const PillButton = (button: Pick<ButtonProps, 'title' | 'enabled' | 'onPress'>) => (
  <Button {...button} containStyle={[styles.pill, button.enabled && styles.enabled]} textStyle={styles.title} />
);

/**
 * `enabled` is applied after `pill`, so its white background wins.
 */
const styles = StyleSheet.create({
  pill: { height: 30, minWidth: 56, paddingHorizontal: 10, backgroundColor: colors.page },
  enabled: { borderWidth: 1, borderColor: colors.primary, backgroundColor: colors.white },
  title: { fontSize: 13, color: colors.primary },
});
