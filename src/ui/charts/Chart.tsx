/*
 * Draws one series in pieces and shows a tooltip for one point. The measured width goes into a
 * memoized layout, from which the pieces, the hit areas and the tooltip take their positions. Only
 * pieces near the part that the holder shows are mounted. Pieces report presses and hovering to
 * `usePointed`, whose point selects the tooltip.
 */
import { use, useCallback, useLayoutEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { colors } from '@/ui/colors';
import { ChartHolderContext, type Stretch } from './chartHolder';
import { chartLayout, type ChartPoint } from './chartLayout';
import { ChartPiece, pieceBox, pointsPerPiece, type Pointing } from './ChartPiece';
import type { ChartData, ChartSettings } from './chartSettings';
import { ChartTooltip } from './ChartTooltip';

interface ChartProps extends ChartData {
  settings: ChartSettings;
  height: number;
  /** The series' name. */
  title?: string;
  color?: string;
  /** The tooltip's lines under the category. */
  describe?: (point: ChartPoint) => string[];
}

/** Which point has the tooltip: that under the mouse, or the one tapped until it is tapped again. */
function usePointed(keepsTooltip?: boolean) {
  const { inView } = use(ChartHolderContext);
  const [pointed, setPointed] = useState<{ index: number; by: Pointing; inView?: Stretch }>();
  const onPoint = useCallback(
    (by: Pointing, index: number) => {
      // The visible stretch is read at the moment of pointing and kept with the point; later
      // scrolling does not change it.
      const next = { index, by, inView: inView?.() };
      setPointed((old) => {
        const isSame = old?.index === index;
        if (keepsTooltip) return by === 'leave' ? old : next;
        // Leaving a point clears only its own tooltip: if the next point was entered first, the
        // late 'leave' must not remove that one's.
        if (by === 'leave') return isSame ? undefined : old;
        // Tapping point 3 twice shows and removes its tooltip. A mouse has entered the point
        // before it clicks, so that click leaves the tooltip alone.
        if (by === 'press' && isSame) return old.by === 'press' ? undefined : old;
        return next;
      });
    },
    [keepsTooltip, inView],
  );
  return [pointed, onPoint] as const;
}

/** One series over its categories, as wide as its holder. */
export function Chart({ series, categories, yAxis, settings, height, title, color, describe }: ChartProps) {
  const { near, waitForChart } = use(ChartHolderContext);
  const [width, setWidth] = useState(0);
  const isMeasured = width > 0;
  // What `waitForChart` returns becomes the effect's cleanup: it runs once a width is known, or
  // when the chart goes away before that.
  useLayoutEffect(() => (isMeasured ? undefined : waitForChart?.()), [isMeasured, waitForChart]);

  // Callers should keep `series` and `categories` the same objects between renders; new ones cost
  // a new layout, and with it every mounted piece is drawn again.
  const layout = useMemo(
    () => chartLayout({ series, categories, yAxis }, settings, width, height),
    [series, categories, yAxis, settings, width, height],
  );
  function isNear(first: number) {
    if (!near) return true;
    const box = pieceBox(layout, first);
    const [start, length] = near.horizontal ? [box.left, box.width] : [box.top, box.height];
    // Any overlap counts: with `near` from 500 to 1500, a box from 1400 to 1700 is drawn, one that
    // starts at 1500 is not.
    return start < near.to && start + length > near.from;
  }
  // The first point of every ten stands for its piece: 25 points give 0, 10 and 20.
  const pieces = layout.points.filter(({ index }) => isMeasured && index % pointsPerPiece === 0 && isNear(index));

  const [pointed, onPoint] = usePointed(settings.keepsTooltip);
  // Until the user points, a tooltip that stays is that of the topmost point, which is in view.
  const point = layout.points[pointed?.index ?? -1] ?? (settings.keepsTooltip ? layout.points.at(-1) : undefined);
  const plainly = ({ text }: ChartPoint) => [(title ? `${title}：` : '') + (text || '-')];

  return (
    <View
      role="figure"
      aria-label={title}
      style={{ height }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {pieces.map(({ index }) => (
        <ChartPiece key={index} layout={layout} first={index} color={color ?? colors.primary} onPoint={onPoint} />
      ))}
      {isMeasured && point && (
        <ChartTooltip
          layout={layout}
          point={point}
          lines={[point.category, ...(describe ?? plainly)(point)]}
          inView={pointed?.inView}
        />
      )}
    </View>
  );
}
