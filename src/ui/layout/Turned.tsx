import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Size } from '@/domain/size';

/** Fills its place, and draws its content for a phone that is held sideways while the system's layout stays upright. */
export function Turned({ isTurned, children }: { isTurned: boolean; children: (room: Size) => ReactNode }) {
  const [place, setPlace] = useState<Size>();
  const room = place && (isTurned ? { width: place.height, height: place.width } : place);
  return (
    <View
      style={styles.place}
      // A screen that another one covers may be told that it has no size.
      onLayout={({
        nativeEvent: {
          layout: { width, height },
        },
      }) => width > 0 && setPlace({ width, height })}
    >
      {room && <View style={[styles.content, room, isTurned && styles.turned]}>{children(room)}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  content: { position: 'absolute' },
  turned: { transform: [{ rotate: '90deg' }] },
});
