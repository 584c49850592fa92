/*
 * Counts up and down between two bounds with a button on either side of the number. The component
 * keeps a number of its own, which a press changes and a new `initialValue` replaces; a given
 * `value` hides it. Each press sets the own number first and then tells the caller, who decides
 * what is shown if it passes `value`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { stepers } from '@/ui/images';

interface StepperProps {
  /**
   * Left out, it counts as false: both buttons are disabled and everything is grey.
   */
  enabled?: boolean;
  /** Shown at first, and whenever it changes to anything but 0. */
  initialValue?: number;
  /** Shown whatever is pressed: for a caller that may refuse a step. */
  value?: number;
  min?: number;
  max?: number;
  step?: number;
  /** What is counted, for screen readers. */
  label?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** After every press, also at a bound. */
  onValueChange?: (value: number) => void;
}

export function Stepper(props: StepperProps) {
  const { enabled, initialValue = 0, min = 0, max = 10, step = 1, label = '', containerStyle, onValueChange } = props;
  const [own, setOwn] = useState(initialValue);
  const [taken, setTaken] = useState(initialValue);
  // Compared while rendering, so the old number is never painted. `taken` must be set even for a
  // 0, or this would run without end; it also means that 3, 0, 3 brings the 3 back after the user
  // has stepped away from it.
  if (taken !== initialValue) {
    setTaken(initialValue);
    if (initialValue) setOwn(initialValue);
  }
  // `??` lets a given 0 count as a value.
  const value = props.value ?? own;
  const tint = (canAct = true) => (enabled && canAct ? colors.primary : colors.placeholder);

  // `canAct` only greys the sign. At a bound the button stays enabled, with `next` already cut to
  // the bound, so that the caller still hears of the press.
  const button = (picture: 0 | 1, action: string, canAct: boolean, next: number) => (
    <ButtonImage
      source={stepers[picture]}
      accessibilityLabel={action + label}
      wait={0}
      disabled={!enabled}
      style={[styles.sign, { tintColor: tint(canAct) }]}
      resizeMode="contain"
      containerStyle={styles.button}
      onPress={() => {
        setOwn(next);
        onValueChange?.(next);
      }}
    />
  );
  return (
    <View role="group" aria-label={label || undefined} style={[styles.box, { borderColor: tint() }, containerStyle]}>
      {button(0, '减少', value > min, Math.max(min, value - step))}
      <Text aria-live="polite" style={[styles.value, { color: enabled ? colors.primary : colors.hint }]}>
        {value}
      </Text>
      {button(1, '增加', value < max, Math.min(max, value + step))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 108, height: 32, flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 6 },
  button: { width: 36, alignSelf: 'stretch' },
  sign: { width: 12, height: 12 },
  value: { flex: 1, fontSize: 15, textAlign: 'center' },
});
