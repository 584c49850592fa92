/*
 * Takes a code through one invisible text field, with the cells drawn from `value` on top of it.
 * The parent owns the code: `change` cleans the input, notes it in `latest` and hands it to
 * `onChange`. A full code blurs the field, and the blur handler alone calls `onFilled`, so leaving
 * by the last digit and leaving by hand end in the same place.
 */
import { useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

export interface CodeCellsHandle {
  focus: () => void;
}

interface CodeCellsProps {
  value: string;
  onChange: (code: string) => void;
  /** Called when the field is left with all digits in it; the last digit leaves it by itself. */
  onFilled?: (code: string) => void;
  count?: number;
  accessibilityLabel?: string;
  ref?: Ref<CodeCellsHandle>;
}

/** The field for a verification code: a cell for each digit, filled by the phone when it can read the message. */
export function CodeCells({
  value,
  onChange,
  onFilled,
  count = 6,
  accessibilityLabel = '验证码',
  ref,
}: CodeCellsProps) {
  const field = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  // The field is left before the last digit has been drawn.
  const latest = useRef(value);
  // Follows changes made by the parent as well; if it emptied the code, the next blur would
  // otherwise still report the old one.
  useLayoutEffect(() => void (latest.current = value), [value]);
  const focus = () => field.current?.focus();
  useImperativeHandle(ref, () => ({ focus }));

  function change(text: string) {
    // Strips before it cuts: '123 456' gives '123456', while cutting first would keep '123 45' and
    // lose the last digit.
    const code = text.replace(/\D/g, '').slice(0, count);
    // Must come before `blur`, whose handler reads it while `value` may still hold five digits.
    latest.current = code;
    onChange(code);
    if (code.length === count) field.current?.blur();
  }
  return (
    <View style={styles.row}>
      <View style={styles.cells}>
        <TextInput
          ref={field}
          value={value}
          onChangeText={change}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false);
            // Runs at each leaving with a full code, even if nothing was changed since the last,
            // so `onFilled` may get the same code twice.
            if (latest.current.length === count) onFilled?.(latest.current);
          }}
          accessibilityLabel={accessibilityLabel}
          keyboardType="number-pad"
          textContentType="oneTimeCode"
          autoComplete="one-time-code"
          caretHidden
          style={styles.field}
        />
        {Array.from({ length: count }, (_, index) => (
          <TouchableWithoutFeedback
            key={index}
            wait={0}
            accessibilityRole="none"
            focusable={false}
            onPress={() => {
              // Keeps the digits before the tapped cell: index 2 of '123456' leaves '12'. A cell
              // beyond the end cuts nothing and only focuses. The result is always shorter than
              // `count`, so `change` does not blur here.
              change(value.slice(0, index));
              focus();
            }}
          >
            <View style={[styles.cell, focused && index === value.length && styles.next]}>
              <Text style={styles.digit}>{value[index]}</Text>
              {focused && index === value.length && <View style={styles.cursor} />}
            </View>
          </TouchableWithoutFeedback>
        ))}
      </View>
      <ClearButton
        hidden={!value}
        containerStyle={styles.clear}
        onPress={() => {
          change('');
          focus();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  cells: { flex: 1, maxWidth: 400, flexDirection: 'row', gap: 10 },
  field: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, opacity: 0 },
  cell: {
    flex: 1,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: colors.disabled,
  },
  next: { borderColor: colors.primary },
  digit: { fontSize: 26, color: colors.text },
  cursor: { width: 2, height: 24, backgroundColor: colors.primary },
  clear: { marginLeft: 8, height: 48 },
});
