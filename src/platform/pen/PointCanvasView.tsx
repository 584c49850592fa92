import { useEffect, useImperativeHandle, useRef, useState, type ComponentType, type Ref } from 'react';
import {
  findNodeHandle,
  Image,
  requireNativeComponent,
  StyleSheet,
  UIManager,
  View,
  type NativeSyntheticEvent,
  type ViewProps,
} from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { SvgSurface, type InkPath } from './drawing/svgSurface';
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

const HostView = UIManager.hasViewManagerConfig(name) ? (requireNativeComponent(name) as HostPageView) : undefined;

/** The host's page view; its events carry their values by name. */
function HostPage({ ref, ...props }: PointCanvasViewProps) {
  const view = useRef<View>(null);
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
  return HostView && <HostView ref={view} {...props} {...events} />;
}

/** Ours, for hosts without one. */
function DrawnPage(props: PointCanvasViewProps) {
  const { pageInfo, penWidth, isFaceBatch, style } = props;
  const { drawing, pen } = usePageDrawing(props);
  const { tries, onLoad, onError } = usePictureTries(props.onLoadImageCompleted);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [paths, setPaths] = useState<readonly InkPath[]>([]);
  useEffect(() => {
    if (size.width && size.height) drawing.drawOn(new SvgSurface(size, penWidth, setPaths));
  }, [drawing, size, penWidth]);
  return (
    <View style={style} onLayout={({ nativeEvent: { layout } }) => setSize(layout)}>
      {!pageInfo.transparentBackground && pageInfo.pageBgpUrl !== '' && (
        <Image
          key={tries}
          source={{ uri: pageInfo.pageBgpUrl }}
          style={StyleSheet.absoluteFill}
          onLoad={onLoad}
          onError={onError}
        />
      )}
      <Svg style={StyleSheet.absoluteFill} pointerEvents="none">
        {paths.map((path, place) => (
          <Path key={place} {...path} fill="none" strokeLinecap="round" strokeLinejoin="round" />
        ))}
      </Svg>
      {isFaceBatch && pen && <WriterTag name={pageInfo.userName} pen={pen} />}
    </View>
  );
}

/** One printed page with its writer's strokes; what the pen writes appears in the next frame. */
export const PointCanvasView = HostView ? HostPage : DrawnPage;
