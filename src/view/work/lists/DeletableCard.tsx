import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SwipeRow } from '@/ui/rows/SwipeRow';

interface DeletableCardProps {
  /** None: this one can't be swiped. */
  onDelete?: () => void;
  /** How far it opens. */
  width?: number;
  /** A card without margins: the button behind it is as high as it is. */
  children: ReactNode;
}

export const DeletableCard = ({ onDelete, width, children }: DeletableCardProps) => (
  <View style={styles.row}>
    {onDelete ? (
      <SwipeRow width={width} onPress={onDelete}>
        {children}
      </SwipeRow>
    ) : (
      children
    )}
  </View>
);

const styles = StyleSheet.create({ row: { marginHorizontal: 12, marginBottom: 12 } });
