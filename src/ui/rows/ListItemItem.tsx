/*
 * Shows a name at the left and the holder's own content after it, as one touch target. Selection
 * comes from the holder and shows in the name's colour and in the state given to screen readers.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface ListItemItemProps {
  name?: string;
  isSelected?: boolean;
  /** None: it is only shown. */
  onPress?: () => void;
  /** Stands at the right. */
  children?: ReactNode;
}

/** A row of a list to pick from. */
export const ListItemItem = ({ name, isSelected = false, onPress, children }: ListItemItemProps) => (
  <TouchableWithoutFeedback accessibilityState={{ selected: isSelected }} onPress={onPress && (() => onPress())}>
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.name, isSelected && styles.chosen]}>
        {name}
      </Text>
      {children}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The name shrinks and is cut to one line, so a long one leaves the children their width and stays
 * at least 12 away from them.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  name: { flexShrink: 1, fontSize: 15, color: colors.text },
  chosen: { color: colors.primary },
});
