import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { play_lessons } from '@/ui/images/lessons';

/** Under a work or a question: the way to its lessons, if any, and the buttons that record one. */
export const RecordBar = ({ play, children }: { play?: () => void; children: ReactNode }) => (
  <View style={styles.bar}>
    {play && (
      <ButtonImage
        source={play_lessons}
        accessibilityLabel="查看微课"
        style={styles.icon}
        containerStyle={styles.play}
        onPress={play}
      />
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  bar: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12 },
  play: { width: 40, height: 40 },
  icon: { width: 28, height: 28 },
});
