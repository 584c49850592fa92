/*
 * Stacks a page's background picture, a canvas with its strokes and, in a face batch, a tag with
 * the writer's name. The view's layout sets `size`, and a change of it runs the effect that fits
 * the bitmap and gives `drawing` a new surface. Until a layout with an area has come, nothing is
 * drawn.
 */
import { useEffect, useRef, useState, type CSSProperties } from 'react';
import { View } from 'react-native';
import { CanvasSurface } from './drawing/canvasSurface.web';
import { usePageDrawing } from './drawing/usePageDrawing';
import { usePictureTries } from './drawing/usePictureTries';
import { WriterTag } from './drawing/WriterTag';
import type { PointCanvasViewProps } from './pointCanvas';

/** Browsers refuse larger canvases, or get slow with them. */
const mostPixels = 9_000_000;
const fill: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%', pointerEvents: 'none' };

/** One printed page with its writer's strokes; what the pen writes appears in the next frame. */
export function PointCanvasView(props: PointCanvasViewProps) {
  const { pageInfo, penWidth, isFaceBatch, zoom = 1, style } = props;
  const { drawing, pen } = usePageDrawing(props);
  const { tries, onLoad, onError } = usePictureTries(props.onLoadImageCompleted);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });

  useEffect(() => {
    const { width, height } = size;
    const context = canvas.current?.getContext('2d');
    if (!context || !width || !height) return;
    // With a device ratio of 2 and a zoom of 2, a 1000 by 1000 view asks for a scale of 4, but the
    // root of 9,000,000 / 1,000,000 keeps it at 3.
    const scale = Math.min(devicePixelRatio * zoom, Math.sqrt(mostPixels / (width * height)));
    const pixels = { width: Math.round(width * scale), height: Math.round(height * scale) };
    // Setting a canvas's size empties it and resets its line settings, so this comes before the
    // surface sets its own.
    Object.assign(context.canvas, pixels);
    drawing.drawOn(new CanvasSurface(context, pixels, penWidth));
  }, [drawing, size, zoom, penWidth]);

  const picture = pageInfo.transparentBackground ? '' : pageInfo.pageBgpUrl;
  return (
    <View
      style={style}
      onLayout={({ nativeEvent: { layout } }) => {
        // A new object of the same size would run the effect again and empty the canvas.
        if (layout.width !== size.width || layout.height !== size.height) setSize(layout);
      }}
    >
      {picture !== '' && <img key={tries} src={picture} alt="" style={fill} onLoad={onLoad} onError={onError} />}
      <canvas ref={canvas} style={fill} />
      {isFaceBatch && pen && <WriterTag name={pageInfo.userName} pen={pen} />}
    </View>
  );
}
