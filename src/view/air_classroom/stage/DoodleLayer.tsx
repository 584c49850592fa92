/*
 * Draws doodles over a page and turns finger movements into new ones. Finished doodles come from
 * the store, while the one being drawn lives in `Finger` and reaches the store when the finger is
 * lifted. Rectangles are kept as shares of the page and multiplied by its present size, so they
 * stay in place when the page is laid out at another size.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { doodleOf, DoodleTool, movedOn, pathOf, type Doodle, type Way } from '@/domain/lessons/doodles';
import { fcColors, inkRow, tkWidths } from '@/domain/pens/ink';
import type { Size } from '@/domain/size';
import { DrawingArea } from '@/platform/input/DrawingArea';
import { addDoodle } from '@/store/slices/airClassroom';
import { dispatch, store, useSelector } from '@/store/store';

/**
 * With `pageX` 0.25 on a page 800 wide, the rectangle starts at 200. Line widths aren't scaled.
 * Since `memo` compares width and height as plain numbers, a new doodle doesn't redraw the others.
 */
const Shape = memo(function Shape({ doodle, width, height }: Size & { doodle: Doodle }) {
  const ink = { stroke: doodle.color, fill: 'none' };
  return doodle.className === 'Brush' ? (
    <Path {...ink} d={pathOf(doodle.point, { width, height })} strokeWidth={doodle.width} strokeLinecap="round" />
  ) : (
    <Rect
      {...ink}
      x={doodle.pageX * width}
      y={doodle.pageY * height}
      width={doodle.rectWidth * width}
      height={doodle.rectHeight * height}
      rx={2}
      strokeWidth={doodle.lineWidth}
    />
  );
});

const Shapes = ({ doodles, ...size }: Size & { doodles: Doodle[] }) =>
  doodles.length > 0 && (
    <View style={styles.sheet} role="img" accessibilityLabel="涂鸦">
      <Svg {...size}>
        {doodles.map((doodle, place) => (
          <Shape key={place} doodle={doodle} {...size} />
        ))}
      </Svg>
    </View>
  );

/** The line under the finger is this component's alone: nothing else is drawn anew for it. */
function Finger({ tool, ...size }: Size & { tool: number }) {
  // The way is a ref because the handlers need its newest value at once; `live` is the state that
  // brings it on screen.
  const way = useRef<Way>(undefined);
  const [live, setLive] = useState<Doodle>();
  // Colour and width are read from the store at each call, so no subscription is needed and the
  // finished doodle gets the ink set at that moment.
  function drawn() {
    const { tk, fc } = store.getState().smart_pen;
    return way.current && doodleOf(way.current, tool, size, fcColors[inkRow(fc)]!, tkWidths[inkRow(tk)]!);
  }
  return (
    <>
      {live && <Shapes doodles={[live]} {...size} />}
      <DrawingArea
        enabled
        onStart={(point) => (way.current = [point])}
        onMove={(point) => {
          // A move without a start before it is ignored.
          way.current &&= movedOn(way.current, point);
          setLive(drawn());
        }}
        onEnd={(isLifted) => {
          // A touch that ends without being lifted leaves no doodle behind.
          const doodle = isLifted && drawn();
          if (doodle) dispatch(addDoodle(doodle));
          way.current = undefined;
          setLive(undefined);
        }}
      />
    </>
  );
}

/** Lies on a page of that size: shows the doodles, and takes new ones while a tool is chosen. */
export function DoodleLayer(size: Size) {
  const doodles = useSelector(({ air_classroom }) => air_classroom.doodles);
  // Zoom overrides the chosen tool: `Finger` is then unmounted, and a line still being drawn goes
  // with it.
  const tool = useSelector(({ air_classroom, correct }) => (air_classroom.isZoom ? DoodleTool.none : correct.drawType));
  return (
    <>
      <Shapes doodles={doodles} {...size} />
      {tool !== DoodleTool.none && <Finger tool={tool} {...size} />}
    </>
  );
}

/**
 * Without `pointerEvents: 'none'` the sheet would catch the touches meant for what lies beneath
 * it.
 */
const styles = StyleSheet.create({ sheet: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' } });
