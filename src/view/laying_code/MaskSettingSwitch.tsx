import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';

const uses = ['作业专用', '讲题专用'];
/** The sheet slides in under the finger that opened it, and changes with each choice. */
const restTime = 500;

/** What the pages are laid for. */
export function MaskSettingSwitch({ value, onChange }: { value: number; onChange: (value: number) => void }) {
  const lastChange = useRef(0);
  useEffect(() => void (lastChange.current = Date.now()), []);
  function choose(use: number, now: number) {
    if (now - lastChange.current <= restTime) return;
    lastChange.current = now;
    onChange(use);
  }
  return (
    <View style={styles.track}>
      {uses.map((title, use) => (
        <Pressable
          key={use}
          role="tab"
          aria-selected={use === value}
          onPress={() => choose(use, Date.now())}
          style={[styles.segment, use === value && styles.chosen]}
        >
          <Text style={[styles.title, use === value && styles.chosenTitle]}>{title}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    alignSelf: 'center',
    marginVertical: 8,
    borderRadius: 17,
    backgroundColor: colors.line,
    flexDirection: 'row',
  },
  segment: { width: 110, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: colors.primary },
  title: { fontSize: 15, color: colors.text },
  chosenTitle: { color: colors.white },
});
