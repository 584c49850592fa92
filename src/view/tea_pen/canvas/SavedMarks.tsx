/*
 * Draws saved marks as absolutely placed views over a page. SavedMarks spreads a layer that lets
 * touches through and hands each mark to the memoized MarkOnPage, which picks a drawing by the
 * mark's className and gives it the mark, its look from lookOf and its corner. Places and sizes
 * come in page pixels and are multiplied by `scale` on the way, so the layer must have the page's
 * corner and its scaled size.
 */
import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { layOutComment } from '@/domain/marking/comment';
import { imageList, markShapeOf, markViewBoxes, verdictPen } from '@/domain/marking/markShapes';
import { brushPath, lookOf, type MarkLook, type SavedMark } from '@/domain/marking/savedMark';
import { kindOf } from '@/domain/marking/tools';
import { ownEntry } from '@/domain/ownEntry';
import { CachedImage } from '@/platform/media/CachedImage';
import { wholePixels } from '@/platform/views/wholePixels';

interface Page {
  /** View units to one page pixel. */
  scale: number;
  /** Where comments end at the latest, in view units. */
  right: number;
}
interface MarkProps extends Page {
  mark: SavedMark;
  look: MarkLook;
  /** Where the mark stands, in view units. */
  place: StyleProp<ViewStyle>;
}

/** Drawn once and then moved and magnified as a picture. */
const asLayer = { renderToHardwareTextureAndroid: true };

/**
 * From page pixels to view units: 200 by 100 at a scale of 0.5 becomes 100 by 50. A missing side
 * counts as 0.
 */
const sized = ({ width = 0, height = 0 }: { width?: number; height?: number }, scale: number) => ({
  width: width * scale,
  height: height * scale,
});

/**
 * Later styles win: what the layout sets overrides `place`, and `letters` then replaces the
 * layout's font size with its value in whole pixels.
 */
function Comment({ mark, look, place, scale, right }: MarkProps) {
  const layout = layOutComment(mark, look, scale, right);
  const letters = { fontSize: wholePixels(layout.fontSize), color: look.fontColor };
  return (
    <Text allowFontScaling={false} style={[place, layout, letters]}>
      {look.content}
    </Text>
  );
}

/** A mark of the shape tables; `fit` says how the shape fills its box. */
function shape(kind: keyof typeof markViewBoxes, fit: string, colorOf: (look: MarkLook) => string | undefined) {
  // Call this once for each kind while the module loads, as `drawings` does. A call during
  // rendering would make a new component type each time, and React would mount the mark afresh.
  return function Shape({ mark, look, place, scale }: MarkProps) {
    const path = markShapeOf(look.type);
    if (!path) return null;
    // A line takes its box from the mark itself, the other kinds from the look. With 'none' the
    // shape is stretched to that box; 'xMidYMid meet' keeps its proportions and centres it.
    const size = sized(kind === 'MarkLine' ? mark : look, scale);
    return (
      <View {...asLayer} style={[place, size]}>
        <Svg {...size} viewBox={markViewBoxes[kind]} preserveAspectRatio={fit}>
          <Path d={path} fill={colorOf(look)} />
        </Svg>
      </View>
    );
  };
}

/**
 * Only the box is scaled; the border is as wide as the look says, at whatever scale.
 */
const Frame = ({ look, place, scale }: MarkProps) => (
  <View {...asLayer} style={[place, sized(look, scale), { borderWidth: look.lineWidth, borderColor: look.color }]} />
);

/**
 * Leaves `place` aside: the drawing covers the whole page without a viewBox, so the path's points
 * count from the page's corner in view units.
 */
function BrushStroke({ mark, look, scale }: MarkProps) {
  const path = brushPath(mark, scale);
  if (!path) return null;
  return (
    <View style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%">
        <Path d={path} fill="none" stroke={look.color} strokeWidth={look.lineWidth} strokeLinecap="round" />
      </Svg>
    </View>
  );
}

/**
 * The mark's height sets the size of the letters: 40 at a scale of 0.5 gives 20.
 */
const Score = ({ mark, look, place, scale }: MarkProps) => (
  <Text style={[place, { fontSize: (mark.height ?? 0) * scale, color: look.color }]}>+{mark.score}</Text>
);

const verdictNames = { right: '对号', error: '错号', fault: '半对号' };

/** Ticks, crosses and half-right marks. */
function Verdict({ mark, look, place, scale }: MarkProps) {
  // A picture of the mark's own goes before the drawn path; with neither, nothing is shown.
  const path = imageList.get(look.type);
  if (!mark.url && !path) return null;
  const { viewBox, color, width } = verdictPen;
  const size = sized(mark, scale);
  return (
    <View role="img" aria-label={ownEntry(verdictNames, kindOf(String(look.type)))} style={[place, size]}>
      {mark.url ? (
        <CachedImage uri={mark.url} resizeMode="contain" style={StyleSheet.absoluteFill} />
      ) : (
        <Svg {...size} viewBox={viewBox}>
          <Path d={path} fill="none" stroke={color} strokeWidth={width} strokeLinecap="round" strokeLinejoin="round" />
        </Svg>
      )}
    </View>
  );
}

/**
 * Keyed by className. A name that is not listed here is drawn by Verdict.
 */
const drawings = new Map([
  ['Text', Comment],
  ['MarkLine', shape('MarkLine', 'none', ({ lineColor }) => lineColor)],
  ['MarkEllipse', shape('MarkEllipse', 'xMidYMid meet', ({ ellipseColor }) => ellipseColor)],
  ['Mark4Rect', shape('Mark4Rect', 'xMidYMid meet', ({ color }) => color)],
  ['Rect', Frame],
  ['Brush', BrushStroke],
  ['Score', Score],
]);

/** One mark at its place, in a view that has the page's corner and size. */
export const MarkOnPage = memo(function MarkOnPage({ mark, ...page }: Page & { mark: SavedMark }) {
  // `scale` and `right` arrive as plain numbers, so memo skips a mark while they and the mark
  // object stay the same.
  const Drawing = drawings.get(mark.className) ?? Verdict;
  // A mark at px 300 stands 150 from the left at a scale of 0.5; without px or py it stands at the
  // edge.
  const corner = { left: (mark.px ?? 0) * page.scale, top: (mark.py ?? 0) * page.scale };
  return <Drawing {...page} mark={mark} look={lookOf(mark)} place={[styles.mark, corner]} />;
});

/** The marks that a teacher left on a page, over its strokes. */
export const SavedMarks = ({ marks, ...page }: Page & { marks: SavedMark[] }) => (
  <View style={StyleSheet.absoluteFill} pointerEvents="none">
    {marks.map((mark, place) => (
      // Marks of one box share their id.
      <MarkOnPage key={place} {...page} mark={mark} />
    ))}
  </View>
);

const styles = StyleSheet.create({ mark: { position: 'absolute' } });
