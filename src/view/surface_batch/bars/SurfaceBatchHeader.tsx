/*
 * Draws the top bar of the marking page: the name, the elapsed time below it and the button that
 * ends the marking through `backAction`. While the bar is mounted its timer runs and the status
 * bar has light text; unmounting undoes both.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { clock } from '@/domain/time/time';
import { setStatusBar } from '@/platform/device/appControl';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { turn_off_all } from '@/ui/images';
import { controlProps } from '@/view/tea_pen/useHidingControls';
import { barStyles, type BarProps } from './bar';

/**
 * Also the height of the row below, so layouts that use this number stay in step with what is
 * drawn.
 */
export const headerHeight = 64;
const secondsOfHour = 3600;

function Elapsed() {
  const [seconds, setSeconds] = useState(0);
  // Runs once per mount. The cleanup must clear the timer, which would otherwise go on setting
  // state, and it sets dark text whatever the style was before.
  useEffect(() => {
    const start = Date.now();
    const timer = setInterval(() => setSeconds((Date.now() - start) / 1000), 1000);
    setStatusBar('light-content');
    return () => {
      clearInterval(timer);
      setStatusBar('dark-content');
    };
  }, []);
  // The remainder drops whole hours: after 3600 seconds the display is back at 0.
  return <Text style={barStyles.label}>{clock(seconds % secondsOfHour)}</Text>;
}

export const SurfaceBatchHeader = (props: BarProps & { name: string; backAction: () => void }) => (
  <Pressable accessible={false} style={[barStyles.bar, props.style]} onPress={props.onBeginTouch}>
    <View style={styles.header}>
      <Text numberOfLines={1} style={styles.title}>
        {props.name}
      </Text>
      <Elapsed />
      <View style={styles.close} {...controlProps}>
        <ButtonImage
          source={turn_off_all}
          accessibilityLabel="结束面批"
          style={barStyles.icon}
          containerStyle={styles.closeArea}
          onPress={props.backAction}
        />
      </View>
    </View>
  </Pressable>
);

/**
 * `close` is out of the flow and so takes no room from the name; the side padding of 64 leaves
 * space for its 6 + 48.
 */
const styles = StyleSheet.create({
  header: { height: headerHeight, paddingHorizontal: 64, alignItems: 'center', justifyContent: 'center', gap: 2 },
  title: { fontSize: 17, fontWeight: '500', color: colors.white },
  close: { position: 'absolute', left: 6 },
  closeArea: { width: 48, height: 48 },
});
