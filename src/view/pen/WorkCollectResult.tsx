/*
 * Shows the counts of a finished pass, with advice when some were missed, and counts down to the
 * next one. The buttons, the back key and the end of the countdown don't run a callback
 * themselves: they store it in state through leave, and the effect then hands it to Alert.hideView
 * together with this component's name. The same route out thus serves cancelling and continuing.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useBackKey } from '@/platform/backKey';
import { Alert } from '@/popup/Alert';
import { Button } from '@/ui/Button';
import { colors } from '@/ui/colors';

export const workCollectResultComponentName = 'WorkCollectResult';

interface WorkCollectResultProps {
  total: number;
  success: number;
  /** Nothing more is collected. */
  cancelCallback: () => void;
  /** The next pass; it begins by itself after a while. */
  continueCallback: () => void;
}

const advice = [
  '请尝试以下方法',
  '1.电量不足，请充电后再收',
  '2.智能笔自动休眠，按键唤醒',
  '3.距离超出蓝牙范围，请靠近再收',
];
const [shortest, longest] = [3, 30];

/** How a pass over the pens went. */
export function WorkCollectResult({ total, success, cancelCallback, continueCallback }: WorkCollectResultProps) {
  const isComplete = total === success;
  // Only a complete pass waits by its size, kept within the bounds: 2 of 2 gives 3 seconds, 12 of
  // 12 gives 12, 40 of 40 gives 30, while 8 of 12 gives 3. A later change of total doesn't reset
  // it, as this is just the initial state.
  const [seconds, setSeconds] = useState(isComplete ? Math.max(shortest, Math.min(longest, total)) : shortest);
  // React calls a function given to a state setter as an updater, so callbacks go in wrapped, as
  // in leave(() => cancelCallback); unwrapped, the callback would run during the update instead of
  // being stored.
  const [next, leave] = useState<() => void>();
  useEffect(() => {
    if (next) return Alert.hideView(workCollectResultComponentName, next);
    // One timeout per second: setting seconds reruns the effect for the next. At 1 it stores
    // continueCallback instead, so 0 is never shown.
    const timer = setTimeout(() => (seconds > 1 ? setSeconds(seconds - 1) : leave(() => continueCallback)), 1000);
    // Drops the pending tick once a choice is stored or the view unmounts, so the countdown can't
    // overrule a cancel.
    return () => clearTimeout(timer);
  }, [seconds, next, continueCallback]);
  useBackKey(() => {
    leave(() => cancelCallback);
    return true;
  });
  // box-none lets touches beside the box through to whatever lies behind, while the box itself
  // still takes them.
  return (
    <View style={styles.screen} pointerEvents="box-none">
      <View style={styles.box}>
        <View style={styles.counts}>
          <Count title="总数" count={total} />
          <Count title="成功" count={success} color={colors.primary} />
          {!isComplete && <Count title="未成功" count={total - success} color={colors.danger} />}
        </View>
        {!isComplete && (
          <View style={styles.advice}>
            {advice.map((text) => (
              <Text key={text} style={styles.text}>
                {text}
              </Text>
            ))}
          </View>
        )}
        <Text style={styles.countdown}>{`${seconds}s 后继续收取作业`}</Text>
        <View style={styles.buttons}>
          <Button
            title="取消收取"
            enabled
            onPress={() => leave(() => cancelCallback)}
            containStyle={[styles.button, styles.cancel]}
            textStyle={styles.cancelText}
          />
          {!isComplete && (
            <Button title="再收" enabled onPress={() => leave(() => continueCallback)} containStyle={styles.button} textStyle={styles.buttonText} />
          )}
        </View>
      </View>
    </View>
  );
}

const Count = ({ title, count, color = colors.text }: { title: string; count: number; color?: string }) => (
  <View style={styles.count}>
    <Text style={[styles.number, { color }]}>{count}</Text>
    <Text style={styles.text}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 24, alignItems: 'center', justifyContent: 'center' },
  box: { width: 310, padding: 16, borderRadius: 16, backgroundColor: colors.white, gap: 16 },
  counts: { flexDirection: 'row' },
  count: { flex: 1, alignItems: 'center', gap: 2 },
  number: { fontSize: 28, fontWeight: 'bold' },
  advice: { padding: 12, borderRadius: 8, backgroundColor: colors.page },
  text: { fontSize: 14, lineHeight: 24, color: colors.secondary },
  countdown: { fontSize: 14, color: colors.hint, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 14 },
  button: { flex: 1, height: 40, borderRadius: 6 },
  buttonText: { fontSize: 16 },
  cancel: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.disabled },
  cancelText: { fontSize: 16, color: colors.primary },
});
