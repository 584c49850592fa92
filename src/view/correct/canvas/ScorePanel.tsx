/*
 * Shows a panel of numbers and a text field while `isShowScore` is set, and scores the last mark
 * of `allList`. A number that passes `scoreFault` goes straight to `apply`; typed text is turned
 * into a number and put to the same test first, on submit or on a tap beside the panel. `apply`
 * reads the marking afresh, closes the panel and stores the list that `withScore` returns. The
 * cross closes the panel and leaves the mark as it is.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Frame } from '@/domain/marking/frames';
import { scoreFault, withScore } from '@/domain/marking/scoring';
import { color_list } from '@/domain/marking/tools';
import { Toast } from '@/popup/Toast';
import { changeAllList, changeShowScore } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { delete_icon } from '@/ui/images';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { marking } from '@/view/correct/session/drawnMarks';
import { barColor } from './BottomSvgBar';

interface ScorePanelProps {
  frame: Frame;
  left?: number;
  /** The press guard of the numbers. */
  wait?: number;
  /** A grey number was pressed. */
  onRefused?: (score: number) => void;
}

const scoreList = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const grey = '#979797';
const close = () => dispatch(changeShowScore(false));

/** Asks for the score of the verdict just placed, over everything else; a tap beside it takes what is typed. */
export function ScorePanel({ frame, left = 30, wait, onRefused }: ScorePanelProps) {
  // The same mark that `markUnderWay` reports while the panel is open; an empty list gives
  // undefined and hides the panel.
  const verdict = useSelector(({ correct }) => (correct.isShowScore ? correct.allList.at(-1) : undefined));
  const [inputScore, setInputScore] = useState('');
  // Stands below both hooks, since React needs them called in the same order at each render.
  if (!verdict) return null;

  function apply(score: number) {
    const { allList, color_id } = marking();
    // Closes before the list changes, so the panel is not drawn for whichever mark is last
    // afterwards.
    close();
    dispatch(changeAllList(withScore(frame, allList, score, color_list[color_id]!, Math.random)));
  }
  function applyTyped() {
    // An empty field counts as 0 and text that is no number as NaN; both go on to `scoreFault`.
    const score = Number(inputScore);
    const fault = scoreFault(verdict!, score);
    // The panel stays open and keeps the text, so it can be corrected.
    if (fault) return Toast.error(fault);
    apply(score);
    setInputScore('');
  }
  return (
    <View style={styles.layer}>
      <TouchableWithoutFeedback accessibilityLabel="确定分数" onPress={applyTyped}>
        <View style={StyleSheet.absoluteFill} />
      </TouchableWithoutFeedback>
      <View style={[styles.panel, { left }]} role="group" aria-label="打分框">
        {scoreList.map((score) => {
          const isOffered = !scoreFault(verdict, score);
          // Without `onRefused`, pressing a grey number does nothing.
          return (
            <TouchableWithoutFeedback key={score} wait={wait} onPress={() => (isOffered ? apply : onRefused)?.(score)}>
              <View style={styles.key}>
                <Text style={[styles.number, !isOffered && { color: grey }]}>{score}</Text>
              </View>
            </TouchableWithoutFeedback>
          );
        })}
        <StyledTextInput
          placeholder="请输入"
          placeholderTextColor={grey}
          keyboardType="decimal-pad"
          value={inputScore}
          onChangeText={setInputScore}
          onSubmitEditing={applyTyped}
          style={styles.field}
        />
        <ButtonImage
          source={delete_icon}
          accessibilityLabel="关闭"
          style={styles.cross}
          containerStyle={styles.close}
          onPress={close}
        />
      </View>
    </View>
  );
}

/**
 * The padding leaves 280 - 16 = 264 across, just six keys of 44. The other four take 176, and the
 * field with its margin 82: 258 in all, so it fits beside them. A wider key or field would break
 * the rows.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, zIndex: 2 },
  panel: {
    position: 'absolute',
    top: '40%',
    width: 280,
    padding: 8,
    borderRadius: 10,
    backgroundColor: barColor,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
  },
  key: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 14, color: colors.white },
  field: {
    width: 76,
    height: 28,
    marginLeft: 6,
    borderWidth: 1,
    borderRadius: 3,
    fontSize: 13,
    textAlign: 'center',
    color: colors.white,
    borderColor: colors.white,
    borderBottomColor: colors.white,
  },
  close: { position: 'absolute', top: -18, right: -18, width: 40, height: 40 },
  cross: { width: 20, height: 20 },
});
