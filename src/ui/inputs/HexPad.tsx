import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { keyboard_delete } from '@/ui/images';
import { useRoom } from '@/ui/layout/room';
import { Cells } from '@/ui/rows/Cells';
import { hexKeys, Keypad } from './Keypad';
import { deleteKey } from './typeKey';

interface HexPadProps {
  text: string;
  count: number;
  /** A key's text; see `typeKey` for what it does to an entry. */
  onPress: (key: string) => void;
  /** Stands between the two. */
  children?: ReactNode;
}

/** The end of a pen's address: what was typed of it, and a keypad for the rest. */
export function HexPad({ text, count, onPress, children }: HexPadProps) {
  const { width } = useRoom();
  return (
    <>
      <View style={styles.typed}>
        <Cells text={text} count={count} maxWidth={width - deleteWidth - 2 * margin} />
        <ButtonImage
          source={keyboard_delete}
          accessibilityLabel="删除"
          wait={0}
          style={styles.icon}
          containerStyle={styles.delete}
          onPress={() => onPress(deleteKey)}
        />
      </View>
      <View style={styles.between}>{children}</View>
      <Keypad keys={hexKeys} onPress={onPress} />
    </>
  );
}

const margin = 16;
const deleteWidth = 56;
const styles = StyleSheet.create({
  typed: { marginHorizontal: margin, paddingTop: 16, flexDirection: 'row', justifyContent: 'center' },
  between: { minHeight: 28 },
  delete: { width: deleteWidth, height: 50 },
  icon: { width: 28, height: 28 },
});
