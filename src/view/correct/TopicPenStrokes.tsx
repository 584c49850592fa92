/*
 * Shows a question by laying out its whole page and clipping it to the question's region.
 * Coordinates stay in page pixels and are divided by `scale` for layout. Writing reported by the
 * canvas goes to `grow`, which moves the right and bottom edges; the new width sets a new scale
 * after a pause. The handle lets a parent photograph the region or move the origin of the strokes,
 * and both work through refs to views that exist only once the sizes are known.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { correctTypeKey } from '@/config/storageKeys';
import type { QuestionBox } from '@/domain/marking/mark';
import { grownRegion, Placement, splicePoint } from '@/domain/marking/region';
import { pagePixelsPerMillimetre, type MaskPageDomain } from '@/domain/pens/maskPage';
import { regionGrowth } from '@/platform/pen/drawing/regionGrowth';
import { storage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { pictureOfRegion } from '@/service/pictures/pictureOfRegion';
import { PenStrokesCanvas } from '@/view/tea_pen/canvas/PenStrokesCanvas';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';
import { LoadingStrokes } from './LoadingStrokes';
import { useLoadedPage } from './useLoadedPage';

export interface TopicPenStrokesHandle {
  /** The region with print, strokes and saved marks, as the base64 text of a PNG. */
  takePhoto(): Promise<string>;
  /** One of `Placement`. */
  resetOriginalPoint(mode: number): void;
}

/** A question's rectangle and its page's size, in page pixels. */
interface OneTopicData extends Partial<QuestionBox> {
  paperWidth?: number;
  paperHeight?: number;
  pageData?: MaskPageDomain;
  /** Of the view; the window's when absent. */
  maxWidth?: number;
}

interface TopicPenStrokesProps {
  ref?: Ref<TopicPenStrokesHandle>;
  oneTopicData: OneTopicData;
  onePageData: { qbId?: string; userType?: number; studentId?: string; pageData?: MaskPageDomain };
  /** Live writing on other pages of the same paper type joins the region. */
  addSamePaperTypePoint?: boolean;
  onLayout?: (height: number) => void;
  /** Page pixels to a unit of the view, at first and whenever that changes. */
  onScale?: (scale: number) => void;
}

const toastPause = 3000;
/** The page shrinks only once the pen has rested, not under it. */
const shrinksAfter = 1000;

