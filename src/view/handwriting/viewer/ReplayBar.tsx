/*
 * Shows what can be done with a notebook's strokes over the lower edge of the screen. While the
 * replay is idle there are two buttons, one to start it and one to export; in any other status
 * `Running` takes their place with progress, pause and speeds. Nothing is stored here: presses
 * call functions of `replay`, and its changed state chooses what is drawn next.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { replaySpeeds } from '@/domain/notebooks/replayBar';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { controlProps } from '@/view/tea_pen/useHidingControls';
import type { useReplay } from './useReplay';

interface ReplayProps {
  replay: ReturnType<typeof useReplay>;
}

function Running({ replay: { state, togglePause, chooseSpeed } }: ReplayProps) {
  // Any other status that is not idle shows the pause sign, as `ReplayBar` draws `Running` for all
  // of them.
  const isPaused = state.status === 'paused';
  // Percentage and pause button wait for `state.progress`, but the view around them stays and
  // fills the free width, so the speeds keep their place at the right.
  return (
    <View style={styles.running}>
      <View style={styles.progress}>
        {state.progress && (
          <>
            <Text style={styles.percent}>{state.progress.percent}%</Text>
            <TouchableWithoutFeedback onPress={togglePause} accessibilityLabel={isPaused ? '继续' : '暂停'}>
              <View style={styles.button}>
                <View style={isPaused ? styles.playSign : styles.pauseSign} />
              </View>
            </TouchableWithoutFeedback>
          </>
        )}
      </View>
      {replaySpeeds.map(({ label, value }) => (
        <TouchableWithoutFeedback
          key={label}
          onPress={() => chooseSpeed(value)}
          accessibilityState={{ selected: value === state.speed }}
        >
          <View style={styles.button}>
            <Text style={[styles.speed, value === state.speed && styles.chosen]}>{label}</Text>
          </View>
        </TouchableWithoutFeedback>
      ))}
    </View>
  );
}

/** Over the lower edge of a notebook: replay and export, or the controls of a replay. */
export function ReplayBar({ replay, onExport }: ReplayProps & { onExport: () => void }) {
  const { bottom } = useSafeAreaInsets();
  // The outer view spans the width of the screen between its margins; `box-none` lets touches
  // beside the controls reach the page. The inset is added to the margin: with an inset of 34 the
  // bar stands 50 above the edge.
  return (
    <View style={[styles.place, { bottom: bottom + 16 }]} pointerEvents="box-none">
      <View style={column.form} {...controlProps}>
        {replay.state.status === 'idle' ? (
          <ButtonRow
            buttons={[
              { title: '笔迹回放', onPress: () => void replay.start() },
              { title: '导出PDF', onPress: onExport },
            ]}
          />
        ) : (
          <Running replay={replay} />
        )}
      </View>
    </View>
  );
}

/**
 * The signs are drawn with borders. `pauseSign` is 13 wide with 4 on either side, leaving a gap of
 * 5 between two bars. `playSign` has no size of its own: a coloured left border of 14 between
 * transparent ones of 8 makes a triangle 14 wide and 16 high, as high as the pause sign. The fixed
 * width of `percent` keeps the button still as the digits grow.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 16, right: 16 },
  running: {
    paddingHorizontal: 12,
    borderRadius: 22,
    flexDirection: 'row',
    backgroundColor: colors.white,
    boxShadow: '0 1px 6px rgba(0, 14, 24, 0.2)',
  },
  progress: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  percent: { width: 42, fontSize: 14, textAlign: 'center', color: colors.text },
  button: { minWidth: 46, height: 44, alignItems: 'center', justifyContent: 'center' },
  pauseSign: { width: 13, height: 16, borderLeftWidth: 4, borderRightWidth: 4, borderColor: colors.primary },
  playSign: {
    borderLeftWidth: 14,
    borderTopWidth: 8,
    borderBottomWidth: 8,
    borderColor: 'transparent',
    borderLeftColor: colors.primary,
  },
  speed: { fontSize: 13, color: colors.secondary },
  chosen: { fontWeight: 'bold', color: colors.primary },
});
