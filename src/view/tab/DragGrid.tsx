/*
 * Lays items out in absolutely placed cells and lets a long press lift one and carry it to another
 * place. While a drag lasts, a provisional order lives here and the caller's items stay untouched;
 * the caller hears of the new order through onOrder when the gesture ends. The finger's position
 * picks a place, the place reorders the list, and each Cell animates to where the list now puts
 * it.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { clamp } from '@/domain/numbers';
import type { Point } from '@/domain/point';
import type { Size } from '@/domain/size';
import { useNativeDriver } from '@/platform/views/animation';

interface DragGridProps<Item> {
  items: Item[];
  keyOf: (item: Item) => string;
  columns: number;
  cell: Size;
  /** Cells can be lifted by a long press and moved among the others. */
  enabled: boolean;
  onOrder: (items: Item[]) => void;
  children: (item: Item) => ReactNode;
}

interface Drag<Item> {
  item: Item;
  order: Item[];
  finger: Point;
}

const longPress = 300;

/**
 * The place counts in the finished list, since the item is taken out before it is put back: moving
 * a to place 2 in a, b, c, d leaves b, c, d and gives b, c, a, d.
 */
function moved<Item>(order: Item[], item: Item, place: number): Item[] {
  if (order[place] === item) return order;
  const others = order.filter((other) => other !== item);
  return [...others.slice(0, place), item, ...others.slice(place)];
}

/** Cells in rows, in an order that the user can change by dragging. */
export function DragGrid<Item>({ items, keyOf, columns, cell, enabled, onOrder, children }: DragGridProps<Item>) {
  const [drag, setDrag] = useState<Drag<Item>>();
  // Several moves may come between two renders.
  const latest = useRef(drag);
  // The ref is written at once and the state only shows at the next render, so handlers must read
  // the ref to build on the move before.
  const change = (next?: Drag<Item>) => setDrag((latest.current = next));

  // With 4 columns and cells of 80 by 84, the point (250, 100) is column 3 of row 1, so place 7.
  // Points beyond the sides or above the top count as the nearest column or row; the bottom has no
  // limit here.
  const placeAt = ({ x, y }: Point) => {
    const column = clamp(Math.floor(x / cell.width), 0, columns - 1);
    return Math.max(0, Math.floor(y / cell.height)) * columns + column;
  };
  const pan = Gesture.Pan()
    .enabled(enabled)
    .activateAfterLongPress(longPress)
    .onStart((finger) => {
      // A press on the blank end of the last row finds no item, so no drag starts and the later
      // handlers do nothing.
      const item = items[placeAt(finger)];
      if (item) change({ item, order: items, finger });
    })
    .onUpdate((finger) => {
      const now = latest.current;
      if (now)
        change({ ...now, finger, order: moved(now.order, now.item, Math.min(placeAt(finger), items.length - 1)) });
    })
    .onFinalize(() => {
      // This also runs for a gesture that never became active; the ref is then empty and no order
      // is reported.
      if (latest.current) onOrder(latest.current.order);
      change(undefined);
    });

  const order = drag?.order ?? items;
  const height = Math.ceil(items.length / columns) * cell.height;
  return (
    <GestureDetector gesture={pan}>
      <View style={{ width: columns * cell.width, height }}>
        {items.map((item) => {
          // Items are found by identity, so they must remain the same objects while a drag lasts.
          // The cells are rendered in the sequence of items, and only their positions follow the
          // provisional order.
          const place = order.indexOf(item);
          const isLifted = drag?.item === item;
          const slot = { x: (place % columns) * cell.width, y: Math.floor(place / columns) * cell.height };
          // Half a cell is taken off to centre the lifted cell under the finger: for 80 by 84, a
          // finger at (200, 100) puts its corner at (160, 58).
          const held = drag && { x: drag.finger.x - cell.width / 2, y: drag.finger.y - cell.height / 2 };
          return (
            <Cell key={keyOf(item)} at={isLifted && held ? held : slot} isLifted={isLifted}>
              {children(item)}
            </Cell>
          );
        })}
      </View>
    </GestureDetector>
  );
}

/** Follows the finger at once, and glides to its place otherwise. */
function Cell({ at: { x, y }, isLifted, children }: { at: Point; isLifted: boolean; children: ReactNode }) {
  // Starting from the first position given, a new cell appears in its place and doesn't glide in
  // from the corner.
  const [position] = useState(() => new Animated.ValueXY({ x, y }));
  useEffect(() => {
    if (isLifted) position.setValue({ x, y });
    else Animated.timing(position, { toValue: { x, y }, duration: 150, useNativeDriver }).start();
  }, [isLifted, position, x, y]);
  return (
    <Animated.View style={[styles.cell, isLifted && styles.lifted, { transform: position.getTranslateTransform() }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cell: { position: 'absolute' },
  lifted: { zIndex: 1, opacity: 0.8 },
});
