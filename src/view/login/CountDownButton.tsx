/*
 * One number of seconds drives the whole button: above zero it is disabled and shows the time
 * left, at zero it can be pressed. An effect takes off a second at a time. The count begins on
 * mount, after a press answered with true, or through the ref, by which the owner can also end it
 * early.
 */
import { useEffect, useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View, type ColorValue, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

const countdown = 60;

export interface CountDownHandle {
  start: () => void;
  clear: () => void;
}

interface CountDownButtonProps {
  /** Counts from the moment it is shown. */
  defaultCountdown?: boolean;
  /** An answer of true starts the count again. */
  onPress?: () => unknown;
  startTitle?: string;
  /** While counting, before the seconds left. */
  countDownTitle?: string;
  enableBgColor?: ColorValue;
  enableTextColor?: ColorValue;
  disableBgColor?: ColorValue;
  disableTextColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  ref?: Ref<CountDownHandle>;
}

/** Sends a code, and rests for a minute before it sends the next. */
export function CountDownButton({
  defaultCountdown = true,
  onPress,
  startTitle = '重新获取',
  countDownTitle = '重新获取',
  enableBgColor = colors.primary,
  enableTextColor = colors.white,
  disableBgColor = colors.line,
  disableTextColor = colors.faint,
  containerStyle,
  titleStyle,
  ref,
}: CountDownButtonProps) {
  /** 0: not counting. */
  const [seconds, setSeconds] = useState(defaultCountdown ? countdown : 0);
  // Each new value sets one timeout for the next, so 60 becomes 59 a second later and the chain
  // ends at 0. The cleanup drops the pending timeout when the value changes or the button
  // unmounts, so a restart at 35 isn't overwritten with 34.
  useEffect(() => {
    if (seconds === 0) return;
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(timer);
  }, [seconds]);
  const start = () => setSeconds(countdown);
  // The empty list is enough because both methods use nothing but the state setter and a constant.
  useImperativeHandle(ref, () => ({ start, clear: () => setSeconds(0) }), []);

  const isCounting = seconds > 0;
  return (
    <TouchableWithoutFeedback
      disabled={isCounting}
      onPress={async () => {
        if ((await onPress?.()) === true) start();
      }}
    >
      <View style={[styles.pill, { backgroundColor: isCounting ? disableBgColor : enableBgColor }, containerStyle]}>
        <Text
          allowFontScaling={false}
          style={[styles.title, { color: isCounting ? disableTextColor : enableTextColor }, titleStyle]}
        >
          {isCounting ? `${countDownTitle}(${seconds}s)` : startTitle}
        </Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  pill: { height: 32, paddingHorizontal: 14, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 13 },
});
