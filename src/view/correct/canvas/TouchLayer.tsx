/*
 * Follows one finger from start to end and hands the finished mark to `onMark`. Points arrive
 * relative to the layer, are moved into page position for the domain functions, and are moved back
 * for drawing. The touch lives in a ref, where each step finds the latest value without waiting
 * for a render; `trace` copies its points to draw a brush line or a rectangle on the way. With the
 * tool set to none, the drawing area is off.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Polyline, Rect } from 'react-native-svg';
import { markOf, movedTo, touchAt, type Surface, type Touch } from '@/domain/marking/drawing';
import { between } from '@/domain/marking/geometry';
import type { MarkItem } from '@/domain/marking/mark';
import { color_list, strokeWidth, Tool } from '@/domain/marking/tools';
import type { Point } from '@/domain/point';
import { DrawingArea } from '@/platform/input/DrawingArea';
import { useSelector } from '@/store/store';

interface TouchLayerProps {
  surface: Surface;
  /** The layer's corner on the page, in units of the view. */
  corner: Point;
  onMark: (mark: MarkItem) => void;
}

/** Turns touches into marks. The stroke under way is its own state: nothing else is drawn anew for it. */
export function TouchLayer({ surface, corner, onMark }: TouchLayerProps) {
  const tool = useSelector(({ correct }) => correct.drawType);
  const color = useSelector(({ correct }) => color_list[correct.color_id]!);
  const touch = useRef<Touch>(undefined);
  const [trace, setTrace] = useState<Point[]>();

  // With the corner at y 120, a touch at y 30 becomes 150 here, and `points` takes it back to 30.
  const onPage = ({ x, y }: Point) => ({ x: x + corner.x, y: y + corner.y });
  function move(point: Point) {
    if (!touch.current) return;
    touch.current = movedTo(surface, touch.current, onPage(point));
    // Until the touch counts as a drag nothing is drawn, so a plain tap leaves no trace.
    if (touch.current.isDrag) setTrace(touch.current.points);
  }
  function end(isLifted: boolean) {
    // A touch that ends without being lifted gives no mark.
    const mark = isLifted && touch.current && markOf(surface, touch.current, { tool, color, chance: Math.random });
    // Cleared before `onMark` runs, so its effects find no stroke under way.
    touch.current = undefined;
    setTrace(undefined);
    if (mark) onMark(mark);
  }

  const points = trace?.map(({ x, y }) => ({ x: x - corner.x, y: y - corner.y }));
  // Spans the first and the latest point alone, whatever path lay between; a trace therefore needs
  // at least one point.
  const frame = points && between(points[0]!, points.at(-1)!);
  const ink = { fill: 'none', stroke: color, strokeWidth };
  return (
    <>
      {points && frame && (
        <View style={StyleSheet.absoluteFill} pointerEvents="none">
          <Svg width="100%" height="100%">
            {tool === Tool.brush && (
              <Polyline {...ink} strokeLinecap="round" points={points.map(({ x, y }) => `${x},${y}`).join(' ')} />
            )}
            {tool === Tool.rect && (
              <Rect {...ink} x={frame.left} y={frame.top} width={frame.width} height={frame.height} />
            )}
          </Svg>
        </View>
      )}
      <DrawingArea
        enabled={tool !== Tool.none}
        onStart={(point) => (touch.current = touchAt(surface, onPage(point)))}
        onMove={move}
        onEnd={end}
      />
    </>
  );
}
