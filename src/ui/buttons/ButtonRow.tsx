/*
 * Lines up the buttons that are given, skipping false and undefined entries, and draws nothing if
 * none is left.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from './Button';

interface ButtonRowProps {
  /** Each is enabled unless it says otherwise. */
  buttons: (ButtonProps | false | undefined)[];
  style?: StyleProp<ViewStyle>;
}

/** Buttons that share a line. */
export const ButtonRow = ({ buttons, style }: ButtonRowProps) =>
  buttons.some(Boolean) && (
    <View style={[styles.row, style]}>
      {buttons.map(
        (button, place) => button && <Button key={place} enabled {...button} containStyle={styles.button} />,
      )}
    </View>
  );

/**
 * `flex: 1` gives the buttons equal widths; it replaces a `containStyle` of their own.
 */
const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12 }, button: { flex: 1 } });
