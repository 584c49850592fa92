/*
 * Draws a box of text lines beside one chart point, with thin lines through that point. Positions
 * come from the finished `ChartLayout`: `boxOf` turns axis places into rectangles, and
 * `tooltipPlace` sets the box beside the point and holds it within the stretch in view. The layer
 * takes no touches, so presses reach what lies beneath. A gap has no place on the value axis: it
 * gets one line instead of two, and its box is placed as if the value were 0.
 */
import { StyleSheet, Text, View } from 'react-native';
import { clamp } from '@/domain/numbers';
import { colors } from '@/ui/colors';
import type { Stretch } from './chartHolder';
import { boxOf, type ChartLayout, type ChartPoint } from './chartLayout';

interface ChartTooltipProps {
  layout: ChartLayout;
  point: ChartPoint;
  lines: string[];
  /** It stays within; absent: within the chart. */
  inView?: Stretch;
}

const width = 132;
const gap = 14;

/** Clear of the point, on the side that has more room. */
function tooltipPlace(layout: ChartLayout, { along, across = layout.zero }: ChartPoint, inView?: Stretch) {
  const { from, to } = inView ?? { from: 0, to: layout.width };
  // The box's whole width has to fit: in a chart 360 wide, `left` ends at 360 - 132 = 228.
  const within = (left: number) => clamp(left, from, Math.min(to, layout.width) - width);
  // Upright, a larger `across` is lower on the screen. With base 210 and far 28 the middle is 119:
  // a point at 150 gets its box at the top, one at 60 gets it from 74 down.
  const isBefore = across > (layout.base + layout.far) / 2;
  if (!layout.isSideways) return { left: within(along - width / 2), top: isBefore ? 0 : across + gap };
  return { left: within(isBefore ? across - width - gap : across + gap), top: Math.max(0, along - 40) };
}

/** The figures of one point, and a cross through it. */
export function ChartTooltip({ layout, point, lines, inView }: ChartTooltipProps) {
  const { edge, base, far, points } = layout;
  const { along, across } = point;
  return (
    <View style={styles.layer}>
      <View style={[styles.pointer, boxOf(layout, [along, along + 1], [base, far])]} />
      {across !== undefined && (
        <View style={[styles.pointer, boxOf(layout, [edge(0), edge(points.length)], [across, across + 1])]} />
      )}
      <View role="tooltip" style={[styles.box, tooltipPlace(layout, point, inView)]}>
        {lines.map((line, index) => (
          <Text key={index} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pointer: { position: 'absolute', backgroundColor: colors.placeholder },
  box: { position: 'absolute', width, padding: 8, borderRadius: 6, backgroundColor: '#000E18CC' },
  line: { fontSize: 12, lineHeight: 17, color: colors.white },
});
