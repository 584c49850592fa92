/*
 * Shows one page with its writer's strokes, through the host's native view if there is one and
 * otherwise drawn here; the choice is made once, when the module loads. The native way turns calls
 * on the ref into view commands, and native events into the callbacks of the props. The drawn way
 * waits for its layout, then gives the drawing a surface that reports its ink back as state to
 * render.
 */
import { useEffect, useImperativeHandle, useRef, useState, type ComponentType, type Ref } from 'react';
import {
  findNodeHandle,
  PixelRatio,
  requireNativeComponent,
  StyleSheet,
  UIManager,
  View,
  type NativeSyntheticEvent,
  type ViewProps,
} from 'react-native';
import type { Size } from '@/domain/size';
import { GrowingInk, InkLayer } from './drawing/InkLayer';
import { PagePrint } from './drawing/PagePrint';
import { SvgSurface, type ShownInk } from './drawing/svgSurface';
import { usePageDrawing } from './drawing/usePageDrawing';
import { usePictureTries } from './drawing/usePictureTries';
import { useRenewal } from './drawing/useRenewal';
import { WriterTag } from './drawing/WriterTag';
import type { PageViewCommands, PageViewEvents, PageViewInputs, PointCanvasViewProps } from './pointCanvas';

const name = 'PointCanvasView';

type NativeEvents = {
  [Event in keyof PageViewEvents]: (event: NativeSyntheticEvent<Record<string, never>>) => void;
};
type NativeProps = ViewProps & Omit<PageViewInputs, keyof PageViewEvents> & NativeEvents;
type HostPageView = ComponentType<NativeProps & { ref?: Ref<View> }>;

/**
 * The host is asked first, because requiring a view that it doesn't have would fail once rendered.
 */
const HostView = UIManager.hasViewManagerConfig(name) ? (requireNativeComponent(name) as HostPageView) : undefined;

/** The host's page view; its events carry their values by name. */
function HostPage({ ref, ...props }: PointCanvasViewProps) {
  const view = useRef<View>(null);
  // The view is looked up when a command is called, not when it is made: during the first render
  // there is no view yet.
  const command =
    (operation: keyof PageViewCommands) =>
    (...given: unknown[]) =>
      UIManager.dispatchViewManagerCommand(findNodeHandle(view.current), operation, given);
  useImperativeHandle(ref, () => ({
    emptyPointData: command('emptyPointData'),
    forceReloadPointData: command('forceReloadPointData'),
    resetOriginalPoint: command('resetOriginalPoint'),
    playBack: command('playBack'),
  }));
  useRenewal(props.pageInfo, command('forceReloadPointData'));
  const events: Required<NativeEvents> = {
    onRequesting: () => props.onRequesting?.(),
    onRequestCompleted: ({ nativeEvent: { success } }) => props.onRequestCompleted?.(success!),
    onLoadImageCompleted: ({ nativeEvent: { failed } }) => props.onLoadImageCompleted?.(failed!),
    onPlayChange: ({ nativeEvent: { isplay, cur, total } }) => props.onPlayChange?.(isplay!, cur!, total!),
    onRangeChange: ({ nativeEvent: { x, y } }) => props.onRangeChange?.(x!, y!),
    onModeChange: ({ nativeEvent: { mode } }) => props.onModeChange?.(mode!),
  };
  // The order matters: the events come last and so replace the callbacks of the same names, which
  // would otherwise get the raw event instead of its values.
  return HostView && <HostView ref={view} {...props} {...events} />;
}

/** Pixels of one layer: four bytes each, and two layers a page. */
const mostPixels = 9_000_000;

/** How many times larger than the page it is drawn, for the magnified ink to be sharp. */
function finenessOf({ width, height }: Size, zoom: number) {
  const pixels = width * height * PixelRatio.get() ** 2;
  // Pixels grow with the square of the fineness, hence the root. A page of 1000 by 1000 at a pixel
  // ratio of 2 has 4,000,000, so a zoom of 4 is held to √2.25 = 1.5. A page not yet measured gets
  // 1.
  return pixels > 0 ? Math.max(1, Math.min(zoom, Math.sqrt(mostPixels / pixels))) : 1;
}

/** Ours, for hosts without one. */
function DrawnPage(props: PointCanvasViewProps) {
  const { pageInfo, penWidth, isFaceBatch, zoom = 1, style } = props;
  const { drawing, pen } = usePageDrawing(props);
  const { tries, onLoad, onError } = usePictureTries(props.onLoadImageCompleted);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [{ finished, growing }, setInk] = useState<ShownInk>({ finished: [], growing: [] });
  useEffect(() => {
    // Before the first layout the size is 0 by 0 and there is nothing to draw on. Each new size or
    // pen width gets a new surface.
    if (size.width && size.height) drawing.drawOn(new SvgSurface(size, penWidth, setInk));
  }, [drawing, size, penWidth]);
  const fineness = finenessOf(size, zoom);
  // The page is laid out larger by this share and scaled back by the inverse, so it covers the
  // same place with more pixels: at a fineness of 1.5 it is 150% wide and scaled by 2/3.
  const share = `${fineness * 100}%` as const;
  return (
    <View style={style} onLayout={({ nativeEvent: { layout } }) => setSize(layout)}>
      <View
        // Its parts would be loaded anew when it comes and goes with the zoom.
        collapsable={false}
        pointerEvents="none"
        style={[styles.page, { width: share, height: share, transform: [{ scale: 1 / fineness }] }]}
      >
        {!pageInfo.transparentBackground && pageInfo.pageBgpUrl !== '' && (
          <PagePrint key={tries} uri={pageInfo.pageBgpUrl} onLoad={onLoad} onError={onError} />
        )}
        {finished.length > 0 && (
          <InkLayer paths={finished} left={0} top={0} width={size.width} height={size.height} fineness={fineness} />
        )}
        <GrowingInk paths={growing} fineness={fineness} />
      </View>
      {isFaceBatch && pen && <WriterTag name={pageInfo.userName} pen={pen} />}
    </View>
  );
}

/** One printed page with its writer's strokes; what the pen writes appears in the next frame. */
export const PointCanvasView = HostView ? HostPage : DrawnPage;

/**
 * Scaling from the top left corner keeps the enlarged page on its view; from the middle, the
 * default, it would be shifted.
 */
const styles = StyleSheet.create({
  page: { position: 'absolute', left: 0, top: 0, transformOrigin: 'left top' },
});
