/*
 * Shows a bubble of options beside a trigger. A press measures the trigger in the window and
 * stores that frame; a stored frame is what makes the menu open, and clearing it closes it,
 * whether through an option, the layer or the handle. The bubble is first laid out invisibly,
 * reports its size, and is then placed below, above or over the trigger. Mounted bubbles are
 * counted in one variable of the module.
 */
import { useEffect, useImperativeHandle, useRef, useState, type ReactElement, type ReactNode, type Ref } from 'react';
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { clamp } from '@/domain/numbers';
import type { Size } from '@/domain/size';
import { colors } from '@/ui/colors';
import { MenuLayer } from '@/ui/layout/MenuLayer';
import { TouchableWithoutFeedback } from './touchables';

export interface PopoverMenuHandle {
  close: () => void;
}

interface PopoverMenuProps {
  trigger: ReactElement;
  /** What the trigger does, when it is only an icon. */
  accessibilityLabel?: string;
  /** A function draws the whole content, only while the menu is open, and closes it itself. */
  options: ReactElement[] | ((close: () => void) => ReactNode);
  onPress?: (index: number) => void;
  onOpen?: () => void;
  optionsContainerStyle?: StyleProp<ViewStyle>;
  /** The trigger stands in the last row of a list: the menu opens upward. */
  isLast?: boolean;
  ref?: Ref<PopoverMenuHandle>;
}

/**
 * The trigger's place in window coordinates. The bubble uses it unchanged, so the layer it stands
 * in has to fill the window.
 */
interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

const edge = 8;
const anchorSize = 6;

/**
 * A count rather than a flag: with two bubbles mounted, closing one takes it from 2 to 1 and a
 * menu still counts as open. It is no React state, so a change renders nothing; callers ask at the
 * moment they need to know.
 */
let openMenus = 0;
export const isPopoverOpen = () => openMenus > 0;

/** A bubble of options next to its trigger. */
export function PopoverMenu({
  trigger,
  accessibilityLabel,
  options,
  onPress,
  onOpen,
  optionsContainerStyle,
  isLast = false,
  ref,
}: PopoverMenuProps) {
  const target = useRef<View>(null);
  const [frame, setFrame] = useState<Frame>();
  const close = () => setFrame(undefined);
  useImperativeHandle(ref, () => ({ close }));

  // Measuring answers through a callback, so the menu opens and `onOpen` runs only once the frame
  // is known. The measured view is not collapsable because Android may otherwise flatten it away
  // and leave nothing to measure.
  const open = () =>
    target.current?.measureInWindow((x, y, width, height) => {
      setFrame({ x, y, width, height });
      onOpen?.();
    });
  return (
    <>
      <View ref={target} collapsable={false}>
        <TouchableWithoutFeedback onPress={open} accessibilityLabel={accessibilityLabel}>
          <View>{trigger}</View>
        </TouchableWithoutFeedback>
      </View>
      {frame && (
        <MenuLayer close={close}>
          <Bubble frame={frame} isLast={isLast} style={optionsContainerStyle}>
            {typeof options === 'function'
              ? options(close)
              : options.map((option, index) => (
                  <TouchableWithoutFeedback
                    key={index}
                    onPress={() => {
                      // Closing is requested before the caller's handler runs, so the menu goes
                      // away even if that handler throws.
                      close();
                      onPress?.(index);
                    }}
                  >
                    <View>{option}</View>
                  </TouchableWithoutFeedback>
                ))}
          </Bubble>
        </MenuLayer>
      )}
    </>
  );
}

interface BubbleProps {
  frame: Frame;
  isLast: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

function Bubble({ frame, isLast, style, children }: BubbleProps) {
  const screen = useWindowDimensions();
  const [size, setSize] = useState<Size>();
  useEffect(() => {
    openMenus++;
    return () => void openMenus--;
  }, []);
  const middle = frame.x + frame.width / 2;
  const { width, height } = size ?? { width: 0, height: 0 };
  // `below` counts from the top of the screen, `above` from its bottom. On a screen 800 high, a
  // trigger at y 700 and 40 high gives 748 and 108. A bubble of 100 would end at 848, so it goes
  // above, its lower edge 8 over the trigger.
  const below = frame.y + frame.height + edge;
  const above = screen.height - frame.y + edge;
  const isAbove = isLast || below + height > screen.height;
  // On a phone held sideways a long menu fits neither below nor above: it lies over its trigger.
  const isOver = isAbove && above + height > screen.height;
  // Centred on the trigger, but kept 8 from the sides: on a screen 390 wide with the middle at
  // 355, a width of 96 asks for 307 and gets 286. The anchor stays at the middle.
  const left = clamp(middle - width / 2, edge, screen.width - edge - width);
  const place = isOver ? { top: edge } : isAbove ? { bottom: above } : { top: below };
  // Half of the turned square lies over the bubble, hiding its border there; the other half sticks
  // out as the tip.
  const anchorPlace = isAbove ? { bottom: above - anchorSize / 2 } : { top: below - anchorSize / 2 };
  return (
    <>
      <View
        style={[styles.options, place, { left }, !size && styles.unmeasured, style]}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      >
        {children}
      </View>
      {!isOver && (
        <View
          pointerEvents="none"
          style={[
            styles.anchor,
            isAbove ? styles.pointsDown : styles.pointsUp,
            anchorPlace,
            { left: middle - anchorSize / 2 },
          ]}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  options: {
    position: 'absolute',
    width: 96,
    paddingVertical: 8,
    borderWidth: 0.5,
    borderColor: colors.faint,
    borderRadius: 4,
    backgroundColor: colors.white,
  },
  unmeasured: { opacity: 0 },
  anchor: {
    position: 'absolute',
    width: anchorSize,
    height: anchorSize,
    backgroundColor: colors.white,
    borderColor: colors.faint,
    transform: [{ rotate: '45deg' }],
  },
  pointsUp: { borderTopWidth: 0.5, borderLeftWidth: 0.5 },
  pointsDown: { borderBottomWidth: 0.5, borderRightWidth: 0.5 },
});
