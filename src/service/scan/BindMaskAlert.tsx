/*
 * Asks the user to complete the mobile number of a page's holder before the page is taken over.
 * Key presses go through `typeKey` into one string, which fills the cells and is compared with the
 * end of the number. A match runs `submit` by way of `hideThen`; a mismatch only shows a toast and
 * leaves the typed digits as they are.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { Keypad } from '@/ui/inputs/Keypad';
import { typeKey } from '@/ui/inputs/typeKey';

export const bindMaskAlertComponentName = 'BindMaskAlert';

/** Who holds a printed page. */
export interface PageHolder {
  name?: string;
  /**
   * Needed in full, as its beginning is displayed and its end compared here.
   */
  mobile: string;
  /** In place of the usual question. */
  bindMsg?: string;
}

interface BindMaskAlertProps extends PopupProps {
  data: PageHolder;
  /**
   * Runs only after the digits have matched, and is left to `hideThen` so that the dialog goes
   * first.
   */
  submit: () => void;
  /** Digits of the holder's number that prove the two know each other. */
  count?: number;
}

/**
 * A number of another length can't be completed: its beginning isn't displayed, and even a full
 * entry ends in the failure toast.
 */
const mobileLength = 11;
/** A lower window, that of a phone held sideways, has no room for the keys below the question. */
const roomForBoth = 440;

/** Takes a page over from somebody whose mobile number the user can complete. */
function BindMaskAlert({ data: { name, mobile, bindMsg }, submit, count = 4, hide, hideThen }: BindMaskAlertProps) {
  const { bottom } = useSafeAreaInsets();
  const isLow = useWindowDimensions().height < roomForBoth;
  // Kept as text because zeros in front count: '0009' must not become 9.
  const [digits, setDigits] = useState('');
  // The `?.` matters although the type requires a number, since `bindPaper` opens this dialog also
  // for a holder who has just a name or a message.
  const isNumber = mobile?.length === mobileLength;
  // With 13800000009 and a `count` of 4, the screen gives 1380000 and the user must type 0009. Too
  // few digits are reported first, and `isNumber` is tested before `slice`, which would throw on a
  // missing number.
  const check = () => {
    if (digits.length < count) Toast.error('请补全手机号后四位');
    else if (!isNumber || digits !== mobile.slice(-count)) Toast.error('手机号验证失败，请重新输入');
    else hideThen(submit);
  };
  // The cell at index `digits.length` is highlighted as the next to fill; once all are filled,
  // none is. `box-none` lets touches pass through the wrapper itself while the dialog and the keys
  // still get theirs.
  return (
    <View style={[styles.screen, isLow && styles.low]} pointerEvents="box-none">
      <DialogBox hide={hide} submit={check}>
        <Text style={styles.question}>{bindMsg || `该记录已被${name ?? ''}绑定，\n您确定要绑定吗?`}</Text>
        <Text style={styles.hint}>请补全手机号后四位</Text>
        <View style={styles.number}>
          {isNumber && <Text style={styles.digits}>{mobile.slice(0, -count)}</Text>}
          {Array.from({ length: count }, (_, index) => (
            <View key={index} style={[styles.cell, index === digits.length && styles.next]}>
              <Text style={styles.digits}>{digits[index]}</Text>
            </View>
          ))}
        </View>
      </DialogBox>
      <View style={[styles.pad, isLow && styles.beside, { paddingBottom: bottom }]}>
        <Keypad onPress={(key) => setDigits(typeKey(digits, key, count))} />
      </View>
    </View>
  );
}

export const showBindMaskAlert = defineAlert(bindMaskAlertComponentName, BindMaskAlert);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  low: { flexDirection: 'row' },
  question: {
    marginTop: 20,
    marginHorizontal: 16,
    fontSize: 16,
    lineHeight: 26,
    color: colors.text,
    textAlign: 'center',
  },
  hint: { marginTop: 8, fontSize: 14, color: colors.hint, textAlign: 'center' },
  number: { marginTop: 12, height: 36, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 6 },
  digits: { fontSize: 20, letterSpacing: 1, color: colors.text },
  cell: {
    width: 22,
    height: 34,
    borderBottomWidth: 2,
    borderColor: colors.disabled,
    alignItems: 'center',
    justifyContent: 'center',
  },
  next: { borderColor: colors.primary },
  pad: { backgroundColor: colors.white },
  beside: { width: '40%', alignSelf: 'flex-end' },
});
