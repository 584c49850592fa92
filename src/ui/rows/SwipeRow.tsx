/*
 * Slides its children to the left over a hidden button, while one module variable, closeOpenRow,
 * holds the close function of the row that stands open. A drag follows the finger, and its release
 * settles the row open or closed; opening one first closes the other. The button is rendered only
 * while needed: it is added when a drag begins and removed when the slide back has finished.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { clamp } from '@/domain/numbers';
import { SwipeRowButton } from './SwipeRowButton';

interface SwipeRowProps {
  children: ReactNode;
  title?: string;
  onPress: () => void;
  /** How far the row opens; it keeps the first. */
  width?: number;
}

const slop = 8;

/** Of the one row that stands open. */
let closeOpenRow: (() => void) | undefined;
export const isSwipeRowOpen = () => closeOpenRow !== undefined;
export const closeSwipeRow = () => closeOpenRow?.();

/** A row that slides to the left and uncovers an action; at most one is open in the whole app. */
export function SwipeRow({ children, title = '删除', onPress, width = 80 }: SwipeRowProps) {
  const [offset] = useState(() => new Animated.Value(0));
  const [isUncovered, setIsUncovered] = useState(false);
  // Built once, so close stays the same function for the comparisons with closeOpenRow, and opened
  // outlives renders.
  const [row] = useState(() => {
    let opened = 0;
    const slideTo = (place: number) => {
      opened = place;
      // A slide cut short by a new one reports finished as false, so the button is not taken from
      // a row that is being opened again.
      Animated.timing(offset, { toValue: place, duration: 180, useNativeDriver: false }).start(
        ({ finished }) => finished && opened === 0 && setIsUncovered(false),
      );
    };
    const close = () => {
      if (closeOpenRow === close) closeOpenRow = undefined;
      slideTo(0);
    };
    const settle = (distance: number) => {
      // Half the width decides: with 80, letting go at -39 closes the row and at -40 opens it.
      if (distance > -width / 2) return close();
      if (closeOpenRow !== close) closeSwipeRow();
      closeOpenRow = close;
      slideTo(-width);
    };
    const pan = PanResponder.create({
      // Takes the touch from the children only when it goes more than twice as far sideways as up
      // or down, which leaves scrolling alone. A closed row answers only to the left, an open one
      // both ways.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        Math.abs(dx) > 2 * Math.abs(dy) && (opened ? Math.abs(dx) > slop : dx < -slop),
      onPanResponderGrant: () => setIsUncovered(true),
      onPanResponderMove: (_, { dx }) => offset.setValue(clamp(opened + dx, -width, 0)),
      onPanResponderRelease: (_, { dx }) => settle(opened + dx),
      onPanResponderTerminate: () => slideTo(opened),
      onPanResponderTerminationRequest: () => false,
    });
    return { close, handlers: pan.panHandlers };
  });
  useEffect(
    () => () => {
      // Without this, isSwipeRowOpen would stay true after the open row has been unmounted.
      if (closeOpenRow === row.close) closeOpenRow = undefined;
    },
    [row],
  );

  return (
    <View style={styles.row}>
      {isUncovered && (
        <View style={styles.action}>
          <SwipeRowButton
            title={title}
            width={width}
            onPress={() => {
              row.close();
              onPress();
            }}
          />
        </View>
      )}
      <Animated.View style={[styles.front, { transform: [{ translateX: offset }] }]} {...row.handlers}>
        {children}
        {isUncovered && <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="收起" onPress={row.close} />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  action: { position: 'absolute', top: 0, bottom: 0, right: 0 },
  // Leaves sideways moves to the row where a browser would scroll by itself.
  front: { touchAction: 'pan-y' } as ViewStyle,
});
