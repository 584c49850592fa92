/*
 * Draws up to ten neighbouring points as one SVG, with a transparent hit area over each point's
 * band. The SVG's view box equals its rectangle in the chart, so axes and marks draw in the
 * chart's own coordinates. The picture ignores touches and is hidden from screen readers; the hit
 * areas take the presses and carry the spoken labels. As the piece is memoized, `layout` and
 * `onPoint` have to stay the same objects to spare a redraw.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { ChartAxes } from './ChartAxes';
import { boxOf, type ChartLayout } from './chartLayout';
import { ChartMarks } from './ChartMarks';

export type Pointing = 'press' | 'enter' | 'leave';

interface ChartPieceProps {
  layout: ChartLayout;
  /** Index of its first point. */
  first: number;
  color: string;
  onPoint: (pointing: Pointing, index: number) => void;
}

/**
 * `Chart` starts a piece at each multiple of this; a different step there would repeat points or
 * leave some out.
 */
export const pointsPerPiece = 10;

/** Labels and the line reach this far beyond their piece's bands. */
const overhang = 140;

/** The rectangle that the piece may draw in. */
export function pieceBox(layout: ChartLayout, first: number) {
  const { edge, band, points, isSideways, width, height } = layout;
  // The last piece may be short: of 25 points, the one from 20 ends at edge 25, the far side of
  // the last band.
  const ends = [edge(first), edge(Math.min(first + pointsPerPiece, points.length))];
  // At least one band, so that the line to the next piece's first point still fits when bands are
  // wider than the overhang.
  const reach = Math.max(overhang, band);
  const from = Math.max(0, Math.min(...ends) - reach);
  // Cut off at the chart's bounds. Bands from 540 to 1040 give 400 to 1180, so neighbouring
  // pictures overlap.
  const to = Math.min(isSideways ? height : width, Math.max(...ends) + reach);
  return boxOf(layout, [from, to], [0, isSideways ? width : height]);
}

/** A few neighbouring points: no phone draws a picture that is thousands of points long. */
export const ChartPiece = memo(function ChartPiece({ layout, first, color, onPoint }: ChartPieceProps) {
  const points = layout.points.slice(first, first + pointsPerPiece);
  const box = pieceBox(layout, first);
  return (
    <>
      <View aria-hidden style={[styles.picture, box]}>
        <Svg width={box.width} height={box.height} viewBox={`${box.left} ${box.top} ${box.width} ${box.height}`}>
          <ChartAxes layout={layout} points={points} />
          <ChartMarks layout={layout} points={points} color={color} />
        </Svg>
      </View>
      {points.map(({ index, category, text }) => (
        <Pressable
          key={index}
          role="img"
          aria-label={`${category}：${text || '暂无数据'}`}
          tabIndex={-1}
          style={[styles.band, boxOf(layout, [layout.edge(index), layout.edge(index + 1)], [layout.base, layout.far])]}
          onPress={() => onPoint('press', index)}
          onHoverIn={() => onPoint('enter', index)}
          onHoverOut={() => onPoint('leave', index)}
        />
      ))}
    </>
  );
});

const styles = StyleSheet.create({
  picture: { position: 'absolute', pointerEvents: 'none' },
  band: { position: 'absolute' },
});
