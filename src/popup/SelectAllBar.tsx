/*
 * Draws "确定" and, where `toggleAll` is given, a button beside it that switches all ticks. The
 * ticks themselves stay with the parent, which passes in their summary and handles the presses.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

interface SelectAllBarProps {
  /**
   * Only picks the label: `toggleAll` is called without arguments either way, and has to work out
   * the direction itself.
   */
  hasAll: boolean;
  /** None: only "确定" is offered. */
  toggleAll?: () => void;
  enabled: boolean;
  confirm: () => void;
}

/** The buttons under a sheet's list of ticks. */
export const SelectAllBar = ({ hasAll, toggleAll, enabled, confirm }: SelectAllBarProps) => (
  <View style={styles.bar}>
    {toggleAll && (
      <Button
        enabled
        title={hasAll ? '取消全选' : '全选'}
        onPress={toggleAll}
        containStyle={[styles.button, styles.all]}
        textStyle={styles.allText}
      />
    )}
    <Button title="确定" enabled={enabled} onPress={confirm} containStyle={styles.button} />
  </View>
);

/**
 * `flex: 1` gives two buttons equal widths, and a lone one the whole bar.
 */
const styles = StyleSheet.create({
  bar: { ...column.form, paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
  all: { backgroundColor: colors.tint },
  allText: { color: colors.primary },
});