/** One question cut out of its page, as wide as the view. It grows with what is written beyond it. */
export function TopicPenStrokes(props: TopicPenStrokesProps) {
  const { ref, oneTopicData, onePageData, addSamePaperTypePoint = false, onLayout, onScale } = props;
  const { topx = 0, topy = 0, bottomx = 0, bottomy = 0, pageData = onePageData.pageData } = oneTopicData;
  // The question's own paper size wins over that of its page. With neither, the size is 0 and
  // nothing is drawn, see `hasSize`.
  const { paperWidth: width = pageData?.width ?? 0, paperHeight: height = pageData?.height ?? 0 } = oneTopicData;
  const { millWidth = width / pagePixelsPerMillimetre, millHeight = height / pagePixelsPerMillimetre } = pageData ?? {};
  const paper = { width, height, millWidth, millHeight };
  const range = { topx, topy, bottomx, bottomy };

  // The top left corner stays fixed; only these two edges move. They start from the question's
  // rectangle at mount and don't follow later props.
  const [edges, setEdges] = useState({ right: bottomx, bottom: bottomy });
  const regionWidth = Math.abs(edges.right - topx);
  const regionHeight = Math.abs(edges.bottom - topy);
  // Follows `regionWidth` a second late, and each further change restarts the wait. The height
  // isn't delayed, so room below appears at once while a wider region is cut off until the timer
  // fires.
  const [laidWidth, setLaidWidth] = useState(regionWidth);
  useEffect(() => {
    const timer = setTimeout(() => setLaidWidth(regionWidth), shrinksAfter);
    return () => clearTimeout(timer);
  }, [regionWidth]);

  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const viewWidth = (oneTopicData.maxWidth ?? window.width) - insets.left - insets.right;
  // Page pixels to a unit of the view: a region 800 wide in a view of 400 gives 2. Grown to 900 it
  // gives 2.25, and the page is drawn smaller.
  const scale = laidWidth / viewWidth;
  const hasSize = scale > 0 && width > 0 && height > 0;
  // An effect event, so the latest `onScale` is called without a new callback setting off the
  // effect.
  const tellScale = useEffectEvent(() => hasSize && onScale?.(scale));
  useEffect(() => void tellScale(), [scale]);

  const toldAt = useRef(0);
  // No result from `grownRegion` is taken as the limit being reached. The toast then comes at most
  // once in three seconds, since a single stroke can report many points. State is set only when an
  // edge moves outward, which spares renders for points inside the region.
  function grow(x: number, y: number) {
    const grown = grownRegion(edges, x, y, paper, regionGrowth);
    if (grown) {
      if (grown.right > edges.right || grown.bottom > edges.bottom) setEdges(grown);
    } else if (Date.now() - toldAt.current > toastPause) {
      toldAt.current = Date.now();
      Toast.error('已到扩容最大限制');
    }
  }

  const canvas = useRef<PenStrokesCanvasHandle>(null);
  const frame = useRef<View>(null);
  const resetPoint = splicePoint(range, edges, paper);
  function resetOriginalPoint(mode: number) {
    // For overlay the point is (-1, -1) instead of a place on the page; the other modes use the
    // splice point, which is worked out from the edges as they are now.
    const { x, y } = mode === Placement.overlay ? { x: -1, y: -1 } : resetPoint;
    canvas.current?.resetOriginalPoint(x, y);
  }
  const { events, isLoading, untilLoaded } = useLoadedPage(onePageData.pageData);
  // Waits for the handwriting, which would otherwise be absent from the picture. The width is the
  // one laid out, not the one still waiting for its timer, so the cut matches what is on screen.
  async function takePhoto() {
    await untilLoaded();
    return pictureOfRegion(frame, width, { x: topx, y: topy, width: laidWidth, height: regionHeight });
  }
  // Without a dependency list the handle is renewed after each render, so a parent calls functions
  // that know the current edges.
  useImperativeHandle(ref, () => ({ takePhoto, resetOriginalPoint }));
  const begin = useEffectEvent(() => resetOriginalPoint(storage.getNumber(correctTypeKey) ?? Placement.overlay));
  // Runs again when `hasSize` changes because the canvas isn't mounted before, and a reset would
  // find an empty ref. Setting `toldAt` also keeps the limit toast away for the first three
  // seconds.
  useEffect(() => {
    toldAt.current = Date.now();
    begin();
  }, [hasSize]);

  // Must stay below the hooks, whose number and order may not differ between renders.
  if (!hasSize) return null;
  return (
    <View
      style={[styles.region, { width: viewWidth, height: regionHeight / scale }]}
      onLayout={({ nativeEvent }) => onLayout?.(nativeEvent.layout.height)}
    >
      <View
        ref={frame}
        collapsable={false}
        style={[styles.page, { left: -topx / scale, top: -topy / scale, width: width / scale }]}
      >
        <PenStrokesCanvas
          ref={canvas}
          {...onePageData}
          {...events}
          oneTopicData={oneTopicData}
          addSamePaperTypePoint={addSamePaperTypePoint}
          range={range}
          resetPoint={resetPoint}
          maxWidth={width / scale}
          maxHeight={Infinity}
          zoomEnabled={false}
          onRangeChange={grow}
          onModeChange={(mode) => storage.set(correctTypeKey, mode)}
        />
      </View>
      {isLoading && <LoadingStrokes />}
    </View>
  );
}

/**
 * The region clips, and the page inside is shifted by its negative offset: with `topx` 200 and a
 * scale of 2 it starts 100 units to the left, which puts the question's corner at the region's
 * corner.
 */
const styles = StyleSheet.create({
  region: { alignSelf: 'center', overflow: 'hidden' },
  page: { position: 'absolute', pointerEvents: 'none' },
});
