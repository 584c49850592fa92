/*
 * Draws the dark bars above and below the marking page. The top one shows a name, the time since
 * it was mounted and a close button; the bottom one shows three items. Their presses go out
 * through callbacks in the props, and a press on the bar itself goes to `onBeginTouch`. What they
 * show comes from props too, except the running seconds and the store flag that lights the first
 * item.
 */
import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { clock } from '@/domain/time/time';
import { setStatusBar } from '@/platform/device/appControl';
import { useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { edit, members_icon, turn_off_all } from '@/ui/images';
import { clean_strokes } from '@/ui/images/pen';
import { controlProps } from '@/view/tea_pen/useHidingControls';

/**
 * Height of the row inside the bar. The bar sets none itself, so padding in the `style` passed in
 * comes on top of it.
 */
export const headerHeight = 64;
export const footerHeight = 70;

interface BarProps {
  style: StyleProp<ViewStyle>;
  onBeginTouch: () => void;
}

const secondsOfHour = 3600;

/**
 * Counts from its own mount, so a remount starts again at zero. As a component of its own it
 * re-renders alone at each tick, without the header around it.
 */
function Elapsed() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    // Each tick measures from `start` instead of adding one, so late or skipped ticks do not add
    // up to an error.
    const start = Date.now();
    const timer = setInterval(() => setSeconds((Date.now() - start) / 1000), 1000);
    setStatusBar('light-content');
    return () => {
      clearInterval(timer);
      setStatusBar('dark-content');
    };
  }, []);
  // Starts over after every full hour: 3725 seconds are handed on as 125.
  return <Text style={styles.label}>{clock(seconds % secondsOfHour)}</Text>;
}

/**
 * The close button is positioned absolutely, so the name stays centred on the full width. It
 * reaches to 6 + 48 = 54, and the row's padding of 64 keeps a long name clear of it.
 */
export const SurfaceBatchHeader = (props: BarProps & { name: string; backAction: () => void }) => (
  <Pressable accessible={false} style={[styles.bar, props.style]} onPress={props.onBeginTouch}>
    <View style={styles.header}>
      <Text numberOfLines={1} style={styles.title}>
        {props.name}
      </Text>
      <Elapsed />
      <View style={styles.close} {...controlProps}>
        <ButtonImage
          source={turn_off_all}
          accessibilityLabel="结束面批"
          style={styles.icon}
          containerStyle={styles.closeArea}
          onPress={props.backAction}
        />
      </View>
    </View>
  </Pressable>
);

interface FonterProps extends BarProps {
  shownCount: number;
  studentCount: number;
  /** One for each item, from the left. */
  actions: [panel: () => void, clear: () => void, members: () => void];
}

export function SurfaceBatchFonter({ style, shownCount, studentCount, actions, onBeginTouch }: FonterProps) {
  const isPanelOpen = useSelector(({ surface }) => surface.showSwitchStudent);
  // Matched with `actions` by position: a new or moved item needs the same change in that tuple.
  // With 2 shown of 30, the last label ends in (2/30).
  const items = [
    { name: '实时笔迹', icon: edit, isOn: isPanelOpen },
    { name: '清除笔迹', icon: clean_strokes },
    { name: `成员(${shownCount}/${studentCount})`, icon: members_icon },
  ];
  return (
    <Pressable accessible={false} style={[styles.bar, styles.footer, style]} onPress={onBeginTouch}>
      {items.map(({ name, icon, isOn }, place) => (
        <View key={place} {...controlProps}>
          <TouchableWithoutFeedback onPress={() => actions[place]!()}>
            <View style={styles.item}>
              <Image source={icon} style={[styles.icon, isOn && styles.on]} />
              <Text style={styles.label}>{name}</Text>
            </View>
          </TouchableWithoutFeedback>
        </View>
      ))}
    </Pressable>
  );
}

/**
 * `on` comes after `icon` in the style array, so its tint wins. Digits of equal width in `label`
 * keep the running time from jittering.
 */
const styles = StyleSheet.create({
  bar: { zIndex: 1, backgroundColor: '#1F2933', cursor: 'auto' },
  header: { height: headerHeight, paddingHorizontal: 64, alignItems: 'center', justifyContent: 'center', gap: 2 },
  title: { fontSize: 17, fontWeight: '500', color: colors.white },
  close: { position: 'absolute', left: 6 },
  closeArea: { width: 48, height: 48 },
  footer: { flexDirection: 'row', justifyContent: 'space-around' },
  item: { height: footerHeight, minWidth: 80, alignItems: 'center', justifyContent: 'center', gap: 6 },
  icon: { width: 22, height: 22, tintColor: colors.white },
  on: { tintColor: colors.primary },
  label: { fontSize: 12, color: colors.white, fontVariant: ['tabular-nums'] },
});
