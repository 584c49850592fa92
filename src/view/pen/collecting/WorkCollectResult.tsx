/*
 * Tells the teacher how many pens of a pass were read and counts down to the next pass. Both
 * buttons and the end of the countdown take the same way out: they store a callback in `next`, and
 * the effect then hands it to `hideThen`. `useCollection` supplies the callbacks, which either end
 * the collection or set up another pass.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clamp } from '@/domain/numbers';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';

export const workCollectResultComponentName = 'WorkCollectResult';

interface WorkCollectResultProps extends PopupProps {
  total: number;
  /**
   * Never shown alone: the rest counts as not collected, so 3 of 5 gives 2 under the third
   * heading.
   */
  success: number;
  /** A pen was off, too far away or without power. */
  isOutOfReach: boolean;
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
/**
 * Limits of the countdown in seconds. A pass with pens still missing takes the shortest.
 */
const shortest = 3;
const longest = 30;

/** How a pass over the pens went. */
function WorkCollectResult(props: WorkCollectResultProps) {
  const { total, success, isOutOfReach, cancelCallback, continueCallback, hideThen } = props;
  const isComplete = total === success;
  // A complete pass over 12 pens waits 12 seconds, one over 2 waits 3, and one over 50 waits 30.
  // The value is read at the first render only.
  const [seconds, setSeconds] = useState(isComplete ? clamp(total, shortest, longest) : shortest);
  // React calls a function that is given to a state setter, so `leave` gets a function that
  // returns the callback. Given the callback itself, it would run it at once and store its result.
  const [next, leave] = useState<() => void>();
  useEffect(() => {
    // Returning here means that no new timer is set once a way out is chosen; the cleanup of the
    // previous run has already cleared the old one.
    if (next) return hideThen(next);
    // One timer for each second: 3, 2, 1, and the third one leaves. A new `continueCallback` or
    // `hideThen` would start the current second again.
    const timer = setTimeout(() => (seconds > 1 ? setSeconds(seconds - 1) : leave(() => continueCallback)), 1000);
    return () => clearTimeout(timer);
  }, [seconds, next, continueCallback, hideThen]);
  return (
    <DialogBox
      cancelTitle="取消收取"
      cancel={() => leave(() => cancelCallback)}
      submitTitle="再收"
      submit={isComplete ? undefined : () => leave(() => continueCallback)}
    >
      <View style={styles.content}>
        <View style={styles.counts}>
          <Count title="总数" count={total} />
          <Count title="成功" count={success} color={colors.primary} />
          {!isComplete && <Count title="未成功" count={total - success} color={colors.danger} />}
        </View>
        {isOutOfReach && (
          <View style={styles.advice}>
            {advice.map((text) => (
              <Text key={text} style={styles.text}>
                {text}
              </Text>
            ))}
          </View>
        )}
        <Text style={styles.countdown}>{`${seconds}s 后继续收取作业`}</Text>
      </View>
    </DialogBox>
  );
}

const Count = ({ title, count, color = colors.text }: { title: string; count: number; color?: string }) => (
  <View style={styles.count}>
    <Text style={[styles.number, { color }]}>{count}</Text>
    <Text style={styles.text}>{title}</Text>
  </View>
);

/**
 * `useCollection` also calls `hide` on this when a pass is cleaned up, so the dialog doesn't
 * outlive the pass or the screen.
 */
export const showCollectResult = defineAlert(workCollectResultComponentName, WorkCollectResult);

const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingHorizontal: 16, gap: 16 },
  counts: { flexDirection: 'row' },
  count: { flex: 1, alignItems: 'center', gap: 2 },
  number: { fontSize: 28, fontWeight: 'bold' },
  advice: { padding: 12, borderRadius: 8, backgroundColor: colors.page },
  text: { fontSize: 14, lineHeight: 24, color: colors.secondary },
  countdown: { fontSize: 14, color: colors.hint, textAlign: 'center' },
});
