/*
 * Draws the bottom bar of the marking page: three items in a row, each an icon over a label. A
 * press on an item calls the callback at the same position in `actions`, while a press beside them
 * goes to `onBeginTouch`. The component keeps no state; the highlight of the first item follows
 * the store.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { edit, members_icon } from '@/ui/images';
import { clear_strokes } from '@/ui/images/pen';
import { controlProps } from '@/view/tea_pen/useHidingControls';
import { barStyles, type BarProps } from './bar';

/**
 * Given to the items, which in turn give the bar its height; padding in `style` is added to it.
 */
export const footerHeight = 70;

interface FonterProps extends BarProps {
  shownCount: number;
  studentCount: number;
  /** One for each item, from the left. */
  actions: [panel: () => void, clear: () => void, members: () => void];
}

export function SurfaceBatchFonter({ style, shownCount, studentCount, actions, onBeginTouch }: FonterProps) {
  const isPanelOpen = useSelector(({ surface }) => surface.showSwitchStudent);
  // The order here is that of the `actions` tuple, since the index of an item picks its callback.
  // `isOn` is left out where an item has no lit state, and the icon then keeps its plain tint.
  const items = [
    { name: '实时笔迹', icon: edit, isOn: isPanelOpen },
    { name: '清除笔迹', icon: clear_strokes },
    { name: `成员(${shownCount}/${studentCount})`, icon: members_icon },
  ];
  return (
    <Pressable accessible={false} style={[barStyles.bar, styles.footer, style]} onPress={onBeginTouch}>
      {items.map(({ name, icon, isOn }, place) => (
        <View key={place} {...controlProps}>
          <TouchableWithoutFeedback onPress={() => actions[place]!()}>
            <View style={styles.item}>
              <Image source={icon} style={[barStyles.icon, isOn && styles.on]} />
              <Text style={barStyles.label}>{name}</Text>
            </View>
          </TouchableWithoutFeedback>
        </View>
      ))}
    </Pressable>
  );
}

/**
 * `on` holds just the tint, laid over the shared icon style.
 */
const styles = StyleSheet.create({
  footer: { flexDirection: 'row', justifyContent: 'space-around' },
  item: { height: footerHeight, minWidth: 80, alignItems: 'center', justifyContent: 'center', gap: 6 },
  on: { tintColor: colors.primary },
});
