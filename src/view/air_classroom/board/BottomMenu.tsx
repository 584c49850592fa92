/*
 * Lays the board's tools along the bottom edge: stage buttons, the student chooser, marking and
 * lesson recording. The stage serves the first and last of these, and everything else in the props
 * is passed on to the chooser.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Toast } from '@/popup/Toast';
import { chooseCorrectClass } from '@/service/pen/ChooseCorrectClass';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { colors } from '@/ui/colors';
import { LessonRecordButton } from '@/view/mediarecord/LessonRecordButton';
import { controlProps } from '@/view/tea_pen/useHidingControls';
import { RoundButtons } from '../stage/RoundButtons';
import type { Stage } from '../stage/useStage';
import { ChooseBoardStudent, type ChooseBoardStudentProps } from './ChooseBoardStudent';

export function BottomMenu({ stage, ...chooser }: ChooseBoardStudentProps & { stage: Stage }) {
  const { bottom } = useSafeAreaInsets();
  function chooseMarkedClass() {
    const { list, isLoading, isError, refetch } = chooser.classesRead;
    // Classes already loaded are used even if a later read failed. With none, an error leads to a
    // new read, loading does nothing, and only a finished empty read shows the message.
    if (list.length > 0) chooseCorrectClass({ classIds: list.map(({ classId }) => classId), force: false });
    else if (isError) void refetch();
    else if (!isLoading) Toast.error('您当前作业还未发布班级哦');
  }
  // With a bottom inset of 34 the menu stands 54 above the edge. Presses in the gaps between
  // buttons go through to the page.
  return (
    <View style={[styles.menu, { bottom: bottom + 20 }]} pointerEvents="box-none" {...controlProps}>
      <RoundButtons stage={stage} names={['zoom', 'classRecord', 'fit', 'orientation', 'reload']} />
      <ChooseBoardStudent {...chooser} />
      <RoundButton label="批改" onPress={chooseMarkedClass}>
        <Text allowFontScaling={false} style={styles.text}>
          批改
        </Text>
      </RoundButton>
      <LessonRecordButton recorder={stage.recorder} submit={stage.uploadMiclesson} />
    </View>
  );
}

/**
 * The reversed wrap puts buttons that do not fit into a line above the first, away from the
 * screen's edge.
 */
const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    left: 12,
    right: 12,
    gap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap-reverse',
    justifyContent: 'space-between',
  },
  text: { fontSize: 11, color: colors.white },
});
