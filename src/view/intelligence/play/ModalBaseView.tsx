/*
 * Covers the game and shows 3, 2, 1 before a run. It clears the isShow flag that keeps it mounted,
 * so the next start mounts it afresh and counts from 3 again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { changeIsShow, changeIsStart } from '@/store/slices/train';
import { useDispatch } from '@/store/store';
import { colors } from '@/ui/colors';
import { useSeconds } from './useSeconds';

const countFrom = 3;

/** Counts in, then starts the run. */
export function ModalBaseView() {
  const dispatch = useDispatch();
  const [count, setCount] = useState(countFrom);
  useSeconds(true, (seconds) => {
    // One second gone leaves 2, two leave 1, and at three the run begins; so it does if a late
    // tick skips to 4.
    if (seconds < countFrom) return setCount(countFrom - seconds);
    dispatch(changeIsShow(false));
    dispatch(changeIsStart(true));
  });
  return (
    <View style={[StyleSheet.absoluteFill, styles.cover]}>
      <Text role="timer" style={styles.count}>
        {count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000099' },
  count: { fontSize: 59, color: colors.white, userSelect: 'none' },
});
