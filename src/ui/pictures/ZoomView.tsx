import { useEffect, useRef, useState, type ReactNode } from 'react';
import {
  Animated,
  PanResponder,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type GestureResponderEvent,
  type ViewStyle,
} from 'react-native';
import { clamp } from '@/domain/numbers';
import type { Point } from '@/domain/point';
import { pressGuard } from '@/ui/buttons/touchables';

interface ZoomViewProps {
  /** After every pinch and double tap. */
  onZoom?: (zoom: number) => void;
  /** A finger went sideways by so much, to the right when above 0, while nothing was magnified. */
  onSwipe?: (distance: number) => void;
  /** One that no second follows, and that ends no drag. */
  onTap?: () => void;
  onLongPress?: () => void;
  children: ReactNode;
}

const maxZoom = 3;
const slop = 10;
/** Two taps are one double tap if no more time, and no longer way, lies between them. */
const doubleTap = { time: 300, way: 40 };
/** What a screen's bars may hide of it. */
const barsHeight = 140;

const parts = ['zoom', 'x', 'y'] as const;

/** Where the fingers are: the point between them, and how far they are apart. */
function fingersOf({ nativeEvent }: GestureResponderEvent) {
  const touches = nativeEvent.touches?.length ? nativeEvent.touches : [nativeEvent];
  const [one, other = one] = touches;
  return {
    count: touches.length,
    x: (one!.pageX + other!.pageX) / 2,
    y: (one!.pageY + other!.pageY) / 2,
    apart: Math.hypot(one!.pageX - other!.pageX, one!.pageY - other!.pageY),
  };
}

/** Magnifies its content by two fingers or a double tap; one finger then moves it. Until then it can be swiped. */
export function ZoomView({ onZoom, onSwipe, onTap, onLongPress, children }: ZoomViewProps) {
  const box = useRef<View>(null);
  const window = useWindowDimensions();
  const [isZoomed, setIsZoomed] = useState(false);
  const latest = useRef({ onZoom, onSwipe, onTap, window });
  useEffect(() => {
    latest.current = { onZoom, onSwipe, onTap, window };
  });

  const [view] = useState(() => {
    const shown = { zoom: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
    const size = { width: 0, height: 0 };
    /** Of the box, in the window. */
    let middle: Point = { x: 0, y: 0 };
    let now = { zoom: 1, x: 0, y: 0 };
    let fingers: ReturnType<typeof fingersOf> | undefined;
    let swipeStart: number | undefined;
    const openedAt = Date.now();
    let tapped = { at: 0, x: 0, y: 0 };
    let singleTap: ReturnType<typeof setTimeout> | undefined;
    /** A browser calls the end of a mouse's drag a click. */
    let isDragged = false;

    /** `focus` stays where it is, but for the way that it is moved. */
    function magnify(zoom: number, focus: Point, moved: Point = { x: 0, y: 0 }) {
      const factor = zoom / now.zoom;
      // What is out of sight `before` and `after` the part on the screen can be pulled in from there.
      const along = (axis: 'x' | 'y', length: number, before = 0, after = 0) => {
        const from = focus[axis] - middle[axis];
        const place = from - (from - now[axis]) * factor + moved[axis];
        const spread = ((zoom - 1) * length) / 2;
        return zoom > 1 ? clamp(place, -spread - Math.max(0, after), spread + Math.max(0, before)) : 0;
      };
      const top = middle.y - size.height / 2;
      const bottom = middle.y + size.height / 2;
      const y = along('y', size.height, barsHeight - top, bottom - latest.current.window.height);
      now = { zoom, x: along('x', size.width), y };
    }
    const draw = () => parts.forEach((name) => shown[name].setValue(now[name]));
    function settle() {
      setIsZoomed(now.zoom > 1);
      latest.current.onZoom?.(now.zoom);
    }
    const measure = (then?: () => void) =>
      box.current?.measureInWindow((x, y, width, height) => {
        middle = { x: x + width / 2, y: y + height / 2 };
        then?.();
      });

    const forgetTap = () => clearTimeout(singleTap);
    function tap({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      if (isDragged) return;
      const time = Date.now();
      const way = Math.hypot(pageX - tapped.x, pageY - tapped.y);
      const isSecond = time - tapped.at < doubleTap.time && way < doubleTap.way;
      tapped = { at: isSecond ? 0 : time, x: pageX, y: pageY };
      if (!isSecond) {
        // Sooner it belongs to the double tap that opened the picture, and would close it.
        if (time - openedAt >= pressGuard) singleTap = setTimeout(() => latest.current.onTap?.(), doubleTap.time);
        return;
      }
      forgetTap();
      measure(() => {
        magnify(now.zoom > 1 ? 1 : maxZoom, { x: pageX, y: pageY });
        const steps = parts.map((name) =>
          Animated.timing(shown[name], { toValue: now[name], duration: 200, useNativeDriver: false }),
        );
        Animated.parallel(steps).start();
        settle();
      });
    }

    const hands = PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        forgetTap();
        isDragged = false;
        return false;
      },
      onMoveShouldSetPanResponderCapture: (event, { dx, dy, numberActiveTouches }) => {
        isDragged ||= numberActiveTouches > 1 || Math.hypot(dx, dy) > slop;
        if (numberActiveTouches > 1) return true;
        if (now.zoom > 1) return Math.hypot(dx, dy) > slop;
        const isSwipe = !!latest.current.onSwipe && Math.abs(dx) > slop && Math.abs(dx) > Math.abs(dy);
        if (isSwipe) swipeStart = fingersOf(event).x - dx;
        return isSwipe;
      },
      onPanResponderGrant: (event) => {
        fingers = fingersOf(event);
        measure();
      },
      onPanResponderMove: (event) => {
        const next = fingersOf(event);
        if (next.count > 1) swipeStart = undefined;
        if (fingers?.count === next.count && swipeStart === undefined) {
          const stretch = next.apart && fingers.apart ? next.apart / fingers.apart : 1;
          const zoom = clamp(now.zoom * stretch, 1, maxZoom);
          magnify(zoom, fingers, { x: next.x - fingers.x, y: next.y - fingers.y });
          draw();
        }
        fingers = next;
      },
      onPanResponderRelease: () => {
        if (swipeStart === undefined) settle();
        else latest.current.onSwipe?.(fingers!.x - swipeStart);
        swipeStart = undefined;
      },
      onPanResponderTerminate: () => {
        swipeStart = undefined;
        settle();
      },
      onPanResponderTerminationRequest: () => false,
    });
    return { shown, size, tap, forgetTap, handlers: hands.panHandlers };
  });
  useEffect(() => view.forgetTap, [view]);

  const { zoom, x, y } = view.shown;
  return (
    <View
      ref={box}
      style={[styles.box, isZoomed ? styles.held : styles.free]}
      onLayout={({ nativeEvent: { layout } }) =>
        Object.assign(view.size, { width: layout.width, height: layout.height })
      }
      {...view.handlers}
    >
      <Animated.View style={{ transform: [{ translateX: x }, { translateY: y }, { scale: zoom }] }}>
        <Pressable
          accessible={false}
          focusable={false}
          onPress={view.tap}
          onLongPress={onLongPress}
          style={styles.content}
        >
          {children}
        </Pressable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // A browser would scroll by itself, or magnify the whole page.
  free: { touchAction: 'pan-y' } as ViewStyle,
  held: { touchAction: 'none' } as ViewStyle,
  content: { cursor: 'auto' },
});
