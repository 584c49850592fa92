/*
 * Renders one pressable line with a name and optional content beside it. A chosen row gets the
 * primary colour and is also reported as selected to screen readers. Which row is chosen is up to
 * the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface PickRowProps {
  name: string;
  isChosen?: boolean;
  /** None: it is only shown. */
  onPress?: () => void;
  /** Stands at the right. */
  children?: ReactNode;
}

/** A row of a list from which one is picked. */
export const PickRow = ({ name, isChosen = false, onPress, children }: PickRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isChosen }}>
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosen]}>
        {name}
      </Text>
      {children}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * `flexShrink` makes a long name give way, cut to one line, so that `children` keep their room.
 * The height is a minimum, so taller content can stretch the row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    marginHorizontal: 16,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
  chosen: { color: colors.primary },
});
