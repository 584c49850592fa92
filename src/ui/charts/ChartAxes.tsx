/*
 * Draws the grid, the zero line and the category labels for one piece's stretch of the chart.
 * Positions are given along the categories and across the values, and `place` turns them into x
 * and y, so the same code serves upright and sideways charts. The piece that holds point 0 adds
 * the value axis with its texts. There has to be at least one point.
 */
import { G, Line, Text, TSpan } from 'react-native-svg';
import { colors } from '@/ui/colors';
import { labelLines, type ChartLayout, type ChartPoint } from './chartLayout';
import { chartFont } from './chartSettings';

interface AxesProps {
  layout: ChartLayout;
  points: ChartPoint[];
}

/** Grid and axes beside these points; the value axis comes with the first point of all. */
export function ChartAxes({ layout, points }: AxesProps) {
  const { place, edge, ticks, base, far, zero, isSideways, labelGap } = layout;
  // From the near edge of the first band to the far edge of the last: points 10 to 19 run from
  // edge 10 to edge 20, where the next piece begins, so the lines join.
  const start = edge(points[0]!.index);
  const end = edge(points.at(-1)!.index + 1);
  // Away from the plot: downwards on an upright chart, to the left on a sideways one.
  const outward = isSideways ? -1 : 1;
  const rule = (from: { x: number; y: number }, to: typeof from, stroke: string = colors.hint, key?: number) => (
    <Line key={key} x1={from.x} y1={from.y} x2={to.x} y2={to.y} stroke={stroke} />
  );
  // SVG paints in order, so the zero line comes after the grid and covers a grid line in the same
  // place.
  return (
    <G>
      {ticks.map(({ across }, index) => rule(place(start, across), place(end, across), colors.line, index))}
      {rule(place(start, zero), place(end, zero))}
      {points[0]!.index === 0 && (
        <G>
          {rule(place(start, base), place(start, far))}
          {ticks.map(({ text, across }, index) => (
            <Text
              key={index}
              {...chartFont}
              {...(isSideways ? place(start + 18, across) : place(start - 6, across + 4))}
              fill={colors.secondary}
              textAnchor={isSideways ? 'middle' : 'end'}
            >
              {text}
            </Text>
          ))}
        </G>
      )}
      {points.map(({ index, along, category }) => (
        <G key={index}>
          {rule(place(along, base), place(along, base + 5 * outward))}
          <CategoryLabel {...place(along, base + labelGap * outward)} layout={layout} text={category} />
        </G>
      ))}
    </G>
  );
}

function CategoryLabel({ x, y, layout, text }: { x: number; y: number; layout: ChartLayout; text: string }) {
  // Turned by more than a right angle it would stand on its head: it lies on the same line, read from the other end.
  const isFlipped = Math.abs(layout.rotate) > 90;
  // Never larger than the band, or labels of narrow neighbouring bands would run into each other.
  const fontSize = Math.min(chartFont.fontSize, layout.band);
  const lines = labelLines(text);
  // Lines are centred around the label's point: two lines at size 10 get baselines at about -2.2
  // and 8.8, a single one at 3.3. A `rotate` of 120 becomes -300, which equals 60 clockwise, and
  // the text then ends at the point instead of starting there.
  return (
    <Text
      {...chartFont}
      fontSize={fontSize}
      textAnchor={isFlipped ? 'end' : 'start'}
      transform={`translate(${x} ${y}) rotate(${-layout.rotate - (isFlipped ? 180 : 0)})`}
    >
      {lines.map((line, index) => (
        <TSpan key={index} x={0} y={(index - (lines.length - 1) / 2) * (fontSize + 1) + fontSize / 3}>
          {line}
        </TSpan>
      ))}
    </Text>
  );
}
