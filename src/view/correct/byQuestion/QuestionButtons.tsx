/*
 * Lays movable buttons over the questions. A table of rows gives each its title, look, height and
 * handler for the present orientation, and the rows that have a handler become `FloatingButton`s.
 * Heights are counted from the window's foot and turned into tops by subtracting them from its
 * height. A moved button's top is stored under its number, while the arrow to the previous
 * question is drawn apart from the table.
 */
import { StatusBar, StyleSheet, useWindowDimensions } from 'react-native';
import { correctBySingleMoveKey } from '@/config/storageKeys';
import { Placement } from '@/domain/marking/region';
import { storage } from '@/platform/storage/storage';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { pressGuard } from '@/ui/buttons/touchables';
import { htos, icon_you, icon_zuo, shouqi, zhankai } from '@/ui/images/correct';
import { barSize } from '@/view/correct/canvas/BottomSvgBar';
import { FloatingButton, type FloatingButtonProps } from '@/view/correct/FloatingButton';
import type { PlacementChoice } from './usePlacement';
import type { TurnedScreen } from './useTurnedScreen';

interface QuestionButtonsProps {
  screen: TurnedScreen;
  placement: PlacementChoice;
  save: () => void;
  switchTopics: () => void;
  openSettings: () => void;
  /** Absent where there is no such question. */
  toPrevious?: () => void;
  toNext?: () => void;
}

interface Row extends Pick<FloatingButtonProps, 'title' | 'look' | 'style' | 'wait'> {
  /** Of its top in the storage. */
  number?: number;
  /** Absent: not shown. */
  onPress: (() => void) | false | undefined;
  /** Its lowest place, above the window's lower edge. */
  above: number;
}

const grey = '#5F6972';

/** What floats over the questions. */
export function QuestionButtons(props: QuestionButtonsProps) {
  const { screen, placement, toPrevious } = props;
  const { isPort, hasHeader } = screen;
  const { height } = useWindowDimensions();
  // In a window of 340 the header's button would start at 340 − 350 = −10, out of sight. At 300 it
  // starts at 40, but there it shares its height with the settings button, so `beside` shifts it
  // sideways.
  const isLow = height < 350;
  // Top of the arrow to the previous question: 350 in a window of 800. Upright, the next button
  // has `above` 800 − 350 = 450 and so starts at 350 too. Below a height of 500 the minimum of 300
  // takes over: at 400 it starts at 100, not at 150.
  const middle = height / 2 - 50;
  // Names the mode in force, not the one that a press leads to.
  const placementTitle = placement.mode === Placement.overlay ? '原版叠加' : '拼接扩容';
  // prettier-ignore
  const rows: Row[] = [
    { number: 1, title: isPort ? '横屏' : '竖屏', look: htos, above: isPort ? 150 : 50, onPress: screen.turn },
    { number: 2, title: '保存批改', look: '#0096FF80', above: isPort ? 200 : 100, wait: pressGuard, onPress: props.save },
    { number: 3, title: placementTitle, look: '#FF000080', above: isPort ? 250 : 150, onPress: placement.addSamePaperTypePoint && placement.toggle },
    { number: 4, title: '切换题目', look: grey, above: 250, onPress: !isPort && props.switchTopics },
    { number: 6, title: '批改设置', look: grey, above: 300, onPress: !isPort && props.openSettings },
    { number: 7, title: '下一题', look: icon_you, above: isPort ? Math.max(height - middle, 300) : 200, onPress: props.toNext },
    { title: hasHeader ? '收起' : '展开', look: hasHeader ? shouqi : zhankai, above: isLow ? 300 : 350, style: isLow && styles.beside, onPress: !isPort && screen.toggleHeader },
  ];
  // A false or undefined `onPress` leaves its row out. The row without a number gets the key 0,
  // and its top is not stored. `StatusBar.currentHeight` is known on Android only; elsewhere the
  // upper limit is 30.
  return (
    <>
      {rows.map(
        ({ number, onPress, above, ...row }) =>
          onPress && (
            <FloatingButton
              key={number ?? 0}
              {...row}
              onPress={onPress}
              initTop={height - above}
              minTop={StatusBar.currentHeight || 30}
              maxTop={height - above}
              onTopChanged={(top) => number && storage.set(correctBySingleMoveKey(number), top)}
            />
          ),
      )}
      {toPrevious && (
        <ButtonImage
          source={icon_zuo}
          accessibilityLabel="上一题"
          style={styles.arrow}
          containerStyle={[styles.previous, { top: middle, left: isPort ? 0 : barSize }]}
          onPress={toPrevious}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  beside: { right: 53 },
  previous: { position: 'absolute' },
  arrow: { width: 37, height: 37 },
});
