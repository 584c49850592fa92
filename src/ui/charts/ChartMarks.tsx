/*
 * Draws the values of one piece: bars from the zero line, or a line with a dot on each point, and
 * a text beside each mark. A point without a value gets no mark and interrupts the line. The line
 * is painted first, so that the white dots cover it. A point's own colour goes before the colour
 * of the series, though the line keeps the latter.
 */
import { curveBumpX, curveBumpY, line } from 'd3-shape';
import { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { colors } from '@/ui/colors';
import { boxOf, type ChartLayout, type ChartPoint } from './chartLayout';
import { chartFont } from './chartSettings';

interface MarksProps {
  layout: ChartLayout;
  points: ChartPoint[];
  color: string;
}

const widestBar = 40;

/** The bars, or the line and its dots, each with its value. */
export function ChartMarks({ layout, points, color }: MarksProps) {
  const Mark = layout.kind === 'bar' ? Bar : Dot;
  return (
    <G>
      {layout.kind === 'line' && <Path d={linePath(layout, points)} fill="none" stroke={color} strokeWidth={2} />}
      {points.map(({ across, ...point }) =>
        across === undefined ? null : (
          <Mark
            key={point.index}
            layout={layout}
            point={{ ...point, across }}
            color={point.itemStyle?.color ?? color}
          />
        ),
      )}
    </G>
  );
}

/** It leads on to the next piece's first point. Each stretch depends on its two ends alone, so pieces join smoothly. */
function linePath({ place, isSideways, points: all }: ChartLayout, points: ChartPoint[]) {
  // Undefined points split the path, and `x` and `y` are not asked for them. The curve has to
  // follow the direction of the categories, which is vertical on a sideways chart.
  const draw = line<ChartPoint>()
    .defined(({ across }) => across !== undefined)
    .x(({ along, across }) => place(along, across!).x)
    .y(({ along, across }) => place(along, across!).y)
    .curve(isSideways ? curveBumpY : curveBumpX);
  // The end of a slice is exclusive, hence 2: points 0 to 9 take 0 to 10. The last piece has no
  // next point and simply ends. Without any value d3 gives null, which becomes an empty path.
  return draw(all.slice(points[0]!.index, points.at(-1)!.index + 2)) ?? '';
}

interface MarkProps {
  layout: ChartLayout;
  point: ChartPoint & { across: number };
  color: string;
}

function Bar({ layout, point, color }: MarkProps) {
  const { along, across } = point;
  // Four fifths of the band up to 40 wide: a band of 30 gives a bar of 24, one of 80 would give 64
  // and gets 40.
  const half = Math.min(widestBar, layout.band * 0.8) / 2;
  // A value below zero swaps the order of the two ends, so `boxOf` has to take them either way
  // round.
  const { left, top, width, height } = boxOf(layout, [along - half, along + half], [layout.zero, across]);
  return (
    <G>
      <Rect x={left} y={top} width={width} height={height} fill={color} />
      <ValueLabel point={point} x={along} top={top} bottom={top + height} />
    </G>
  );
}

function Dot({ layout, point, color }: MarkProps) {
  const { x, y } = layout.place(point.along, point.across);
  // Sideways the line leaves its dot straight upwards, and would strike the label out.
  const aside = layout.isSideways ? 4 + point.text.length * 3 : 0;
  // The label is centred on its x, so it moves by about half its width: five characters shift it
  // by 4 + 15 = 19.
  return (
    <G>
      <Circle cx={x} cy={y} r={3} fill={colors.white} stroke={color} strokeWidth={2} />
      <ValueLabel point={point} x={x + aside} top={y} bottom={y} />
    </G>
  );
}

function ValueLabel({ point, x, top, bottom }: { point: ChartPoint; x: number; top: number; bottom: number }) {
  const fontSize = point.itemStyle?.fontSize ?? 10;
  // This is the text's baseline. Below, the font size is added so that the letters start 6 under
  // the mark: a bottom of 100 at size 10 gives 116.
  const y = point.label?.position === 'bottom' ? bottom + 6 + fontSize : top - 10;
  return (
    <Text {...chartFont} fontSize={fontSize} x={x} y={y} textAnchor="middle">
      {point.text}
    </Text>
  );
}
