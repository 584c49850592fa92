import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Swipeable } from 'react-native-gesture-handler';
import { SwipeRowButton } from './SwipeRowButton';

interface SwipeRowProps {
  children: ReactNode;
  title?: string;
  /** Called once the row has closed again. */
  onPress: () => void;
  width?: number;
  enabled?: boolean;
}

let openRow: Swipeable | null = null;

/** Closes the row that stands open, as when its list is scrolled. */
export const closeSwipeRow = () => openRow?.close();

/** A row that slides to the left and uncovers an action; at most one is open in the whole app. */
export function SwipeRow({ children, title = '删除', onPress, width = 80, enabled = true }: SwipeRowProps) {
  const row = useRef<Swipeable>(null);
  return (
    <Swipeable
      ref={row}
      enabled={enabled}
      friction={1}
      overshootRight={false}
      rightThreshold={width / 2}
      onSwipeableWillOpen={() => {
        if (openRow !== row.current) openRow?.close();
        openRow = row.current;
      }}
      onSwipeableClose={() => {
        if (openRow === row.current) openRow = null;
      }}
      renderRightActions={() => (
        <View style={styles.action}>
          <SwipeRowButton
            title={title}
            width={width}
            onPress={() => {
              row.current?.close();
              onPress();
            }}
          />
        </View>
      )}
    >
      {children}
    </Swipeable>
  );
}

const styles = StyleSheet.create({ action: { height: '100%' } });
