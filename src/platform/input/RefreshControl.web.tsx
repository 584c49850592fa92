/*
 * Turns a downward drag at the top of a list into a call of `onRefresh`. Touch and mouse feed the
 * same three steps, `begin`, `move` and `end`, which share the gesture's variables inside one
 * effect. Only the pulled distance also goes into state, because the circle is drawn from it. The
 * list must be the first element among the children.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View, type RefreshControlProps } from 'react-native';
import { clamp } from '@/domain/numbers';
import { Spinning } from '@/platform/views/Spinning';

/** A finger must move this far down before the pull begins, more down than sideways. */
const slop = 10;
const farthest = 90;
/**
 * Counts the circle's way, not the finger's: the finger has to move 130 down, as (130 - 10) / 2 =
 * 60.
 */
const enough = 60;

/** Browsers don't pull lists: a finger or the mouse that drags down from the top of the list brings this circle. */
export function RefreshControl({ refreshing, onRefresh, style, children }: RefreshControlProps) {
  const box = useRef<View>(null);
  const [pull, setPull] = useState(0);
  // The listeners are added once, yet through this they call the `onRefresh` of the latest render.
  const refresh = useEffectEvent(() => onRefresh?.());

  useEffect(() => {
    const element = box.current as unknown as HTMLElement;
    const list = element.firstElementChild as HTMLElement;
    list.style.overscrollBehaviorY = 'contain';
    let start: { x: number; y: number } | undefined;
    let isPulling = false;
    let distance = 0;

    const begin = (x: number, y: number) => {
      // Without a `start` the moves are ignored, so a drag that begins further down the list
      // doesn't turn into a pull when it reaches the top.
      start = list.scrollTop <= 0 ? { x, y } : undefined;
      isPulling = false;
      distance = 0;
    };
    const move = (x: number, y: number) => {
      if (!start) return;
      const down = y - start.y;
      if (!isPulling && Math.max(Math.abs(down), Math.abs(x - start.x)) < slop) return;
      // A move of 8 down and 15 sideways gives the gesture up until the next press. Once a pull
      // has begun, its direction is no longer checked.
      if (!isPulling && down < Math.abs(x - start.x)) {
        start = undefined;
        return;
      }
      isPulling = true;
      // Back above the starting point the distance stays 0, and from 190 down it stays 90.
      distance = clamp((down - slop) / 2, 0, farthest);
      setPull(distance);
    };
    const end = () => {
      if (distance >= enough) refresh();
      start = undefined;
      distance = 0;
      setPull(0);
    };

    const listeners = new AbortController();
    const options = { signal: listeners.signal, passive: true };
    // Only for start and move: when the last finger is lifted, `touches` is empty, so `end` is
    // attached without it.
    const touch = (step: (x: number, y: number) => void) => (event: TouchEvent) =>
      step(event.touches[0]!.clientX, event.touches[0]!.clientY);
    element.addEventListener('touchstart', touch(begin), options);
    element.addEventListener('touchmove', touch(move), options);
    element.addEventListener('touchend', end, options);
    element.addEventListener('touchcancel', end, options);
    element.addEventListener(
      'mousedown',
      (event) => event.button === 0 && begin(event.clientX, event.clientY),
      options,
    );
    // On the window, because the mouse may leave the list or be released outside it during the
    // drag.
    window.addEventListener('mousemove', (event) => move(event.clientX, event.clientY), options);
    window.addEventListener('mouseup', () => start && end(), options);
    return () => listeners.abort();
  }, []);

  // At a pull of 36 the circle is just fully in view, at 60 its top is at 24; while refreshing it
  // rests at 30.
  const top = refreshing ? enough / 2 : pull - circleSize;
  return (
    <View ref={box} style={[style, styles.box]}>
      {children}
      {(refreshing || pull > 0) && (
        <View
          style={[styles.circle, { top }]}
          pointerEvents="none"
          role="status"
          aria-label={refreshing ? '正在刷新' : '下拉刷新'}
        >
          {refreshing ? (
            <Spinning turnTime={800}>
              <View style={styles.ring} />
            </Spinning>
          ) : (
            <View style={[styles.ring, { opacity: pull / enough, transform: [{ rotate: `${pull * 4}deg` }] }]} />
          )}
        </View>
      )}
    </View>
  );
}

const circleSize = 36;
const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  circle: {
    position: 'absolute',
    alignSelf: 'center',
    width: circleSize,
    height: circleSize,
    borderRadius: circleSize / 2,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 2,
    borderColor: '#0096FF',
    borderTopColor: 'transparent',
  },
});
