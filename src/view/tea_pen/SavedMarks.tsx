/*
 * Lays a teacher's saved marks over a page as pictures that take no touches. For each mark the
 * class name picks a drawing component, while its look and its corner are worked out once and
 * passed along. Places and box sizes are stored in page pixels and multiplied by scale, so marks
 * stay on their spot at any size of the page.
 */
import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { QuestionBox } from '@/domain/marking/mark';
import { markShapeOf, markViewBoxes } from '@/domain/marking/markShapes';
import { brushPath, layOutComment, lookOf, type MarkLook, type SavedMark } from '@/domain/marking/savedMark';
import { CachedImage } from '@/platform/media/CachedImage';

interface MarksProps {
  marks: SavedMark[];
  /** View units to one page pixel. */
  scale: number;
  /** The question that the marks belong to, when the page shows only one. */
  box?: Partial<QuestionBox>;
}
/**
 * What each drawing gets, so that any of them can stand in the table below. A drawing may leave
 * out what it has no use for.
 */
interface MarkProps extends Omit<MarksProps, 'marks'> {
  mark: SavedMark;
  look: MarkLook;
  /** Where the mark stands, in view units. */
  place: StyleProp<ViewStyle>;
}

/** Drawn once and then moved and magnified as a picture. */
const asLayer = { renderToHardwareTextureAndroid: true };

/**
 * At a scale of 0.5 a box of 200 by 50 becomes 100 by 25. A missing side counts as 0, so such a
 * box has no extent instead of an invalid one.
 */
const sized = ({ width = 0, height = 0 }: { width?: number; height?: number }, scale: number) => ({
  width: width * scale,
  height: height * scale,
});

/**
 * The layout also depends on the window's width, so a comment is laid out again when the device
 * turns.
 */
function Comment({ mark, look, place, scale }: MarkProps) {
  const { width } = useWindowDimensions();
  const { fontSize, maxWidth, height } = layOutComment(mark, look, scale, width);
  return (
    <Text numberOfLines={3} style={[place, { fontSize, maxWidth, height, color: look.fontColor }]}>
      {look.content}
    </Text>
  );
}

/** A mark of the shape tables; `fit` says how the shape fills its box. */
function shape(kind: keyof typeof markViewBoxes, fit: string, colorOf: (look: MarkLook) => string | undefined) {
  // A factory, called once for each kind when the module loads. Called during a render it would
  // give React a new component type each time, and the marks would be mounted anew.
  return function Shape({ mark, look, place, scale }: MarkProps) {
    const path = markShapeOf(look.type);
    // A type without an entry in the shape tables draws nothing.
    if (!path) return null;
    // A line takes its size from the mark itself, the other kinds take theirs from the look.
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
 * Only the box follows the scale; the border keeps the look's width.
 */
const Frame = ({ look, place, scale }: MarkProps) => (
  <View {...asLayer} style={[place, sized(look, scale), { borderWidth: look.lineWidth, borderColor: look.color }]} />
);

/**
 * Leaves out place, because the layer covers the whole page or the whole question and the path
 * finds its own position within it.
 */
function BrushStroke({ mark, look, scale, box }: MarkProps) {
  // The path is told whether there is a box, as its layer then begins at the question's corner and
  // not at the page's.
  const path = brushPath(mark, scale, !!box);
  if (!path) return null;
  const { topx = 0, topy = 0, bottomx = 0, bottomy = 0 } = box ?? {};
  // A box from 100, 40 to 300, 140 at a scale of 0.5 gives a layer at left 50 and top 20, sized
  // 100 by 50. Without a box this is undefined and the layer fills its parent.
  const area = box && {
    ...{ left: topx * scale, top: topy * scale },
    ...sized({ width: bottomx - topx, height: bottomy - topy }, scale),
  };
  return (
    <View {...asLayer} style={[StyleSheet.absoluteFill, area]}>
      <Svg width="100%" height="100%">
        <Path d={path} fill="none" stroke={look.color} strokeWidth={look.lineWidth} strokeLinecap="round" />
      </Svg>
    </View>
  );
}

/**
 * The mark's height serves as font size, so a mark without one gets size 0.
 */
const Score = ({ mark, look, place, scale }: MarkProps) => (
  <Text style={[place, { fontSize: (mark.height ?? 0) * scale, color: look.color }]}>+{mark.score}</Text>
);

/** Ticks, crosses and half-right marks. */
const Verdict = ({ mark, place, scale }: MarkProps) =>
  mark.url ? (
    <View style={[place, sized(mark, scale)]}>
      <CachedImage uri={mark.url} resizeMode="contain" style={StyleSheet.absoluteFill} />
    </View>
  ) : null;

/**
 * Keyed by the mark's className. A name that isn't here falls back to Verdict, which draws only
 * marks with a url, so a new kind without one needs an entry to be seen.
 */
const drawings = new Map([
  ['Text', Comment],
  ['MarkLine', shape('MarkLine', 'none', ({ lineColor }) => lineColor)],
  ['MarkEllipse', shape('MarkEllipse', 'xMidYMid slice', ({ ellipseColor }) => ellipseColor)],
  ['Mark4Rect', shape('Mark4Rect', 'xMidYMid slice', ({ color }) => color)],
  ['Rect', Frame],
  ['Brush', BrushStroke],
  ['Score', Score],
]);

/** The marks that a teacher left on a page, over its strokes. */
export const SavedMarks = ({ marks, ...rest }: MarksProps) => (
  <View style={StyleSheet.absoluteFill} pointerEvents="none">
    {marks.map((mark, place) => {
      const Drawing = drawings.get(mark.className) ?? Verdict;
      // A mark at 120, 60 with a scale of 0.5 stands at left 60 and top 30; a missing coordinate
      // means the edge.
      const corner = { left: (mark.px ?? 0) * rest.scale, top: (mark.py ?? 0) * rest.scale };
      // Marks of one question may share their id.
      return <Drawing key={place} {...rest} mark={mark} look={lookOf(mark)} place={[styles.mark, corner]} />;
    })}
  </View>
);

const styles = StyleSheet.create({ mark: { position: 'absolute' } });
