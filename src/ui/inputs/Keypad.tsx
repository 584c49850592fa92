/*
 * Draws rows of keys and sends taps and typed keys through the same `onPress`. It keeps no entry
 * itself: the caller applies each key to its own text.
 */
import { useRef } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useTypedKeys } from '@/platform/input/typedKeys';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { keyboard_delete } from '@/ui/images';
import { deleteKey } from './typeKey';

/** Rows of keys; an empty text is a gap. */
const digitKeys = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['', '0', deleteKey],
];
/**
 * Spreading splits each string into single characters, so 'A123' becomes the row A, 1, 2, 3.
 */
export const hexKeys = ['A123', 'B456', 'C789', 'DEF0'].map((row) => [...row]);

interface KeypadProps {
  /**
   * Texts must differ within a row, as they serve as React keys, and letters must be upper case to
   * match typed ones.
   */
  keys?: string[][];
  /** A key's text; see `typeKey` for what it does to an entry. */
  onPress: (key: string) => void;
}

export function Keypad({ keys = digitKeys, onPress }: KeypadProps) {
  const pad = useRef<View>(null);
  useTypedKeys(pad, (typed) => {
    // 'Backspace' is translated first, since upper-casing would turn it into 'BACKSPACE'; a typed
    // 'a' becomes 'A'.
    const key = typed === 'Backspace' ? deleteKey : typed.toUpperCase();
    // Deleting passes even if no row has that key, as with `hexKeys`, where `HexPad` draws its own
    // button. Other keys outside the pad are ignored: 'g' does nothing.
    if (key === deleteKey || keys.flat().includes(key)) onPress(key);
  });
  return (
    <View ref={pad} style={styles.pad}>
      {keys.map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map((key) =>
            key ? (
              <TouchableOpacity
                key={key}
                wait={0}
                onPress={() => onPress(key)}
                accessibilityLabel={key === deleteKey ? '删除' : undefined}
                style={styles.key}
              >
                {key === deleteKey ? (
                  <Image source={keyboard_delete} style={styles.icon} />
                ) : (
                  <Text style={styles.text}>{key}</Text>
                )}
              </TouchableOpacity>
            ) : (
              <View key={key} style={styles.key} />
            ),
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * Rows are 50 high and may shrink; a gap takes the style of a key, which keeps the columns
 * aligned.
 */
const styles = StyleSheet.create({
  // In the low window of a phone held sideways the keys are flatter.
  pad: { width: '100%', flexShrink: 1 },
  row: {
    height: 50,
    flexShrink: 1,
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
  },
  key: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
  },
  text: { fontSize: 22, color: colors.text },
  icon: { width: 24, height: 24 },
});
