/*
 * Places a column of round buttons at the right edge and, while the store's `showConfig` is set,
 * the pen menu to the left of it. The role decides which buttons there are: a teacher also gets
 * recording and ink, others just orientation, fit and reload. The buttons work on the `stage`
 * handed in.
 */
import { StyleSheet, View } from 'react-native';
import { isTeacher } from '@/platform/appType';
import { changeShowConfig } from '@/store/slices/surface';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { RoundButtons } from '@/view/air_classroom/stage/RoundButtons';
import type { Stage } from '@/view/air_classroom/stage/useStage';
import { LessonRecordButton } from '@/view/mediarecord/LessonRecordButton';
import { PenStrokesMenu } from '@/view/tea_pen/menu/PenStrokesMenu';
import { controlProps } from '@/view/tea_pen/useHidingControls';

/** The buttons at the side of the page, and the inks that one of them opens. */
export function SurfaceBatchFun({ stage, bottom }: { stage: Stage; bottom: number }) {
  // The menu is mounted by this flag alone. When it reports that its action is complete, the flag
  // is cleared in the store and the menu goes away.
  const showConfig = useSelector(({ surface }) => surface.showConfig);
  return (
    <View style={[styles.side, { bottom }]} pointerEvents="box-none" {...controlProps}>
      {showConfig && (
        <View style={styles.inks}>
          <PenStrokesMenu
            hidePage
            isUpward
            isAbsolute
            total={1}
            index={0}
            doActionComplete={() => dispatch(changeShowConfig(false))}
          />
        </View>
      )}
      <View style={styles.column} pointerEvents="box-none">
        <RoundButtons
          stage={stage}
          names={
            isTeacher() ? ['orientation', 'fit', 'classRecord', 'ink', 'reload'] : ['orientation', 'fit', 'reload']
          }
        />
        {isTeacher() && (
          <LessonRecordButton recorder={stage.recorder} submit={stage.uploadMiclesson} backgroundColor="#000E1866" />
        )}
      </View>
    </View>
  );
}

/**
 * The row aligns its children at the bottom, so the margin of 150 under `inks` lifts the menu
 * above the lower end of the column. The column is `box-none`, which lets touches in the gaps
 * between its buttons through to what lies beneath.
 */
const styles = StyleSheet.create({
  side: { position: 'absolute', right: 10, flexDirection: 'row', alignItems: 'flex-end' },
  column: { alignItems: 'flex-end', gap: 9 },
  inks: {
    marginBottom: 150,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors.disabled,
    backgroundColor: colors.white,
  },
});
